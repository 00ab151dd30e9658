// A map while it is laid out: its land, what stands and lies on it, and what ground is taken.
import { DEEP, distance, type Point } from './camera';
import type { Chance } from './chance';
import { type Crossing, crossings, curve, type Line, nearLine } from './lines';
import type { Mark, Stair } from './marks';
import { noise } from './noise';
import { isLandmark } from './solids';
import { fieldsOfPoint, KIND, LAND, PAVE, RISE, Terrain, WATER, WAY } from './terrain';
import type { Theme } from './themes';
import { outlineOf, type Piece } from './things';

/** A node of the walk grid is so many pixels wide and high. */
export const NODE = 32;
/** The size of most maps, in pixels. */
export const USUAL_SIZE = [8192, 6144] as const;

/** What ground is taken by: one bit each. */
export const TAKEN = {
  /** Something stands there. */
  foot: 1,
  /** What stands before it hides it. */
  hidden: 2,
  /** Kept free of all that is placed later. */
  free: 4,
  /** The face of a wall. */
  wall: 8,
  /** A house stands there, or hides it. */
  house: 16,
};
const houses = new Set(['hall', 'pavilion', 'pagoda', 'gate', 'stall', 'ruin']);

export interface Circle {
  x: number;
  y: number;
  r: number;
}
/** Ground where one is left in peace, and the value of its nodes. */
export interface Haven extends Circle {
  value: number;
}
export interface River {
  line: Line;
  /** Half its width. */
  bed: number;
}

interface Demand {
  /** So far from ways and paving. */
  fromWays?: number;
  /** The share of it that may hide what stands or lies behind. */
  mayHide?: number;
  /** May stand where ground is kept free. */
  onFree?: boolean;
  /** Hides no houses either. */
  sparesHouses?: boolean;
}

/** Where one walks on a stair down a wall, from so far above it on. */
export function shapeOfStair({ x, y, wide, step, run }: Stair, above: number): Point[] {
  const bottom = y + step + run + 20;
  return [[x - wide, y - above], [x + wide, y - above], [x + wide, bottom], [x - wide, bottom]];
}

/** Filled anew for each point that is looked at. */
const fields = fieldsOfPoint();

export class Plan {
  readonly columns: number;
  readonly rows: number;
  readonly terrain: Terrain;
  readonly taken: Uint8Array;
  /** Noise begins here, so that no two maps have the same hills. */
  readonly shift: number;
  pieces: Piece[] = [];
  readonly marks: Mark[] = [];
  /** Shapes that are walked on, whatever lies there: stairs and bridges. */
  readonly open: Point[][] = [];
  /** Where one wakes up, where people may stand, where monsters camp, and where one leaves. */
  spawn: Point;
  readonly npcs: Point[] = [];
  readonly camps: Circle[] = [];
  readonly gates: Point[] = [];
  readonly havens: Haven[] = [];

  constructor(
    readonly theme: string,
    readonly look: Theme,
    readonly width: number,
    readonly height: number,
    /** Nodes that no tree may cover. */
    readonly clear: readonly (readonly [column: number, row: number])[],
    random: Chance,
  ) {
    this.columns = Math.floor(width / NODE);
    this.rows = Math.floor(height / NODE);
    this.terrain = new Terrain(width, height, look);
    this.taken = new Uint8Array(this.columns * this.rows);
    this.shift = random.range(0, 900);
    this.spawn = [width / 2, height / 2];
  }

  nodeAt(x: number, y: number): number {
    return ((y / NODE) | 0) * this.columns + ((x / NODE) | 0);
  }

  middleOf(node: number): Point {
    return [((node % this.columns) + 0.5) * NODE, (Math.floor(node / this.columns) + 0.5) * NODE];
  }

  /** Every node whose middle lies in a shape moved to (x, y). */
  *nodesIn(shape: readonly Point[], x = 0, y = 0, scale = 1): Generator<number> {
    if (!shape.length) return;
    const corners = shape.map((corner): Point => [corner[0] * scale + x, corner[1] * scale + y]);
    const heights = corners.map((corner) => corner[1]);
    const first = Math.max(0, Math.floor(Math.min(...heights) / NODE));
    const last = Math.min(this.rows - 1, Math.floor(Math.max(...heights) / NODE));
    for (let row = first; row <= last; row++) {
      const middle = (row + 0.5) * NODE;
      const cuts: number[] = [];
      for (let i = 0; i < corners.length; i++) {
        const next = (i + 1) % corners.length;
        const [from, to] = [corners[i][1], corners[next][1]];
        if (from > middle === to > middle) continue;
        cuts.push((shape[i][0] + ((shape[next][0] - shape[i][0]) * (middle - from)) / (to - from)) * scale + x);
      }
      if (cuts.length < 2) continue;
      const left = Math.max(0, Math.ceil(Math.min(...cuts) / NODE - 0.5));
      const right = Math.min(this.columns - 1, Math.floor(Math.max(...cuts) / NODE - 0.5));
      for (let column = left; column <= right; column++) yield row * this.columns + column;
    }
  }

  /** Marks the faces of walls, once the land is laid: they should stay in sight. */
  showWalls(): void {
    this.terrain.sweep(0, 0, this.width, this.height, 16, (x, y, kind) => {
      if (kind === KIND.wall) this.taken[this.nodeAt(x, y)] |= TAKEN.wall;
    });
  }

  /** Puts a piece down, whatever is there. */
  put(piece: Piece): void {
    const { all, foot } = outlineOf(piece, this.look.style);
    const { x, y, scale } = piece;
    const isHouse = houses.has(piece.name) || isLandmark(piece.name);
    for (const node of this.nodesIn(all, x, y, scale)) this.taken[node] |= TAKEN.hidden | (isHouse ? TAKEN.house : 0);
    for (const node of this.nodesIn(foot, x, y, scale)) this.taken[node] |= TAKEN.foot | TAKEN.hidden;
    this.pieces.push(piece);
  }

  /** Puts a piece down if nothing important lies under or behind it, and tells whether it did. */
  place(piece: Piece, demand: Demand = {}): boolean {
    const fits = this.hasRoom(piece, demand) && this.hidesLittle(piece, demand);
    if (fits) this.put(piece);
    return fits;
  }

  private hasRoom(piece: Piece, { fromWays = 0 }: Demand): boolean {
    const { x, y, scale } = piece;
    if (x < 0 || y < 0 || x > this.width || y > this.height || !this.isFirm(x, y, 45, fromWays)) return false;
    for (const node of this.nodesIn(outlineOf(piece, this.look.style).foot, x, y, scale)) {
      if (this.taken[node] & TAKEN.foot || !this.isFirm(...this.middleOf(node), 40, fromWays)) return false;
    }
    return true;
  }

  /** Dry ground away from walls, so far from the edge of the land and from ways. */
  private isFirm(x: number, y: number, fromEdge: number, fromWays: number): boolean {
    const { terrain } = this;
    terrain.all(x, y, fields);
    if (fields[LAND] < fromEdge || fields[WATER] > -30 || fields[PAVE] > -22 - fromWays || fields[WAY] > -30 || Math.abs(fields[RISE]) < 30) return false;
    return fields[RISE] >= 0 || terrain.get('rise', x, y - terrain.step - 20) <= -10;
  }

  private hidesLittle(piece: Piece, { mayHide = 0.2, onFree = false, sparesHouses = false }: Demand): boolean {
    const { x, y, scale } = piece;
    const shown = sparesHouses ? TAKEN.foot | TAKEN.house : TAKEN.foot;
    let hidden = 0;
    let sum = 0;
    for (const node of this.nodesIn(outlineOf(piece, this.look.style).all, x, y, scale)) {
      sum += 1;
      this.terrain.all(...this.middleOf(node), fields);
      if (fields[PAVE] > -4 || fields[WAY] > 0) return false;
      if (this.taken[node] & TAKEN.free && !onFree) return false;
      if (this.taken[node] & shown) hidden += 1;
      else if (this.taken[node] & TAKEN.wall) hidden += 2.5;
    }
    return hidden <= sum * mayHide;
  }

  /** Keeps a round place free of everything placed later. */
  keep(x: number, y: number, r: number): void {
    const rim = Array.from({ length: 16 }, (_, i): Point => [Math.cos((i / 8) * Math.PI) * r, Math.sin((i / 8) * Math.PI) * r * DEEP]);
    for (const node of this.nodesIn(rim, x, y)) this.taken[node] |= TAKEN.free;
  }

  /** A gate one leaves the map by: stands behind its round step. */
  gate(x: number, y: number): void {
    this.put({ name: 'gate', x, y: y - 70 });
    this.marks.push({ kind: 'portal', x, y: y + 16, r: 104 });
    this.gates.push([x, y + 16]);
  }

  /** `half`: half the width of the way over it; `bed`: half of what it spans. */
  bridge({ x, y, turn, cut }: Crossing, half: number, bed: number): void {
    const long = Math.round((bed * 2 + 90) / Math.max(0.55, cut) / 20) * 20;
    const wide = Math.round(half * 0.86);
    const angle = (turn * Math.PI) / 180;
    this.pieces.push({ name: 'bridge', long, wide, turn: Math.round(turn), x, y, floor: true });
    const at = (along: number, across: number): Point => [
      x + along * Math.cos(angle) - across * Math.sin(angle),
      y + (along * Math.sin(angle) + across * Math.cos(angle)) * DEEP,
    ];
    const [end, side] = [long / 2 + 40, wide - 14];
    this.open.push([at(-end, -side), at(end, -side), at(end, side), at(-end, side)]);
    this.keep(x, y, long * 0.62);
  }

  /** Bridges wherever a way crosses a river. */
  bridges(way: Line, half: number, river: River): void {
    for (const crossing of crossings(way, river.line)) this.bridge(crossing, half, river.bed);
  }

  /** Trodden ground with a ragged edge, in the middle of a clearing. */
  tread(x: number, y: number, r: number): void {
    this.terrain.add('way', (px, py) => r * 0.5 - distance(px, py, x, y) + (noise(px * 0.008, py * 0.012) - 0.5) * 90, [[x, y]], 500);
  }

  /** A trodden path from a house's steps down to the street, if one is near. */
  footpath(x: number, y: number): void {
    for (let down = 40; down < 520; down += 20) {
      if (this.taken[this.nodeAt(x, y + down)] & TAKEN.foot || this.terrain.get('water', x, y + down) > -40) return;
      if (this.terrain.get('pave', x, y + down) < 0) continue;
      const path = curve([[x, y], [x + Math.sin(x) * down * 0.12, y + down / 2], [x, y + down + 10]], 4);
      this.terrain.add('way', (px, py) => 40 - nearLine(path, px, py), path);
      return;
    }
  }
}
