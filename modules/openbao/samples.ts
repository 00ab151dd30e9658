/*
 * Supplies the boss page and its ranking row with sample data, plus a state in which he is away.
 * That state is written into the shared module, because the page reads the module and not its own
 * data.
 */
import { assign } from '#engine/assign';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { OPENBAO_CONTENT } from './contents';
import { openbaoModule } from './OpenbaoModule';

const view = (): object => ({ data: sampleActivity(GameFunNumber.OPENBAOBOSS, OPENBAO_CONTENT) });

export const samples = {
  OpenbaoView: sample(view),
  OpenrankRender: sample(() => ({ id: 7, name: 'Mộc Thanh Y', score: 128_000, rank: 1 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  OpenbaoView: {
    'he comes tomorrow': () => {
      // Gives ranks 1 and 2 with scores 128,000 and 97,000.
      const ranks = ['Mộc Thanh Y', 'Lạc Vân Hàn'].map((name, i) => ({ id: 7 + i, name, score: 128_000 - 31_000 * i, rank: i + 1 }));
      // Fifteen hours past the day's end, so the page adds the weekday to 15:00.
      assign(openbaoModule, { isAlive: false, slayer: 'Diệp Cô Tinh', times: 3, returnsAtMs: Common.timMgr.getTargetTime(1) + 15 * 3_600_000 });
      Reflect.set(openbaoModule, 'ranks', ranks);
      return view();
    },
  },
};
