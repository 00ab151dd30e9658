/*
 * Puts `vipCardLogic` into the states in which the card screens are to be seen. Most entries are
 * functions that change the logic when run; the one for ActiveRemindView returns fields instead.
 * In `cards` the first slot stays 0, so the days fill indexes 1 to 3, and -1 sets an end one day
 * in the past. `rewardState` is a bit mask: 7 marks all three gifts as taken, 0b101 leaves the
 * second waiting.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { ScreenStates } from '#game/ui/screenSamples';
import { DAY_MS } from '#game/utils/TimeUtils';

/**
 * Read anew at each call, so that end times count from the moment a state is set up and not from
 * loading.
 */
const now = (): number => Common.timMgr.serverTime;

/** All cards were activated once, and today's gifts are taken; each runs for so many days more. */
const cards = (days: readonly number[], more: object = {}) => () =>
  void Object.assign(Logics.vipCardLogic, { activated: [0, 1, 1, 1], endTimes: [0, ...days.map((left) => now() + left * DAY_MS)], rewardState: 7, ...more });

/**
 * Takes the numbers as they are, without turning them into end times as `cards` does. Both gifts
 * count as taken, so the state with a waiting gift sets its fields itself.
 */
const months = (monthcardlast: number, seasoncardlast: number) => () =>
  void assign(Logics.vipCardLogic, { monthcardlast, seasoncardlast, monthaward: true, seasonaward: true });

const trial = (): void => void Object.assign(Logics.vipCardLogic, { trialEnd: now() + 50 * 60_000 });

/** How else they may stand. */
export const states: ScreenStates = {
  VipcardView: {
    'all have run out': cards([-1, -1, -1]),
    'one ends soon, one later, one never': cards([3, 40, 9999]),
    'he holds what makes them last': cards([-1, 5, 6], { hasForeverCard: () => true }),
    'one can be renewed from today, one from tomorrow, and one lasts nearly for good': cards([7, 8, 3650]),
    'the gift of the second waits': cards([9, 40, 3651], { rewardState: 0b101 }),
  },
  VipyueCardView: {
    'one ends soon': months(5, 21),
    'none runs': months(-1, -1),
    'one can be renewed from today, one from tomorrow': months(7, 8),
    'the gift of the last day waits': () => void assign(Logics.vipCardLogic, { monthcardlast: 1, seasoncardlast: 30, monthaward: false, seasonaward: true }),
  },
  HaolibuyDialog: { 'he has bought it': () => void assign(Logics.vipCardLogic, { hasbuy: true, buyEndTime: now() + 2 * 3_600_000 }) },
  TiyanSkillView: { 'a trial runs': trial },
  TiyanView: { 'a trial runs': trial },
  ActiveRemindView: { 'a golden card has come': () => ({ cardtype: 2, itemID: 980_001_072 }) },
};
