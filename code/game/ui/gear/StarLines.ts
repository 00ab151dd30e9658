import { Graphics } from '#engine/Graphics';
import { Sprite } from '#engine/Sprite';

type Point = readonly [x: number, y: number];

/** Nobody sees a sign in what lies further apart; whoever stands between them keeps a clear view. */
const FAR = 190;
/** Glow and core of a line, the widest first: between worn pieces, and to an empty place. */
const LIT = [['#ffcf6a30', 14], ['#ffcf6a80', 7], ['#fff4de', 2.5]] as const;
const DIM = [['#a5f0de26', 6], ['#a5f0de80', 2]] as const;

/** Light between the places of a page that lie as a constellation, below their cells: brightest where both pieces are worn. */
export class StarLines extends Sprite {
  constructor() {
    super();
    this.mouseEnabled = false;
  }

  draw(cells: readonly Sprite[], isWorn: (cell: number) => boolean): void {
    const pen = Graphics.of(this).clear();
    const stars = cells.map(({ x, y, width, height }): Point => [x + width / 2, y + height / 2]);
    for (const [a, b] of joined(stars)) {
      for (const [colour, width] of isWorn(a) && isWorn(b) ? LIT : DIM) pen.drawLine(...stars[a], ...stars[b], colour, width);
    }
  }
}

/** The pairs that belong together: no third star is nearer to both. So lines never cross, and what lies in a ring is closed. */
export function joined(stars: readonly Point[]): [number, number][] {
  const far = ([x, y]: Point, [toX, toY]: Point): number => Math.hypot(toX - x, toY - y);
  return stars.flatMap((one, a) => stars.flatMap((other, b): [number, number][] => {
    const between = far(one, other);
    return a < b && between <= FAR && !stars.some((third) => far(third, one) < between && far(third, other) < between) ? [[a, b]] : [];
  }));
}
