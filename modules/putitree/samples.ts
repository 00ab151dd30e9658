import { Common } from '#game/Common';
import type { ScreenStates } from '#game/ui/screenSamples';
import { module } from './PutiTreeModule';

const HOUR_MS = 3_600_000;
const prizes = [{ item: 5, num: 60 }, { item: 7, num: 800 }, { item: 980000715, num: 9 }];

/** How its screens may stand besides. */
export const states: ScreenStates = {
  PutiTreeView: {
    'its fruits are ripe': () => void Object.assign(module, { prizes, ripeAtMs: Common.timMgr.serverTime - 1 }),
    'its fruits ripen in three hours': () => void Object.assign(module, { prizes, ripeAtMs: Common.timMgr.serverTime + 3 * HOUR_MS }),
  },
};
