import type { PlaneGeometry } from 'three';
import { Handler } from '#engine/Handler';
import { GroundTile } from '#engine/world/GroundTile';
import { TILE_PIXELS, UNIT } from '#engine/world/units';
import type { MapTileTask } from '#game/cache/MapTileTask';
import { Common } from '#game/Common';
import { Game } from '#game/Game';

/** Drawn before the ground's own squares. */
const RENDER_QUEUE = 2499;

/** The whole map in one small picture below the ground: seen where a square of the ground is still on its way. */
export class GroundSketch {
  private readonly node: GroundTile;
  private task: MapTileTask | null = null;

  constructor(sheet: PlaneGeometry) {
    this.node = new GroundTile(sheet);
    this.node.renderQueue = RENDER_QUEUE;
  }

  show(rid: number, width: number, height: number): void {
    this.hide();
    this.node.scale.set(width / TILE_PIXELS, 1, height / TILE_PIXELS);
    Common.mapCamera.unprojectXZFromMap(width / UNIT / 2, height / UNIT / 2, this.node.position);
    this.task = Game.assetLoad.loadWholeMap(rid);
    this.task.complete = new Handler(this, this.onLoaded);
    Common.scene3D.addChild(this.node);
  }

  hide(): void {
    this.node.removeSelf();
    this.node.active = false;
    this.node.image = null;
    this.task?.destroy();
    this.task = null;
  }

  private onLoaded({ content }: MapTileTask): void {
    this.node.image = content;
    this.node.active = content !== null;
  }
}
