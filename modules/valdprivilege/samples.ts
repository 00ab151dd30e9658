import { sampleActivity } from '#game/activity/sampleActivity';
import type { ScreenStates } from '#game/ui/screenSamples';
import { PrivilegeContent } from './contents';
import { CULTIVATION, SILVER } from './drops';
import { valdprivilegeModule } from './ValdprivilegeModule';

/** How else they may stand. */
export const states: ScreenStates = {
  ValdAttrView: {
    'monsters drop for him': () => void Object.assign(valdprivilegeModule, {
      activePrivilege: [1012, 2011, 2012, 2021, SILVER.id, CULTIVATION.id],
      awakenings: [4, 5],
      daodaoyuanbao: 37,
      daodaoyinding: 124_000,
      daodaoxiuwei: 350,
    }),
  },
  ValdprivilegePanel: { 'one pack is sold out': () => ({ data: sampleActivity(undefined, PrivilegeContent.packs) }) },
};
