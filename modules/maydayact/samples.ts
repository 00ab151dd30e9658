import { FestivalContent } from '#game/activity/festivals';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { MayDayContent } from './contents';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  WyHappyView: sample(() => ({ data: sampleActivity(GameFunNumber.MAYDAYACT, MayDayContent.choices) })),
  WyHappyWbView: sample(() => ({ data: sampleActivity(GameFunNumber.MAYDAYACT, FestivalContent.board) })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  WyHappyWbView: {
    'two cells are covered': () => ({
      data: Object.assign(sampleActivity(GameFunNumber.MAYDAYACT, FestivalContent.board), {
        awardItems: [960000010, 0, 5, 0].map((item) => ({ item, amount: 5 })),
      }),
    }),
  },
};
