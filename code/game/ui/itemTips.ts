import { getClass } from '#engine/ClassRegistry';
import type { TipClass } from '#game/managers/TipsManager';

/** The item tip, which knows far more of the game than the cells that show it. It registers itself under this name. */
export function itemTips(): TipClass | undefined {
  return getClass('ItemTips') as TipClass | undefined;
}
