import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';

const WAY_MS = 600;

/** Moves an arrow to and fro, so far from its place, or lets something grow and shrink; what comes back ends it there. */
export function sway(arrow: Sprite, along: 'x' | 'y' | 'scale', far: number): () => void {
  const home = arrow[along];
  let tween: Tween;
  const move = (to: number): void => { tween = Tween.to(arrow, { [along]: to }, WAY_MS, null, () => move(to === home ? home + far : home)); };
  move(home + far);
  return () => {
    tween.clear();
    arrow[along] = home;
  };
}
