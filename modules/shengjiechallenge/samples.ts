/*
 * Supplies made-up data with which the screens of the challenge can be shown without a real fight.
 * Results are built by ended, while states of a line are written straight into the module and the
 * shared logic by dreamt.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { Dungeon, type DungeonResult } from '#game/dungeon/dungeon';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { samplePublished } from '#game/ui/sampleRole';
import { shengJieModule as module } from './ShengJieChallengeModule';

/**
 * A quick win by default; each state overrides only the fields it is about.
 */
const ended = (more?: Partial<DungeonResult>): DungeonResult => ({
  id: 100101,
  rewards: [{ item: 960000010, num: 5 }],
  usedSeconds: 50,
  times: 3,
  seconds: 10,
  then: 'leave',
  // Leaving does nothing here.
  go() {},
  ...more,
});
const result = sample(ended);

export const samples = {
  ShengJieChallengeBossRender: sample(() => ({ line: 1, stage: 1 })),
  ShengJieChallengeSuccessView: result,
  ShengJieChallengeFailView: result,
};

/** The first line: the stars of its stages, and how often the player has fought there today. */
function dreamt(stars: readonly number[], fights: number): void {
  // The highest stage reached is the length of the list: [3, 3, 2] means three stages won, the
  // third with two stars.
  const ladder = assign(new Dungeon(1, module.lines.get(1)!.form), { cleared: stars.length, values: new Map(stars.map((count, i) => [i + 1, count])) });
  // The later entry for key 1 replaces the real line, while the other lines stay as they are.
  assign(module, { lines: new Map([...module.lines, [1, ladder]]) });
  assign(Logics.commonduplicateLogic, { duplicateFightTimes: { 1: fights } });
}

/** How else they may stand. */
export const states: ScreenStates = {
  ShengJieChallengeSuccessView: {
    'he has bought the double prize': () => {
      // Sent a little later, so that the view is already there to hear it.
      Common.timMgr.setTimeout(null, () => Common.evtMgr.dispatch(ModuleEvent.shengjieChallenge_BuyPrize, 1), 100);
      return ended();
    },
    'after a sweep': () => ended({ times: 4, then: 'stay' }),
    'it took long': () => ended({ times: 1, usedSeconds: 100 }),
  },
  ShengJieLineView: {
    'the second line': () => ({ data: 2 }),
    'he has fought today': () => {
      samplePublished({ gmlev: 3 });
      dreamt([3, 3, 2], 1);
    },
    'he may sweep all, and no more': () => {
      samplePublished({ gmlev: 2 });
      dreamt([3, 3, 2], 1);
    },
    'all is mastered': () => dreamt(listOf(module.lines.get(1)!.count, () => 3), 2),
    'nothing is left today, though all bonuses are his': () => {
      samplePublished({ gmlev: 5, highYieldToken: [false, true] });
      assign(Logics.vipCardLogic, { hasCard: () => true });
      // Nine fights are more than any bonus allows, which shows the count held at zero.
      dreamt([3, 1], 9);
    },
  },
};
