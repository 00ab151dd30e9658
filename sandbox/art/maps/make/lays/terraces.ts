/*
 * Cuts a map into terraces with three bowed edges. Each edge is a function from x to y, and the
 * drop in the terrain, the stairs, the shadows and the railings are all derived from it, so moving
 * one share shifts everything that belongs to that edge. The land field must be set before the
 * shadows are made, because they read it back to stop at the shore.
 */
import { DEEP, type Point } from '../camera';
import type { Mark } from '../marks';
import type { Layout } from '../place';
import { shapeOfStair } from '../plan';
import { SIDES } from '../round';
import { type Disc, inside } from '../shapes';
import type { Site } from '../site';
import type { Piece } from '../things';

/** Temple terraces, one above the other, with a stair in their middle. */
export function terraces(site: Site): Layout {
  const { terrain, unit, width, height } = site;
  const x = width / 2;
  const { step } = terrain;
  // A parabola: 150 units lower on the map at the middle, nothing at 42% of the width to either
  // side, and negative beyond that.
  const bow = (at: number): number => 150 * unit * (1 - ((at - x) / (width * 0.42)) ** 2);
  const edges = [0.315, 0.52, 0.725].map((share) => (at: number): number => site.y(share) + bow(at));
  const [first, second, last] = edges;
  terrain.set('land', (px, y) => {
    // The sides close in towards the bottom, from 45.5% of the width at the top to 40.5% at the
    // foot.
    const side = width * (0.455 - (0.05 * y) / height) - Math.abs(px - x) + site.wave(900, y) * 0.35;
    return Math.min((site.y(0.925) + bow(px) - y) / DEEP, side, 400);
  });
  terrain.set('rise', (px, y) => {
    // For each upper edge this is negative only in a narrow band just below it. With a step of
    // 100, that is from the edge to 94 below. The ground is raised again under the band, so each
    // terrace drops at its edge yet still stands above the next.
    const above = [first, second].map((edge) => Math.max(edge(px) - y, y - edge(px) - step + 6));
    // The last edge has no second term: everything below it stays low.
    return Math.min(last(px) - y, ...above) / DEEP;
  });
  const stairs = edges.map((edge) => ({ x, y: edge(x), wide: 230, step, run: 150 }));
  terrain.add('pave', (px) => 300 * unit - Math.abs(px - x));
  // Each pair is a share of the height and a radius. The second square is also the anchor for the
  // large brazier, the spawn and two of the npcs.
  const squares = [[0.17, 1500], [0.425, 560], [0.64, 620], [0.86, 520]].map(([y, r]): Disc => [x, site.y(y) + 70 * unit, r * unit]);
  for (const square of squares) terrain.add('pave', (px, y) => inside(px, y, square));

  const things: Piece[] = [];
  const marks: Mark[] = [];
  for (const [i, edge] of edges.entries()) {
    marks.push(...shadowBelow(site, edge));
    things.push(...edgeOf(x, unit, edge));
    for (const side of SIDES) {
      things.push({ name: 'brazier', size: 1.3, x: x + side * 300, y: edge(x) + step + 172 }, { name: 'lion', x: x + side * 330, y: edge(x) - 100 - 10 * i });
    }
  }
  things.push({ name: 'hall', bays: 7, deep: 3, floors: 2, high: 44, x, y: site.y(0.17) }, { name: 'brazier', size: 2.6, x, y: squares[1][1] - 60 });
  for (const side of SIDES) {
    things.push(
      { name: 'pagoda', floors: 5, x: x + side * 960 * unit, y: site.y(0.16) },
      { name: 'hall', bays: 5, deep: 2, floors: 1, x: x + side * 1120 * unit, y: site.y(0.45) },
      { name: 'pavilion', sides: 8, tiers: 2, x: x + side * 1050 * unit, y: site.y(0.655) },
      { name: 'hall', bays: 3, deep: 2, floors: 2, x: x + side * 2150 * unit, y: site.y(0.43) },
    );
  }
  // Five camps are listed for one side and mirrored to the other, which gives ten.
  const camps = SIDES.flatMap((side) =>
    [[1500, 0.31], [1750, 0.53], [2300, 0.69], [1250, 0.72], [1500, 0.89]].map(([right, y]): Disc => [x + side * right * unit, site.y(y) - 20, 290 * unit]),
  );
  const middle = squares[1][1];
  return {
    things,
    marks: [...marks, ...stairs.map((stair): Mark => ({ kind: 'steps', tone: '#ecd0b0', ...stair }))],
    open: stairs.map((stair) => shapeOfStair(stair, 60)),
    camps,
    spawn: [x - 200, middle - 20],
    npcs: [[x + 230, middle + 40], [x - 60, middle + 130], [x + 260, site.y(0.89)]],
    doors: SIDES.map((side): Point => [x + side * 2250 * unit, site.y(0.9)]),
    ways: [0.31, 0.53, 0.71, 0.895].map((y) => ({
      line: [[x - 2250 * unit, site.y(y)], [x, site.y(y) + 30], [x + 2250 * unit, site.y(y)]],
      half: 80 * unit,
      pave: true,
    })),
  };
}

/** The shadow on the terrace below, in pieces that are not too long. */
function shadowBelow({ terrain, width }: Site, edge: (x: number) => number): Mark[] {
  const marks: Mark[] = [];
  for (let x = 0; x < width; x += 512) {
    // Seventeen points 32 apart span 512, the loop's stride, so each piece ends where the next
    // begins.
    const line = Array.from({ length: 17 }, (_, k): Point => [x + k * 32, edge(x + k * 32) + terrain.step]);
    // Points off the land or within 20 of its shore are dropped, so the shadow does not hang over
    // the void.
    marks.push({ kind: 'lee', x: x + 256, y: edge(x), deep: 70, line: line.filter((point) => terrain.get('land', ...point) > 20) });
  }
  return marks;
}

/** Railings and fires along an edge. */
function edgeOf(middle: number, unit: number, edge: (x: number) => number): Piece[] {
  const things: Piece[] = [];
  // With unit 1 the pieces run from -1980 to 1980 in 33 strides of 120; the limit of 1990 is what
  // lets the last one in.
  for (let x = middle - 1980 * unit; x < middle + 1990 * unit; x += 120) {
    if (Math.abs(x - middle) > 300) things.push({ name: 'railing', long: 120, turn: 0, x, y: edge(x) - 12 });
    // Every fourth place gets a fire, alike on both sides because the distance is absolute. With
    // unit 1 they fall at 300, 780, 1260 and 1740 from the middle.
    if (Math.round(Math.abs(x - middle) / 120) % 4 === 3) things.push({ name: 'brazier', x, y: edge(x) - 44 });
  }
  return things;
}
