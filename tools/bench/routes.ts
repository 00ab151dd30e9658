/*
 * Draws three kinds of map, times four long searches on each with GridRoutes and with three
 * finders of the package, and gives the smallest lead as one figure. A map is a list of rows
 * holding 0 for free and 1 for blocked, so the row comes first in an index. The own searches must
 * run before the others, since the lengths they leave behind decide which finder may count.
 */
import PF from 'pathfinding';
import { GridRoutes } from '#game/map/GridRoutes';

export const name = 'routes';

const SIDE = 1000;
const SEARCHES = 4;

/**
 * How many times as fast the game finds its ways as the quickest finder of the `pathfinding` package that finds ways as
 * short, on the kind of map where the lead is smallest.
 */
export function run(): number {
  return Math.min(...kinds.map((kind) => compare(kind).ratio));
}

interface Comparison {
  kind: string;
  ratio: number;
  ownMs: number;
  otherMs: number;
  other: string;
}

export function compare(kind: MapKind): Comparison {
  // A stream of its own for each kind, so no map depends on what was compared before. The searches
  // go on where the map stopped drawing numbers.
  const random = randomFrom(7);
  const blocked = kind.draw(random);
  const grid = new GridRoutes(SIDE, SIDE, (column, row) => blocked[row][column] === 0);
  const searches: number[][] = [];
  // Both ends must be free, joined and at least 500 nodes apart in a straight line. Nothing else
  // ends the loop, so a new kind of map must offer such pairs.
  while (searches.length < SEARCHES) {
    const [fromX, fromY, toX, toY] = [0, 0, 0, 0].map(() => Math.floor(random() * SIDE));
    if (Math.hypot(toX - fromX, toY - fromY) < SIDE / 2 || blocked[fromY][fromX] || blocked[toY][toX]) continue;
    if (grid.joins(fromX, fromY, toX, toY)) searches.push([fromX, fromY, toX, toY]);
  }

  const lengths: number[] = [];
  const search = () => searches.forEach(([fromX, fromY, toX, toY], i) => (lengths[i] = grid.find(fromX, fromY, toX, toY)));
  for (let i = 0; i < 5; i++) search();
  const ownMs = Math.min(...Array.from({ length: 5 }, () => time(search)));

  const rule = { diagonalMovement: PF.DiagonalMovement.OnlyWhenNoObstacles };
  const others = { AStarFinder: new PF.AStarFinder(rule), BiAStarFinder: new PF.BiAStarFinder(rule), JumpPointFinder: PF.JumpPointFinder(rule) };
  let otherMs = Infinity;
  let other = '';
  for (const [title, finder] of Object.entries(others)) {
    let ms = 0;
    let asShort = true;
    searches.forEach(([fromX, fromY, toX, toY], i) => {
      // Its grids serve one search each; making them is not counted.
      const fresh = new PF.Grid(blocked);
      let way: number[][] = [];
      ms += time(() => (way = finder.findPath(fromX, fromY, toX, toY, fresh)));
      // The small allowance is for rounding in the sums. One longer way rules the finder out for
      // the whole kind.
      asShort &&= lengthOf(way) < lengths[i] + 1e-6;
    });
    // If no finder is as short, otherMs stays Infinity and so does the ratio, which leaves the
    // minimum to the other kinds.
    if (asShort && ms < otherMs) {
      otherMs = ms;
      other = title;
    }
  }
  return { kind: kind.title, ratio: otherMs / ownMs, ownMs: ownMs / SEARCHES, otherMs: otherMs / SEARCHES, other };
}

export interface MapKind {
  title: string;
  draw(random: () => number): number[][];
}

export const kinds: readonly MapKind[] = [
  { title: 'open', draw: drawOpen },
  { title: 'maze', draw: drawMaze },
  { title: 'city', draw: drawCity },
];

/** Fields with ponds, rocks and groves. */
function drawOpen(random: () => number): number[][] {
  const map = flat(0);
  for (let i = 0; i < 400; i++) {
    const x = random() * SIDE;
    const y = random() * SIDE;
    const size = 3 + random() * 22;
    const flatness = 0.5 + random();
    fill(map, x - size, y - size, x + size, y + size, 1, (dx, dy) => (dx / size) ** 2 + (dy / size / flatness) ** 2 < 1);
  }
  return map;
}

/** Corridors three nodes wide between walls, with a few openings that make rings. */
function drawMaze(random: () => number): number[][] {
  const map = flat(1);
  const step = 4;
  // This gives 249 cells a side: the first takes nodes 1 to 3, the last 993 to 995, with one node
  // of wall between neighbours.
  const cells = Math.floor((SIDE - 1) / step);
  const open = (x: number, y: number) => fill(map, x * step + 1, y * step + 1, x * step + 3, y * step + 3, 0);
  const seen = new Uint8Array(cells * cells);
  const way = [0];
  seen[0] = 1;
  open(0, 0);
  while (way.length) {
    const at = way[way.length - 1];
    const x = at % cells;
    const y = Math.floor(at / cells);
    const next = [[1, 0], [-1, 0], [0, 1], [0, -1]].filter(([dx, dy]) => {
      const inside = x + dx >= 0 && y + dy >= 0 && x + dx < cells && y + dy < cells;
      // The bounds come first, as a step left from column 0 would index the end of the row above.
      // A visited cell passes one time in a hundred, which makes the rings.
      return inside && (!seen[at + dx + dy * cells] || random() < 0.01);
    });
    if (!next.length) {
      way.pop();
      continue;
    }
    const [dx, dy] = next[Math.floor(random() * next.length)];
    const to = at + dx + dy * cells;
    // Going right from cell 0 clears columns 1 to 5, wall 4 included; going left from cell 1
    // clears 3 to 7.
    fill(
      map,
      x * step + 1 + Math.min(dx, 0) * 2,
      y * step + 1 + Math.min(dy, 0) * 2,
      x * step + 3 + Math.max(dx, 0) * 2,
      y * step + 3 + Math.max(dy, 0) * 2,
      0,
    );
    open(x + dx, y + dy);
    if (seen[to]) continue;
    seen[to] = 1;
    way.push(to);
  }
  return map;
}

/** Blocks of houses with lanes and yards between streets. */
function drawCity(random: () => number): number[][] {
  const map = flat(0);
  for (let y = 6; y < SIDE - 30; y += 34) {
    for (let x = 6; x < SIDE - 40; x += 44) {
      if (random() < 0.08) continue;
      for (let houseY = y; houseY < y + 26; houseY += 13) {
        for (let houseX = x; houseX < x + 36; houseX += 12) {
          // Houses start 12 apart, so narrow ones leave a lane and wide ones close it. Even the
          // widest leave six columns of street before the next block.
          const width = 8 + random() * 5;
          const depth = 8 + random() * 6;
          fill(map, houseX, houseY, houseX + width, houseY + depth, 1);
          if (random() < 0.4) fill(map, houseX + 2, houseY + 2, houseX + width - 2, houseY + depth, 0);
        }
      }
    }
  }
  return map;
}

function flat(value: number): number[][] {
  return Array.from({ length: SIDE }, () => Array.from({ length: SIDE }, () => value));
}

/**
 * Both ends are rounded, belong to the box and are clipped to the map, so callers may reach over
 * its edge. The offsets given to inside count from the middle of the unclipped box.
 */
function fill(map: number[][], fromX: number, fromY: number, toX: number, toY: number, value: number, inside = (_dx: number, _dy: number) => true): void {
  const middleX = (fromX + toX) / 2;
  const middleY = (fromY + toY) / 2;
  for (let y = Math.max(0, Math.round(fromY)); y <= Math.min(SIDE - 1, Math.round(toY)); y++) {
    for (let x = Math.max(0, Math.round(fromX)); x <= Math.min(SIDE - 1, Math.round(toX)); x++) {
      if (inside(x - middleX, y - middleY)) map[y][x] = value;
    }
  }
}

function lengthOf(way: number[][]): number {
  return way.reduce((sum, [x, y], i) => sum + (i ? Math.hypot(x - way[i - 1][0], y - way[i - 1][1]) : 0), 0);
}

function time(work: () => void): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** The same numbers in every run. */
function randomFrom(seed: number): () => number {
  let state = seed;
  return () => {
    // The mask keeps 31 bits, so the state is not negative: 7 becomes 1282168116, which gives
    // about 0.597.
    state = (state * 1103515245 + 12345) & 0x7fffffff;
    return state / 0x7fffffff;
  };
}
