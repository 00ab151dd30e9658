import { whenIdle } from '#engine/whenIdle';
import { LateTip } from '#game/managers/TipsManager';

const late = new LateTip(async () => (await import('./tips/item/ItemTips')).ItemTips);
let isAsked = false;

/** The item tip, which knows far more of the game than the cells that show it: a script of its own, which comes once the first item is in sight. */
export function itemTips(): LateTip {
  if (!isAsked) {
    isAsked = true;
    // The first hover need not wait. Where it fails, that one tries again.
    whenIdle(() => void late.fetch().catch(() => undefined));
  }
  return late;
}
