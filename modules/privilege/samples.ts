/*
 * Sets up the data behind each screen for further states, keyed by the screen's class and a title.
 * `gmlev` 1 makes level 2 the next one; where a check of the module decides, the check itself is
 * replaced.
 */
import { assign } from '#engine/assign';
import { samplePublished } from '#game/ui/sampleRole';
import { Logics } from '#game/Logics';
import type { ScreenStates } from '#game/ui/screenSamples';
import { privilegeModule } from './PrivilegeModule';

/** How its screens may stand besides. */
export const states: ScreenStates = {
  GmprivilegeView: {
    'the second level is sold for KNB': () => {
      samplePublished({ gmlev: 1 });
      privilegeModule.activeType = 0;
    },
    'he is short of KNB for the third level': () => {
      samplePublished({ gmlev: 2 });
      assign(privilegeModule, { activeType: 0, hasKnb: () => false });
    },
  },
  VipprivilegeView: { 'the next level is not reached yet': () => void assign(privilegeModule, { checkVip: () => false }) },
  VipSuccessDialog: { 'of the third level': () => void assign(Logics.vipLogic, { hasTaken: (level: number) => level <= 3 }) },
};
