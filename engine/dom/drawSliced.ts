import type { SizeGrid } from '../Picture';

/**
 * Stretches one of the frames of a picture by its borders. On a canvas, since the page's own way leaves fine lines
 * between the nine pieces wherever the interface is scaled.
 */
export function drawSliced(
  canvas: HTMLCanvasElement,
  image: HTMLImageElement,
  grid: SizeGrid,
  width: number,
  height: number,
  frame: number,
  frames: number,
): void {
  canvas.width = Math.max(1, Math.round(width));
  canvas.height = Math.max(1, Math.round(height));
  // Kept in the page's memory, it is painted with its surroundings instead of as a layer of its own.
  const pen = canvas.getContext('2d', { willReadFrequently: true })!;
  const sourceHeight = image.naturalHeight / frames;
  const columns = cuts(image.naturalWidth, canvas.width, grid.left, grid.right);
  const rows = cuts(sourceHeight, canvas.height, grid.top, grid.bottom);
  for (const row of rows) {
    for (const column of columns) {
      pen.drawImage(image, column.from, frame * sourceHeight + row.from, column.length, row.length, column.to, row.to, column.room, row.room);
    }
  }
}

interface Cut {
  from: number;
  length: number;
  to: number;
  room: number;
}

/** Start, middle and end of one direction. Borders that do not fit shrink together. */
function cuts(source: number, target: number, first: number, last: number): Cut[] {
  const shrink = Math.min(1, target / Math.max(1, first + last));
  const start = Math.round(first * shrink);
  const end = Math.min(target - start, Math.round(last * shrink));
  return [
    { from: 0, length: first, to: 0, room: start },
    { from: first, length: source - first - last, to: start, room: target - start - end },
    { from: source - last, length: last, to: target - end, room: end },
  ].filter((cut) => cut.length > 0 && cut.room > 0);
}
