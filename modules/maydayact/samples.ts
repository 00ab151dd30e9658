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
  ActivityListView: {
    'of two plans one is bought': () => {
      const data = sampleActivity(GameFunNumber.MAYDAYACT, MayDayContent.plans, { condition1: '12,50', giftcondition: '871,872' });
      return { data: Object.assign(data, { rechargeMask: 1 }) };
    },
  },
  WyHappyView: { 'a goal is reached': () => choices('0'), 'its prize is taken': () => choices('1') },
  WyHappyWbView: {
    'two cells are open on the third board': () => ({
      data: Object.assign(sampleActivity(GameFunNumber.MAYDAYACT, FestivalContent.board), {
        awardItems: [960000010, 0, 5, 0, 0, 0, 0, 0, 0].map((item, i) => ({ item, amount: 5 + i })),
        currWbNum: 2,
        myvalue: 3,
        myvalue2: 1500,
      }),
    }),
  },
};

/** The player has recharged 17K Xu today, and of the first prizes he has chosen the second. */
function choices(taken: string): object {
  const data = sampleActivity(GameFunNumber.MAYDAYACT, MayDayContent.choices);
  data.onServerInfo(['0', '1700', '2 0 0', taken]);
  return { data };
}
