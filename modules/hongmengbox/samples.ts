/*
 * Stages the chest shop with one chest partly bought and another sold out, by adding two rows to a
 * sampled event and then handing it a server answer.
 */
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { ScreenStates } from '#game/ui/screenSamples';
import { BoxContent } from './contents';

/** How else its screens may stand. */
export const states: ScreenStates = {
  HongMengBoxView: {
    'two of five are bought, and all of another': () => {
      const data = sampleActivity(GameFunNumber.HONGMENGBOX, BoxContent.chests, { infotype: 0 });
      const { id, fun } = data;
      for (const [i, num] of [5, 3].entries())
        data.fromConfig({ fun, id: 100 * id + 4 + i, num, condition: String(9 + 8 * i), condition1: String(3431 + i), items: `981240020*${5 + i}` } as never);
      // The last two counts, 2 and 3, stand against the limits 5 and 3 of the added rows.
      data.onServerInfo(['0', '0 0 0 2 3']);
      return { data };
    },
  },
};
