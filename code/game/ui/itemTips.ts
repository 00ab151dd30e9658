import { getClass } from '#engine/ClassRegistry';
import { whenIdle } from '#engine/whenIdle';
import type { TipClass } from '#game/managers/TipsManager';
import { fetchBook } from './tips/item/shelf';

let isAsked = false;

/** The item tip, which knows far more of the game than the cells that show it. It registers itself under this name. */
export function itemTips(): TipClass | undefined {
  if (!isAsked) {
    isAsked = true;
    // The first hover need not wait. Where it fails, that one tries again.
    whenIdle(() => void fetchBook().catch(() => {}));
  }
  return getClass('ItemTips') as TipClass | undefined;
}
