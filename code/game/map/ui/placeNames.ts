/** A place by its middle, and the size of the name that stands beside it. */
export interface NamedPin { x: number; y: number; width: number; height: number }

interface Box { left: number; top: number; right: number; bottom: number }

/** From the middle of a pin to a name beside it. */
const REACH = 9;
const ROUNDS = 4;
/** Lines are higher than their letters: so much of a name may lie under another. */
const MOST_SHARED = 0.06;

/** Where a name may stand, the best first: what part of it lies left of the pin's middle, and how many lines it is up. */
const spots: readonly (readonly [left: number, up: number])[] = [
  [0.5, 1],
  [0.5, -1],
  [0, 0],
  [1, 0],
  [0.1, 1],
  [0.9, 1],
  [0.1, -1],
  [0.9, -1],
  [0.5, 2],
  [0.5, -2],
];

/**
 * Finds a spot for each name so that names cover neither each other nor a pin, as far as there is room: every name looks
 * for the best spot among the others, a few times over. Gives the upper left corners, and null for those that would still
 * cover another's letters: the list beside the map names them too.
 */
export function placeNames(pins: readonly NamedPin[], area: { width: number; height: number }): ({ x: number; y: number } | null)[] {
  const marks = pins.map(({ x, y }) => ({ left: x - REACH, top: y - REACH, right: x + REACH, bottom: y + REACH }));
  const boxes = pins.map((pin) => boxAt(pin, 0));
  for (let round = 0; round < ROUNDS; round++) {
    for (const [i, pin] of pins.entries()) {
      let least = Infinity;
      let best = boxes[i];
      for (const spot of spots.keys()) {
        const box = boxAt(pin, spot);
        // A worse spot has to save some letters.
        let cost = spot * 12 + 20 * outside(box, area);
        for (let other = 0; other < pins.length && cost < least; other++) {
          if (other !== i) cost += common(box, boxes[other]) + 2 * common(box, marks[other]);
        }
        if (cost < least) [least, best] = [cost, box];
      }
      boxes[i] = best;
    }
  }
  const shown: Box[] = [];
  return boxes.map((box) => {
    if (shown.some((other) => common(box, other) > MOST_SHARED * (box.right - box.left) * (box.bottom - box.top))) return null;
    shown.push(box);
    return { x: box.left, y: box.top };
  });
}

function boxAt({ x, y, width, height }: NamedPin, spot: number): Box {
  const [share, up] = spots[spot];
  const left = Math.round(x - width * share + (up ? 0 : share ? -REACH : REACH));
  const top = Math.round(up > 0 ? y - REACH - height * up : up < 0 ? y + REACH - height * (up + 1) : y - height / 2);
  return { left, top, right: left + width, bottom: top + height };
}

function common(a: Box, b: Box): number {
  const width = Math.min(a.right, b.right) - Math.max(a.left, b.left);
  const height = Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top);
  return width > 0 && height > 0 ? width * height : 0;
}

function outside({ left, top, right, bottom }: Box, { width, height }: { width: number; height: number }): number {
  return Math.max(0, -left) + Math.max(0, -top) + Math.max(0, right - width) + Math.max(0, bottom - height);
}
