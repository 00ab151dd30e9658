import { sampleActivity } from '#game/activity/sampleActivity';
import { WeekContent } from '#game/activity/sponsors';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const picture = () => sampleActivity(GameFunNumber.WEEKCELEBRATE, WeekContent.picture, { infotype: 0, items: '960000010*5,5*880' });

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  WeekPintuRender: sample(() => picture().rewards()[1]),
  WeekPintuView: sample(() => ({ data: picture() })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  WeekPintuView: {
    'all pieces are lit': () => {
      const data = picture();
      data.onServerInfo(['25', '7']);
      // The event itself goes on with pieces to light.
      picture();
      return { data };
    },
  },
};
