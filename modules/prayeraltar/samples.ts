import { assign } from '#engine/assign';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const altars = () => Logics.funnyActLogic.datas()[GameFunNumber.PRAYERALTAR]?.list[0];

/** What its screens are opened with where all are shown in turn. */
export const samples = { PrayerAltarChildDialog: sample(altars) };

/** How else they may stand. */
export const states: ScreenStates = {
  PrayerAltarView: {
    'without a card': () => {
      assign(Logics.vipCardLogic, { hasCard: () => false });
      return { data: altars() };
    },
  },
};
