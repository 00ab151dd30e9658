import type { PlaneGeometry } from 'three';
import { Handler } from '#engine/Handler';
import { GroundTile } from '#engine/world/GroundTile';
import { TILE_PIXELS, UNIT } from '#engine/world/units';
import type { MapTileTask } from '#game/cache/MapTileTask';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

/** Drawn before the ground's own squares. */
const RENDER_QUEUE = 2499;

/** The whole map in one small picture below the ground: seen where a square of the ground is still on its way. */
export class GroundSketch {
  private readonly node: GroundTile;
  /** The coarse one and the fine one. */
  private readonly pictures: MapTileTask[] = [];

  constructor(sheet: PlaneGeometry) {
    this.node = new GroundTile(sheet);
    this.node.renderQueue = RENDER_QUEUE;
  }

  show(rid: number, width: number, height: number): void {
    this.hide();
    this.node.scale.set(width / TILE_PIXELS, 1, height / TILE_PIXELS);
    Common.mapCamera.unprojectXZFromMap(width / UNIT / 2, height / UNIT / 2, this.node.position);
    this.load(rid, true);
    Common.scene3D.addChild(this.node);
  }

  private load(rid: number, isSketch: boolean): void {
    const { node, pictures } = this;
    const task = Game.assetLoad.loadWholeMap(rid, isSketch);
    pictures.push(task);
    task.complete = new Handler(this, () => {
      if (task.content) {
        node.image = task.content;
        node.active = true;
        for (const before of pictures.splice(0, pictures.indexOf(task))) before.destroy();
      }
      // It is seen for moments: the finer one comes when nobody waits for the ground.
      if (isSketch) Logics.progressLogic.afterFirstSteps(() => { if (pictures.includes(task)) this.load(rid, false); });
    });
  }

  hide(): void {
    this.node.removeSelf();
    this.node.active = false;
    this.node.image = null;
    for (const picture of this.pictures.splice(0)) picture.destroy();
  }
}
