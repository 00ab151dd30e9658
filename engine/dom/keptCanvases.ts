/** Pixels of all canvases kept. */
const MOST_PIXELS = 8_000_000;

interface Kept {
  shows: string;
  canvas: HTMLCanvasElement;
}

const kept: Kept[] = [];
let pixels = 0;

/** Keeps a drawn canvas of a node that is gone: windows of one size come again and again, and drawing them is slow. */
export function keepCanvas(shows: string, canvas: HTMLCanvasElement): void {
  // Otherwise it would hold the elements around it too.
  canvas.remove();
  kept.push({ shows, canvas });
  pixels += canvas.width * canvas.height;
  while (pixels > MOST_PIXELS) {
    const oldest = kept.shift()!.canvas;
    pixels -= oldest.width * oldest.height;
  }
}

/** A canvas that shows just this already, or undefined. */
export function takeCanvas(shows: string): HTMLCanvasElement | undefined {
  const at = kept.findLastIndex((entry) => entry.shows === shows);
  if (at < 0) return undefined;
  const [{ canvas }] = kept.splice(at, 1);
  pixels -= canvas.width * canvas.height;
  return canvas;
}
