/** A place by its middle, how far a sign over it reaches up from there, and the size of the name that stands beside it. */
export interface NamedPin { x: number; y: number; signHeight?: number; width: number; height: number }

/** A part of the map, in pixels. */
export interface Box { left: number; top: number; right: number; bottom: number }

/** From the middle of a pin to a name beside it. */
const REACH = 9;
const ROUNDS = 40;
/** So much of a name may lie under a pin. */
const MOST_SHARED = 0.06;
/** Lines are higher than their letters: so much of its height may lie under another name. */
const MOST_HEIGHT = 0.06;
/** Between two names in one line. */
const GAP = 5;

/** Where a name may stand, the best first: what part of it lies left of the pin's middle, and how many lines it is up. */
const spots: readonly (readonly [left: number, up: number])[] = [
  [0.5, 1], [0.5, -1], [0, 0], [1, 0], [0.25, 1], [0.75, 1], [0.25, -1], [0.75, -1], [0, 1], [1, 1], [0, -1], [1, -1],
  [0.5, 2], [0.5, -2], [0.1, 2], [0.9, 2], [0.1, -2], [0.9, -2],
];

/**
 * Finds a spot for each name where it covers neither another nor a pin. They choose one after the other, and who has found
 * no room chooses first the next time; the round that shows most names counts. Gives the upper left corners, and null for
 * those without room: the list beside the map names them too. `taken` is what else stands on the map.
 */
export function placeNames(
  pins: readonly NamedPin[], area: { width: number; height: number }, taken: readonly Box[] = [],
): ({ x: number; y: number } | null)[] {
  const marks = [...pins.map(({ x, y, signHeight = REACH }) => ({ left: x - REACH, top: y - signHeight, right: x + REACH, bottom: y + REACH })), ...taken];
  // What lies under a mark or beyond the edge is no spot at all.
  const free = pins.map((pin, own) => spots.map((spot) => boxAt(pin, spot))
    .filter((box) => isWithin(box, area) && marks.every((mark, i) => i === own || !covers(mark, box))));
  let best: (Box | undefined)[] = [];
  let fewest = Infinity;
  let order = [...pins.keys()];
  for (let round = 0; round < ROUNDS && fewest > 0; round++) {
    const boxes: (Box | undefined)[] = [];
    const shown: Box[] = [];
    for (const i of order) {
      const box = free[i].find((one) => !shown.some((before) => runsInto(before, one)));
      if (box) shown.push((boxes[i] = box));
    }
    const missing = order.filter((i) => !boxes[i]);
    if (missing.length < fewest) [fewest, best] = [missing.length, boxes];
    order = [...missing, ...order.filter((i) => boxes[i])];
  }
  return pins.map((_, i) => (best[i] ? { x: best[i].left, y: best[i].top } : null));
}

function boxAt({ x, y, signHeight = REACH, width, height }: NamedPin, [share, up]: (typeof spots)[number]): Box {
  const left = Math.round(x - width * share + (up ? 0 : share ? -REACH : REACH));
  const top = Math.round(up > 0 ? y - signHeight - height * up : up < 0 ? y + REACH - height * (up + 1) : y - height / 2);
  return { left, top, right: left + width, bottom: top + height };
}

function runsInto(one: Box, other: Box): boolean {
  const height = Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top);
  return height > MOST_HEIGHT * (other.bottom - other.top) && Math.min(one.right, other.right) - Math.max(one.left, other.left) > -GAP;
}

function covers(one: Box, other: Box): boolean {
  const width = Math.min(one.right, other.right) - Math.max(one.left, other.left);
  const height = Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top);
  return width > 0 && height > 0 && width * height > MOST_SHARED * (other.right - other.left) * (other.bottom - other.top);
}

const isWithin = ({ left, top, right, bottom }: Box, { width, height }: { width: number; height: number }): boolean =>
  left >= 0 && top >= 0 && right <= width && bottom <= height;
