import { assign } from '#engine/assign';
import { EnumGame } from '#game/actors/EnumGame';
import type { Jump } from './mapTables';

/** Ground between two regions. */
export const BORDER = 2;

/**
 * The walk grid of a map: one value a node. 0 is blocked, 2 the border between regions, every other value names a
 * region; regions are joined by jumps only. It also remembers where one leaves for other maps and where one jumps.
 */
export class MapMasks {
  /** Size of the painted map: that of the grid, if whoever loads it knows no other. */
  pixelWidth = 0;
  pixelHeight = 0;
  /** Where the grid begins on the painted ground, and the size of a node there. */
  readonly frame = { x: 0, y: 0, width: 0, height: 0 };
  /** Told of every node that changes, so that the ways found stay true. */
  onChange: ((column: number, row: number, value: number) => void) | null = null;

  private _width: number;
  private _height: number;
  private _map: Int8Array;
  private readonly _transports = new Map<number, number>();
  private readonly _jump = new Map<number, Jump>();
  private readonly _blankBlock = new Set<string>();
  private _destroy = false;

  constructor(width: number, height: number, values: Int8Array) {
    this._width = width;
    this._height = height;
    this._map = values;
  }

  /**
   * Reads a mask file, all little-endian: width and height (16 bit), a signed byte a node, row by row; origin x and y,
   * node width and height in pixels (16 bit); perhaps a number of blank blocks and their columns and rows, a byte each.
   * `curMap` false reads it for a map that is only looked at.
   */
  static fromBytes(buffer: ArrayBuffer | Uint8Array, curMap = true): MapMasks {
    const bytes = buffer instanceof Uint8Array ? buffer : new Uint8Array(buffer);
    const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
    const width = view.getUint16(0, true);
    const height = view.getUint16(2, true);
    const end = 4 + width * height;
    if (end + 8 > bytes.length) throw new RangeError(`a mask file of ${width} x ${height} nodes has ${end + 8} bytes, not ${bytes.length}`);
    const masks = new MapMasks(width, height, new Int8Array(bytes.slice(4, end).buffer));
    if (bytes.length > end + 8) {
      const count = view.getInt8(end + 8);
      for (let i = 0; i < count; i++) masks._blankBlock.add(`${view.getInt8(end + 9 + i * 2)}_${view.getInt8(end + 10 + i * 2)}`);
    }

    const [x, y, nodeWidth, nodeHeight] = [0, 2, 4, 6].map((at) => view.getUint16(end + at, true));
    assign(masks, { pixelWidth: x + width * nodeWidth, pixelHeight: y + height * nodeHeight });
    assign(masks.frame, { x, y, width: nodeWidth, height: nodeHeight });
    masks.count(curMap);
    return masks;
  }

  /** From now on nodes are counted on this map: the one that is entered, or one that is only looked at. */
  count(curMap = true): void {
    const { x, y, width, height } = this.frame;
    assign(curMap ? EnumGame.O : EnumGame.OTHER_O, { x, y });
    if (curMap) assign(EnumGame, { MAP_X: width, MAP_Y: height });
    else assign(EnumGame, { OTHER_MAP_X: width, OTHER_MAP_Y: height });
  }

  get width(): number { return this._width; }
  get height(): number { return this._height; }

  /** The value of a node. A column beyond the width reads on in the next row: test `isInvalid` where that may happen. */
  getMask(x: number, y: number): number {
    const index = x + y * this._width;
    return index < 0 || index >= this._map.length ? 0 : this._map[index];
  }

  setMask(x: number, y: number, value: number): void {
    const index = x + y * this._width;
    if (index < 0 || index >= this._map.length) return;
    this._map[index] = value;
    this.onChange?.(index % this._width, Math.floor(index / this._width), value);
  }

  isInvalid(x: number, y: number): boolean {
    return !(x < this._width && y < this._height);
  }

  /** Whether a node lies inside the grid and can be walked on. */
  isWalkable(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this._width && y < this._height && this._map[x + y * this._width] !== 0;
  }

  /** Another map stands on this ground: its gates and jumps are yet to be told. */
  clearWays(): void {
    this._transports.clear();
    this._jump.clear();
  }

  /** Whoever stops within two nodes of (x, y) leaves for the map `to`. */
  setTransport(x: number, y: number, to: number): void {
    for (let row = y - 2; row <= y + 2; row++) {
      for (let column = x - 2; column <= x + 2; column++) this.setTransportMask(column, row, to);
    }
  }

  setTransportMask(x: number, y: number, to: number): void {
    if (x >= 0 && y >= 0) this._transports.set(key(x, y), to);
  }

  isTransport(x: number, y: number): boolean { return !!this.getTransportTarget(x, y); }
  getTransportTarget(x: number, y: number): number { return this._transports.get(key(x, y)) ?? 0; }

  /** Whoever stops next to where a jump begins takes it. */
  setJump(jump: Jump): void {
    for (let row = jump.y - 1; row <= jump.y + 1; row++) {
      for (let column = jump.x - 1; column <= jump.x + 1; column++) if (column >= 0 && row >= 0) this._jump.set(key(column, row), jump);
    }
  }

  isJump(x: number, y: number): boolean { return this._jump.has(key(x, y)); }
  getJump(x: number, y: number): Jump | undefined { return this._jump.get(key(x, y)); }

  /** The ground has gaps. */
  get hasBlankBlocks(): boolean { return this._blankBlock.size > 0; }
  /** A tile that shows nothing, so it need not be loaded. */
  isBlankBlock(x: number, y: number): boolean { return this._blankBlock.has(`${x}_${y}`); }

  destroy(): void {
    if (this._destroy) return;
    this._destroy = true;
    this.clearWays();
    this._blankBlock.clear();
    this._map = new Int8Array(0);
    this.onChange = null;
  }
}

// Not the index in the grid: squares may reach over its edge, and must not come back in on the other side.
function key(x: number, y: number): number {
  return x + y * 65536;
}
