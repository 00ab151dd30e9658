import type { Texture } from 'three';
import { runHandler, type HandlerLike } from '#engine/Handler';
import { loadTexture } from '#engine/world/loadTexture';

/** One picture of the ground on its way. `complete` runs with the task, whether the picture came or not. */
export class MapTileTask {
  content: Texture | null = null;
  destroyed = false;
  private stop: (() => void) | null = null;

  constructor(readonly url: string, public complete: HandlerLike = null) {}

  start(): this {
    this.stop = loadTexture(this.url, (texture) => {
      this.stop = null;
      this.content = texture;
      runHandler(this.complete, this);
    });
    return this;
  }

  /** Gives the request up, and the picture back. */
  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    this.complete = null;
    this.stop?.();
    this.content?.dispose();
    this.content = null;
  }
}
