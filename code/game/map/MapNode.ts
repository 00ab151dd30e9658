import { EnumGame } from '#game/actors/EnumGame';
import { Common } from '#game/Common';

/** Pixels of the painted ground in a map unit. */
const UNIT = 100;

/** Nodes kept for later; a path across a large map fits in. */
const MOST_FREE = 4096;

const free: MapNode[] = [];

/**
 * A node of the walk grid with the places that belong to it, each in its middle: `pixelX`, `pixelY` on the painted
 * ground and `mapX`, `mapY` in map units. `other...` are those on the map that is shown beside the current one.
 *
 * Nodes come from a pool and go back to it; whoever forgets that costs a little memory, nothing else.
 */
export class MapNode {
  column: number;
  row: number;
  pixelX = 0;
  pixelY = 0;
  mapX = 0;
  mapY = 0;
  otherColumn = 0;
  otherRow = 0;
  otherPixelX = 0;
  otherPixelY = 0;
  private isFree = false;

  constructor(column = 0, row = 0) {
    this.column = column;
    this.row = row;
    this.reset();
  }

  static fromNode(column: number, row: number): MapNode {
    const node = free.pop();
    if (!node) return new MapNode(column, row);
    node.isFree = false;
    return node.set(column, row);
  }

  /** The node that holds a place on the painted ground. */
  static fromPixel(x: number, y: number): MapNode {
    const { O, MAP_X, MAP_Y } = EnumGame;
    return MapNode.fromNode(Math.floor((x - O.x) / (MAP_X || 1)), Math.floor((y - O.y) / (MAP_Y || 1)));
  }

  /** The node that holds a map position. */
  static fromMapXY(x: number, y: number): MapNode {
    return MapNode.fromPixel(x * UNIT, y * UNIT);
  }

  /** The node under a scene point. */
  static from3dPoint(point: { x: number; z: number }): MapNode {
    const { x, y } = Common.mapCamera.projectXZToMap(point, place);
    return MapNode.fromMapXY(x, y);
  }

  static release(node: MapNode | null | undefined): void {
    if (!node || node.isFree) return;
    node.isFree = true;
    if (free.length < MOST_FREE) free.push(node);
  }

  /** Gives back all nodes of a list and empties it. */
  static releaseVector(nodes: MapNode[] | null | undefined): void {
    if (!nodes) return;
    for (const node of nodes) MapNode.release(node);
    nodes.length = 0;
  }

  set(column: number, row: number): this {
    this.column = column;
    this.row = row;
    this.reset();
    return this;
  }

  /** Works out the places anew after `column` and `row` were set by hand. */
  reset(): void {
    const { O, OTHER_O, MAP_X, MAP_Y, OTHER_MAP_X, OTHER_MAP_Y } = EnumGame;
    this.pixelX = O.x + (this.column + 0.5) * MAP_X;
    this.pixelY = O.y + (this.row + 0.5) * MAP_Y;
    this.mapX = this.pixelX / UNIT;
    this.mapY = this.pixelY / UNIT;
    this.otherColumn = OTHER_MAP_X ? Math.floor((this.pixelX - OTHER_O.x) / OTHER_MAP_X) : 0;
    this.otherRow = OTHER_MAP_Y ? Math.floor((this.pixelY - OTHER_O.y) / OTHER_MAP_Y) : 0;
    this.otherPixelX = OTHER_O.x + (this.column + 0.5) * OTHER_MAP_X;
    this.otherPixelY = OTHER_O.y + (this.row + 0.5) * OTHER_MAP_Y;
  }
}

const place = { x: 0, y: 0 };
