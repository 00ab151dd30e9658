import type { DungeonResult } from '#game/dungeon/dungeon';
import { sample } from '#game/ui/screenSamples';

const result = sample((): DungeonResult => ({
  id: 100101,
  rewards: [{ item: 960000010, num: 5 }],
  usedSeconds: 50,
  times: 1,
  seconds: 10,
  then: 'leave',
  go() {},
}));

export const samples = {
  ShengJieChallengeBossRender: sample(() => ({ line: 1, stage: 1 })),
  ShengJieChallengeSuccessView: result,
  ShengJieChallengeFailView: result,
};
