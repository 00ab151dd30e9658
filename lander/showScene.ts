import { page } from '#core/page';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';

let shown: Sprite | null = null;

/** Puts a scene on the page in place of the one before, and of the page's own picture if that need not stay. Null only takes them away. */
export function showScene(scene: Sprite | null, isCovered = false): void {
  const before = shown;
  shown = scene;
  if (scene) stage.addChildAt(scene, 0);
  if (!isCovered) page.hiddenLoadGif?.();
  before?.destroy();
}
