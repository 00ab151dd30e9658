// What the game needs of a map: where one walks, and places that can be reached.
import type { Jump, MapFacts, Place } from '../makeMap';
import { distance } from './camera';
import { coverOf, isHiding, type PlantThing } from './plants';
import { NODE, type Plan, TAKEN } from './plan';
import { FORD, KIND, LAND, RISE, WATER } from './terrain';
import type { Piece } from './things';

/** Values of regions: 0 is blocked, 2 the seam between two of them, and those left out mean something else to the game. */
const REGIONS = [1, 3, 4, 5, 8, 10, 13, 14, 15, 16];
const SEAM = 2;
/** The terrain is looked at every so many pixels: a node is free if so many of its points are. */
const GRAIN = 8;
const ENOUGH = 13;

export interface Walk extends Pick<MapFacts, 'spawn' | 'npcs' | 'camps' | 'transports' | 'jumps'> {
  /** The value of every node. */
  grid: Uint8Array;
  regions: { value: number; nodes: number }[];
}

/** The walk grid as a file: size, one byte a node, origin, node size. */
export function gridFile({ columns, rows }: Plan, { grid }: Walk): Buffer {
  const file = Buffer.alloc(4 + grid.length + 8);
  file.writeUInt16LE(columns, 0);
  file.writeUInt16LE(rows, 2);
  file.set(grid, 4);
  file.writeUInt16LE(NODE, 8 + grid.length);
  file.writeUInt16LE(NODE, 10 + grid.length);
  return file;
}

/** Works out where one walks; trees that stand in the way are taken from the plan, and rings mark its jumps. */
export function walkOf(plan: Plan): Walk {
  fellTrees(plan);
  closeCrowns(plan);
  const free = freeNodes(plan);
  const areas = areasOf(free, plan.columns)
    .filter((area) => area.length > free.length * 0.012)
    .sort((a, b) => b.length - a.length)
    // Jumps know nothing of safe ground.
    .slice(0, plan.havens.length ? 1 : REGIONS.length);
  const grid = new Uint8Array(free.length);
  for (const [i, area] of areas.entries()) for (const node of area) grid[node] = REGIONS[i];
  const places = placesOn(plan, grid, areas);
  const jumps = jumpsBetween(areas, grid, plan.columns);
  for (const { x, y, tox, toy } of jumps) {
    plan.marks.push({ kind: 'jump', x: (x + 0.5) * NODE, y: (y + 0.5) * NODE, r: 62, to: [tox * NODE, toy * NODE] });
  }
  markSeams(grid, plan.columns);
  markHavens(plan, grid);
  return { grid, regions: areas.map((area, i) => ({ value: REGIONS[i], nodes: area.length })), ...places, jumps };
}

/** What covers a place that has to be clear is felled. */
function fellTrees(plan: Plan): void {
  const isCovering = (piece: Piece & PlantThing, column: number, row: number): boolean => {
    const { x, y, scale = 1 } = piece;
    return coverOf(piece, plan.look.style)(((column + 0.5) * NODE - x) / scale, ((row + 0.5) * NODE - y) / scale);
  };
  plan.pieces = plan.pieces.filter((piece) => !isHiding(piece) || !plan.clear.some(([column, row]) => isCovering(piece, column, row)));
  for (const [column, row] of plan.clear) plan.taken[row * plan.columns + column] &= ~TAKEN.hidden;
}

/** Nobody stands in a treetop: all ground that a plant covers in the picture is closed. */
function closeCrowns(plan: Plan): void {
  for (const piece of plan.pieces) {
    if (!isHiding(piece)) continue;
    const { x, y, scale = 1 } = piece;
    const covers = coverOf(piece, plan.look.style);
    const [wide, high] = [250 * scale, 460 * scale];
    for (const node of plan.nodesIn([[-wide, -high], [wide, -high], [wide, 12], [-wide, 12]], x, y)) {
      const [px, py] = plan.middleOf(node);
      let covered = 0;
      for (const right of [-10, 0, 10]) for (const down of [-8, 0, 8]) if (covers((px + right - x) / scale, (py + down - y) / scale)) covered += 1;
      if (covered > 3) plan.taken[node] |= TAKEN.hidden;
    }
  }
}

function freeNodes(plan: Plan): Uint8Array {
  const { columns, rows, terrain, taken } = plan;
  const counts = new Uint8Array(columns * rows);
  terrain.sweep(0, 0, columns * NODE, rows * NODE, GRAIN, (x, y, kind, _, fields) => {
    if (kind !== KIND.ground && kind !== KIND.upper && kind !== KIND.ford) return;
    const isDry = fields[FORD] > 0 || fields[WATER] < -18;
    // No way over a rim, seen from either side.
    const inside = kind === KIND.upper ? Math.min(fields[LAND], fields[RISE] - 10) : Math.min(fields[LAND], -fields[RISE] - 8);
    if (isDry && inside > 22) counts[((y / NODE) | 0) * columns + ((x / NODE) | 0)] += 1;
  });
  const free = counts.map((count, node) => (count >= ENOUGH && !(taken[node] & TAKEN.hidden) ? 1 : 0));
  for (const shape of plan.open) for (const node of plan.nodesIn(shape)) free[node] = 1;
  for (let column = 0; column < columns; column++) free[column] = free[(rows - 1) * columns + column] = 0;
  for (let row = 0; row < rows; row++) free[row * columns] = free[row * columns + columns - 1] = 0;
  return free;
}

/** Free nodes that hang together. */
function areasOf(free: Uint8Array, columns: number): number[][] {
  const areas: number[][] = [];
  const isKnown = new Uint8Array(free.length);
  for (let first = 0; first < free.length; first++) {
    if (!free[first] || isKnown[first]) continue;
    const area = [first];
    isKnown[first] = 1;
    // It grows while we walk over it.
    for (const node of area) {
      for (const step of [1, -1, columns, -columns]) {
        const next = node + step;
        if (!free[next] || isKnown[next]) continue;
        isKnown[next] = 1;
        area.push(next);
      }
    }
    areas.push(area);
  }
  return areas;
}

function placesOn(plan: Plan, grid: Uint8Array, areas: readonly number[][]): Pick<Walk, 'spawn' | 'npcs' | 'camps' | 'transports'> {
  const { columns, rows } = plan;
  const nearest = (x: number, y: number): Place | undefined => {
    const column = (x / NODE) | 0;
    const row = (y / NODE) | 0;
    let best: Place | undefined;
    let shortest = 1e9;
    for (let r = Math.max(1, row - 24); r < Math.min(rows - 1, row + 24); r++) {
      for (let c = Math.max(1, column - 24); c < Math.min(columns - 1, column + 24); c++) {
        const region = grid[r * columns + c];
        const far = (c - column) ** 2 + (r - row) ** 2;
        if (!region || far >= shortest) continue;
        shortest = far;
        best = { column: c, row: r, region };
      }
    }
    return best;
  };
  const anywhere = areas.length ? areas[0][areas[0].length >> 1] : 0;
  const people = plan.npcs.map(([x, y]) => nearest(x, y)).filter((place) => place !== undefined);
  return {
    spawn: nearest(...plan.spawn) ?? { column: anywhere % columns, row: (anywhere / columns) | 0, region: areas.length ? REGIONS[0] : 0 },
    // Nobody stands on somebody else's feet.
    npcs: people.filter((place, i) => people.findIndex((other) => Math.hypot(other.column - place.column, other.row - place.row) < 4) === i).slice(0, 40),
    camps: plan.camps.filter(({ x, y }) => grid[plan.nodeAt(x, y)]).map(({ x, y, r }) => ({ ...nearest(x, y)!, radius: Math.floor((r * 0.8) / NODE) })),
    transports: plan.gates.map(([x, y]) => nearest(x, y)).filter((place) => place !== undefined),
  };
}

/** Every region is tied to the main one by its best short leap, there and back. */
function jumpsBetween(areas: readonly number[][], grid: Uint8Array, columns: number): Jump[] {
  const isRoomy = (node: number): boolean => {
    for (let row = -2; row <= 2; row++) for (let column = -2; column <= 2; column++) if (grid[node + row * columns + column] !== grid[node]) return false;
    return true;
  };
  const shores = areas.map((area) => area.filter(isRoomy));
  const jumps: Jump[] = [];
  const tied = new Set([0]);
  while (tied.size < areas.length) {
    let best: { from: number; to: number; region: number } | undefined;
    let shortest = Infinity;
    for (const [region, shore] of shores.entries()) {
      if (tied.has(region)) continue;
      for (const other of tied) {
        const leap = shortestLeap(shores[other], shore, columns, shortest);
        if (!leap) continue;
        shortest = leap.far;
        best = { ...leap, region };
      }
    }
    if (!best) break;
    tied.add(best.region);
    const [x, y, tox, toy] = [best.from % columns, (best.from / columns) | 0, best.to % columns, (best.to / columns) | 0];
    jumps.push({ x, y, tox, toy }, { x: tox, y: toy, tox: x, toy: y });
  }
  return jumps;
}

/** The shortest leap that is shorter than what is known; some nodes of both shores are enough to find it. */
function shortestLeap(from: readonly number[], to: readonly number[], columns: number, known: number): { from: number; to: number; far: number } | undefined {
  let best: { from: number; to: number; far: number } | undefined;
  for (let i = 0; i < to.length; i += 3) {
    const column = to[i] % columns;
    const row = (to[i] / columns) | 0;
    for (let j = i % 5; j < from.length; j += 5) {
      const far = ((from[j] % columns) - column) ** 2 + (((from[j] / columns) | 0) - row) ** 2;
      if (far >= known) continue;
      known = far;
      best = { from: from[j], to: to[i], far };
    }
  }
  return best;
}

/** Where two regions touch. */
function markSeams(grid: Uint8Array, columns: number): void {
  for (let node = columns; node < grid.length - columns; node++) {
    if (!grid[node]) continue;
    for (const step of [1, columns]) {
      const next = grid[node + step];
      if (next > SEAM && grid[node] !== SEAM && next !== grid[node]) grid[node] = SEAM;
    }
  }
}

/** Safe ground has a value of its own, without a seam: one walks in and out. */
function markHavens(plan: Plan, grid: Uint8Array): void {
  for (const { value, x, y, r } of plan.havens) {
    for (let node = 0; node < grid.length; node++) {
      if (grid[node] === REGIONS[0] && distance(...plan.middleOf(node), x, y) < r) grid[node] = value;
    }
  }
}
