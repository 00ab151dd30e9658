import type { PlaneGeometry } from 'three';
import { Handler } from '#engine/Handler';
import { retryMs } from '#engine/retryMs';
import { GroundTile, RenderMode } from '#engine/world/GroundTile';
import { TILE } from '#engine/world/units';
import type { MapTileTask } from '#game/cache/MapTileTask';
import { Common } from '#game/Common';
import { Game } from '#game/Game';

/** Drawn before everyone who stands on it. */
const RENDER_QUEUE = 2500;
/** So little above the ground that effects lying on it do not flicker. */
const HEIGHT = 0.001;

/** One square of the ground, used again and again for whatever part of a map is in view. */
export class MapMesh {
  readonly node: GroundTile;
  private _reseted = true;
  private _albedoIntensity = 1.1;
  private _mapId = 0;
  private _column = 0;
  private _row = 0;
  private isPng = false;
  private _loadTask: MapTileTask | null = null;
  private failures = 0;
  private retry = -1;

  constructor(sheet: PlaneGeometry) {
    this.node = new GroundTile(sheet);
    this.node.renderQueue = RENDER_QUEUE;
  }

  /** The tile is free. */
  get reseted(): boolean { return this._reseted; }
  get column(): number { return this._column; }
  get row(): number { return this._row; }

  get albedoIntensity(): number { return this._albedoIntensity; }
  set albedoIntensity(value: number) {
    this._albedoIntensity = value;
    this.node.albedoIntensity = value;
  }

  /** Takes a place of a map. `isPng`: the picture has holes. A tile in use keeps its place. */
  loadTile(mapId: number, column: number, row: number, isPng = false, renderMode = 0): void {
    if (!this._reseted) return;
    this._reseted = false;
    this.node.active = false;
    this.node.renderMode = renderMode || (isPng ? RenderMode.cutOut : RenderMode.opaque);
    Common.mapCamera.unprojectXZFromMap((column + 0.5) * TILE, (row + 0.5) * TILE, this.node.position);
    this.node.position.y = HEIGHT;
    this._mapId = mapId;
    this._column = column;
    this._row = row;
    this.isPng = isPng;
    this.failures = 0;
    this.load();
  }

  private load(): void {
    this.retry = -1;
    this._loadTask?.destroy();
    this._loadTask = Game.assetLoad.loadMapTile(this._mapId, this._column, this._row, this.isPng);
    this._loadTask.complete = new Handler(this, this.loadTileComplete);
  }

  loadTileComplete(task: MapTileTask): void {
    if (task !== this._loadTask) {
      task.destroy();
      return;
    }
    if (task.content) {
      this.node.image = task.content;
      this.node.albedoIntensity = this._albedoIntensity;
      this.node.active = true;
      return;
    }
    task.destroy();
    this._loadTask = null;
    if (this.failures === 2) console.warn(`map ${this._mapId}: there is no ground at column ${this._column}, row ${this._row}`);
    this.retry = Common.timMgr.setTimeout(this, this.load, retryMs(this.failures));
    this.failures += 1;
  }

  /** Gives the place up. */
  reset(): void {
    if (this._reseted) return;
    this._reseted = true;
    Common.timMgr.clearTask(this.retry);
    this.retry = -1;
    this.node.removeSelf();
    this.node.active = false;
    this.node.image = null;
    this._loadTask?.destroy();
    this._loadTask = null;
  }

  destroy(): void {
    this.reset();
    this.node.destroy();
  }
}
