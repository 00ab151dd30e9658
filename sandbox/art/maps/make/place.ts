// Places with a story of their own: what the functions in `lays/` answer, and how it comes onto the map.
import { distance, type Point } from './camera';
import { type Crossing, curve, type Line, nearLine } from './lines';
import type { Mark } from './marks';
import { type Haven, type River, USUAL_SIZE } from './plan';
import type { Disc } from './shapes';
import type { Site } from './site';
import type { Piece } from './things';
import { closeNorth, growWilds, makeCamp } from './woods';

export interface Way {
  /** A curve goes through its points; who gives many has one already. */
  line: readonly (Point | Disc)[];
  half?: number;
  pave?: boolean;
}

interface Bridge extends Crossing {
  half: number;
  bed: number;
}

/** What stands where on a place, in picture pixels. */
export interface Layout {
  things: Piece[];
  marks?: Mark[];
  /** Shapes that are walked on, whatever lies there. */
  open?: Point[][];
  spawn: Point;
  npcs: Point[];
  camps: Disc[];
  /** Where one leaves. */
  doors: Point[];
  ways?: Way[];
  squares?: Disc[];
  river?: River;
  bridges?: Bridge[];
  havens?: Haven[];
  /** Where nothing may grow. */
  clear?: Disc[];
  /** Hills close the far side. */
  hills?: boolean;
  /** Camps have no trodden ground. */
  bare?: boolean;
}

export const waysOf = (...lines: Way['line'][]): Way[] => lines.map((line) => ({ line }));

/** Puts on the map what a place's function has answered. */
export function settle(site: Site, layout: Layout): void {
  const { plan, random, unit } = site;
  const { camps, spawn, hills } = layout;
  plan.havens.push(...(layout.havens ?? []));
  plan.open.push(...(layout.open ?? []));
  layWays(site, layout);
  plan.showWalls();
  plan.marks.push(...(layout.marks ?? []));
  for (const thing of layout.things) {
    // What flies takes no ground.
    if (thing.name === 'bolt' || thing.name === 'fish') plan.pieces.push(thing);
    else plan.put(thing);
  }
  for (const [x, y] of layout.doors) {
    plan.gate(x, y - 20);
    plan.keep(x, y, 420 * unit);
  }
  for (const [x, y, r] of [...(layout.clear ?? []), [...spawn, 330] as const]) plan.keep(x, y, r);
  plan.spawn = spawn;
  plan.npcs.push(...layout.npcs);
  for (const camp of camps) makeCamp(plan, random, ...camp);
  if (hills) closeNorth(plan, random, { gap: [170, 380], near: [40, 240], unit }, (hill) => plan.place(hill, { mayHide: 1 }));
  growWilds(plan, random, { size: (plan.width * plan.height) / (USUAL_SIZE[0] * USUAL_SIZE[1]), edge: 0.5 });
}

function layWays(site: Site, { ways = [], squares = [], camps, bare, river, bridges = [] }: Layout): void {
  const { plan, terrain } = site;
  const drawn = ways.map(({ line, half = 52 * site.unit + 12, pave }) => {
    const points = line.map(([x, y]): Point => [x, y]);
    return { half, pave, line: points.length > 20 ? points : (curve(points) as Line) };
  });
  for (const { line, half, pave } of drawn) terrain.add(pave ? 'pave' : 'way', (x, y) => half - nearLine(line, x, y), line, half + 140);
  for (const [cx, cy, r] of squares) terrain.add('pave', (x, y) => r - distance(x, y, cx, cy), [[cx, cy]], r + 140);
  if (!bare) for (const camp of camps) plan.tread(...camp);
  if (river) for (const { line, half } of drawn) plan.bridges(line, half + 30, river);
  for (const bridge of bridges) plan.bridge(bridge, bridge.half, bridge.bed);
}
