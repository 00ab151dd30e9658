/*
 * Plays the sign-in against a test host from the fifth of a month, with days 1 to 4 missed. The
 * one test builds on its own earlier steps: it signs today, makes up for three days, then empties
 * the purse and expects refusals.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Logics } from '#game/Logics';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { SignAct } from './days';
import { proxy } from './DailySignModule';
import { DailySignStringTable as T } from './DailySignStringTable';
import * as feature from './index';

const { module } = feature;
const KNB = 5;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  // The fifth of the next month: four days were missed.
  const { world } = play.host;
  // Skips midnight by midnight, at least once, so a start on the fifth still moves on to the next
  // month's fifth.
  do world.skip(world.midnightMs - world.nowMs); while (new Date(world.today * 86_400_000).getUTCDate() !== 5);
  play.open(feature);
  await play.until(() => module.today === 5);
});
afterAll(() => play.stop());

test('a day is signed once; the gold card makes up for two missed ones, the third costs 200 KNB', async () => {
  const { there } = play;
  const told = vi.spyOn(there, 'tip');
  // Of two quick presses the second one is no refusal.
  module.sign();
  module.sign();
  await play.until(() => module.isSigned(5));
  await play.answered();
  expect(told).not.toHaveBeenCalled();
  // Sent past the module, whose own check would stop it, so that the refusal comes from the host.
  proxy.toAsk(SignAct.sign);
  await play.until(() => told.mock.calls.some(([text]) => text === T.done));
  play.cheat('card 2 30');
  await play.until(() => module.freeLeft === 2);
  // He has switched the question off.
  vi.spyOn(Logics.notifyLogic, 'getModelType').mockReturnValue(3);
  const before = there.bag.count(KNB);
  // The card's two free turns cover days 1 and 2; day 3 finds none left and costs 200.
  for (const [day, paid] of [[1, 0], [2, 0], [3, 200]]) {
    const held = there.bag.count(KNB);
    module.makeUp(day);
    await play.until(() => module.isSigned(day));
    expect(held - there.bag.count(KNB)).toBe(paid);
  }
  there.bag.take(KNB, there.bag.count(KNB));
  told.mockClear();
  // Day 4 fails first for want of KNB, then because no free turn is left; day 6 has not come yet.
  for (const [day, isFree] of [[4, 0], [4, 1], [6, 0]]) proxy.toAsk(SignAct.makeUp, day, isFree);
  await play.answered();
  expect(told.mock.calls.map(([text]) => text)).toEqual([T.tooLittleGold, T.notMissed, T.notMissed]);
  // Days 1, 2, 3 and 5 are signed, which makes 4. The second value proves that he could pay for
  // day 3 at the start.
  expect([module.signedDays, before > 200]).toEqual([4, true]);
});
