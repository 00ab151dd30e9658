import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';

const UP = 10;
const HALF_MS = 800;

/** Lets a view rise and sink from where it stands. Gives back what ends it. */
export function bob(view: Sprite): () => void {
  const rise = (): void => void Tween.to(view, { pivotY: UP }, HALF_MS, null, () => Tween.to(view, { pivotY: 0 }, HALF_MS, null, rise));
  rise();
  return () => {
    Tween.clearAll(view);
    view.pivotY = 0;
  };
}
