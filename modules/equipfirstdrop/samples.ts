import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { GROUPS } from '#game/items/firstDrops';
import { equipFirstDropModule } from './EquipFirstDropModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  HeavenGiftEquipRender: sample(() => ({ id: 20101, showitem: 137400010, itemtype: 980000715, itemnum: 5 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  HeavenGiftEquipView: {
    'all were found': () => {
      const found = 2 ** 20 - 1;
      equipFirstDropModule.onMarks([GROUPS.first, GROUPS.skill].map((group) => ({ group, earned: found, claimed: 0 })));
    },
  },
};
