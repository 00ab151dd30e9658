import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { World } from '#engine/world/World';
import { WorldRenderer } from '#engine/world/WorldRenderer';
import { Common } from '#game/Common';
import type { Actor } from './Actor';

/** The world with the game's actors in it. */
export class GameWorld extends World {
  /** Those who have something to do each frame: names, life bars, companions. */
  readonly actors = new Set<Actor>();
  renderer: WorldRenderer | null = null;

  /**
   * Makes the world and its places in `Common`. With a canvas it is drawn there, at the end of each frame; without
   * one, as in tests, everything but the drawing goes on.
   */
  static open(canvas?: HTMLCanvasElement): GameWorld {
    const world = new GameWorld();
    Common.world = world;
    Common.scene3D = world.scene3D;
    Common.mapCamera = world.mapCamera;
    if (canvas) world.renderer = new WorldRenderer(canvas, world);
    frames.onDraw(() => {
      if (Common.world === world) world.frame(frames.elapsed);
    });
    return world;
  }

  /** Size of the page, and the page pixels of one stage pixel. */
  resizePage(width: number, height: number, stageScale = 1): void {
    if (this.renderer) this.renderer.resize(width, height, stageScale);
    else this.resize(width / stageScale, height / stageScale);
  }

  frame(elapsedMs: number): void {
    this.animate(elapsedMs);
    for (const actor of this.actors) actor.render(elapsedMs);
    this.settle(elapsedMs);
    if (stage.isVisible) this.renderer?.draw();
  }
}
