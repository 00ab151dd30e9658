import { Common } from '#game/Common';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { ModuleEvent } from '#game/ModuleEvent';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const result = sample((): DungeonResult => ({
  id: 100101,
  rewards: [{ item: 960000010, num: 5 }],
  usedSeconds: 50,
  times: 3,
  seconds: 10,
  then: 'leave',
  go() {},
}));

export const samples = {
  ShengJieChallengeBossRender: sample(() => ({ line: 1, stage: 1 })),
  ShengJieChallengeSuccessView: result,
  ShengJieChallengeFailView: result,
};

/** How else they may stand. */
export const states: ScreenStates = {
  ShengJieChallengeSuccessView: {
    'he has bought the double prize': () => {
      Common.timMgr.setTimeout(null, () => Common.evtMgr.dispatch(ModuleEvent.shengjieChallenge_BuyPrize, 1), 100);
      return result();
    },
  },
  ShengJieLineView: { 'the second line': () => ({ data: 2 }) },
};
