import { page } from '#core/page';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';

let shown: Sprite | null = null;

/** Puts a scene on the page in place of the one before. Null only takes that away. */
export function showScene(scene: Sprite | null): void {
  const before = shown;
  shown = scene;
  if (scene) stage.addChildAt(scene, 0);
  if (before || !scene) page.hiddenLoadGif?.();
  before?.destroy();
}
