import { assign } from '#engine/assign';
import type { ScreenStates } from '#game/ui/screenSamples';
import { rebirthBosses } from './rebirthBosses';
import { zhuanshengBossModule } from './ZhuanshengBossModule';

/** How else they may stand. */
export const states: ScreenStates = {
  ZhuanshengBossView: {
    'all were felled': () => void assign(zhuanshengBossModule, { killers: new Map(rebirthBosses.ids().map((id, i) => [id, `Mai ${i + 1}`])) }),
  },
};
