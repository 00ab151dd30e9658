import { type PlaneGeometry, Vector3 } from 'three';
import { Loader } from '#engine/Loader';
import { groundGeometry } from '#engine/world/GroundTile';
import { SIN, TILE, TILE_PIXELS, UNIT } from '#engine/world/units';
import { MapMesh } from '#game/actors/MapMesh';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { GroundSketch } from './GroundSketch';
import { tilePath } from './loadMap';
import type { MapLogic } from './MapLogic';

/** Tiles around the view that are loaded before they are seen, once the player has taken his first steps. */
const AHEAD = 1;

/** The ground of the map: looks at a point, and lays out the tiles that are seen there. */
export class MapScene {
  private readonly tiles = new Map<number, MapMesh>();
  private readonly free: MapMesh[] = [];
  private sheet: PlaneGeometry | null = null;
  private sketch: GroundSketch | null = null;
  /** The tiles laid out last, so that most steps find nothing to do: left, top, right, bottom. */
  private readonly seen = [-1, -1, -1, -1];

  constructor(private readonly logic: MapLogic) {}

  /** Moves the view to a scene point. */
  onPlayerMoving(point: { x: number; y: number; z: number }): void {
    const { mapCamera } = Common;
    mapCamera.synchCamera(point);
    this.layOut();
  }

  /** Brings the ground around a node of the next map nearer. */
  fetchAhead(rid: number, nodeX: number, nodeY: number, width: number, height: number): void {
    // Its own walk grid has not come yet; all lie much the same.
    const { x: left, y: top, nodeWidth, nodeHeight } = Common.mapCamera.grid;
    const column = Math.floor((left + nodeX * nodeWidth) / TILE);
    const row = Math.floor((top + nodeY * nodeHeight) / TILE);
    if (Logics.progressLogic.isArriving) Loader.urgent.add(tilePath(rid, column, row));
    for (const [x, y] of around) {
      const isOnMap = column + x >= 0 && row + y >= 0 && (column + x) * TILE_PIXELS < width && (row + y) * TILE_PIXELS < height;
      if (isOnMap) Loader.fetchAhead(tilePath(rid, column + x, row + y));
    }
  }

  /** Another map: its size, and none of the old ground. */
  changeMap(width: number, height: number): void {
    for (const tile of this.tiles.values()) this.putAway(tile);
    this.tiles.clear();
    this.seen.fill(-1);
    if (width && height) Common.mapCamera.setMapSize(width / UNIT, height / UNIT);
    else Common.mapCamera.setMapSize();
    const { rid, maskData } = this.logic.mapAsset;
    // Through the gaps of a map one sees what lies far below it.
    if (width && height && !maskData?.hasBlankBlocks) (this.sketch ??= new GroundSketch((this.sheet ??= groundGeometry()))).show(rid, width, height);
    else this.sketch?.hide();
  }

  /** Shows the ground that the camera sees; to be called too when the size of the view has changed. */
  layOut(): void {
    const { mapAsset } = this.logic;
    const { pixelWidth, pixelHeight } = mapAsset.maskData ?? { pixelWidth: 0, pixelHeight: 0 };
    if (!pixelWidth) return;
    const { mapCamera } = Common;
    const first = mapCamera.unprojectXZFromScreen(0, 0, upperLeft);
    const last = mapCamera.unprojectXZFromScreen(mapCamera.viewWidth, mapCamera.viewHeight, lowerRight);
    const ahead = Logics.progressLogic.isArriving ? 0 : AHEAD;
    const left = Math.max(0, Math.floor(first.x / TILE) - ahead);
    const top = Math.max(0, Math.floor((first.z * SIN) / TILE) - ahead);
    const right = Math.min(Math.ceil(pixelWidth / TILE_PIXELS) - 1, Math.floor(last.x / TILE) + ahead);
    const bottom = Math.min(Math.ceil(pixelHeight / TILE_PIXELS) - 1, Math.floor((last.z * SIN) / TILE) + ahead);
    const { seen } = this;
    if (left === seen[0] && top === seen[1] && right === seen[2] && bottom === seen[3]) return;
    seen[0] = left;
    seen[1] = top;
    seen[2] = right;
    seen[3] = bottom;

    for (const [key, tile] of this.tiles) {
      const column = key % 1000;
      const row = Math.floor(key / 1000);
      // One more around what is kept, so that walking to and fro over an edge loads nothing anew.
      if (column >= left - 1 && column <= right + 1 && row >= top - 1 && row <= bottom + 1) continue;
      this.tiles.delete(key);
      this.putAway(tile);
    }
    const middleColumn = (left + right) / 2;
    const middleRow = (top + bottom) / 2;
    const missing: [column: number, row: number][] = [];
    for (let row = top; row <= bottom; row++) {
      for (let column = left; column <= right; column++) {
        if (!this.tiles.has(column + row * 1000) && !mapAsset.maskData!.isBlankBlock(column, row)) missing.push([column, row]);
      }
    }
    // What lies under the role comes first.
    missing.sort((a, b) => Math.hypot(a[0] - middleColumn, a[1] - middleRow) - Math.hypot(b[0] - middleColumn, b[1] - middleRow));
    if (missing.length && Logics.progressLogic.isArriving) Loader.urgent.add(tilePath(mapAsset.rid, ...missing[0]));
    for (const [column, row] of missing) {
      const tile = this.free.pop() ?? new MapMesh((this.sheet ??= groundGeometry()));
      this.tiles.set(column + row * 1000, tile);
      tile.loadTile(mapAsset.rid, column, row, false);
      Common.scene3D.addChild(tile.node);
    }
  }

  /** The ground at a scene point has come. */
  hasGround({ x, z }: { x: number; z: number }): boolean {
    const column = Math.floor(x / TILE);
    const row = Math.floor((z * SIN) / TILE);
    return Boolean(this.tiles.get(column + row * 1000)?.node.active || this.logic.mapAsset.maskData?.isBlankBlock(column, row));
  }

  private putAway(tile: MapMesh): void {
    tile.reset();
    this.free.push(tile);
  }
}

/** The nearest tiles first. */
const around = [[0, 0], [1, 0], [-1, 0], [0, 1], [0, -1], [1, 1], [-1, 1], [1, -1], [-1, -1]] as const;

const upperLeft = new Vector3();
const lowerRight = new Vector3();
