/*
 * Follows the rebate through its life on one play: refused without the assistant, given once,
 * refused again, and gone when the days are over.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';
import { AWARD, REBATE } from './rebate';

const { module } = feature;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
  play.open(feature);
});
afterAll(() => play.stop());

test('the rebate comes once, to who has had the assistant, until the third day is over', async () => {
  const told = vi.spyOn(play.there, 'tip').mockClear();
  // Sends the request without going through the module, so the text returned is the server's own
  // answer.
  const refused = async (): Promise<string> => {
    Game.commander.msgAction.sendNumbers(AWARD, []);
    await play.answered();
    return told.mock.lastCall?.[0] ?? '';
  };
  expect(await refused()).toBe('Chưa kích hoạt Trợ Thủ');
  play.cheat('helper 30');
  await play.until(() => module.endDate > 0);
  const before = play.there.bag.count(REBATE.item);
  module.toAward();
  await play.until(() => module.otherGetDate > 0);
  // The elements are worked out from left to right, so the bag is counted before the second
  // request goes out.
  expect([play.there.bag.count(REBATE.item) - before, await refused()]).toEqual([REBATE.num, 'Đã nhận thưởng này rồi']);
  play.cheat('serverday 4');
  // Day 4 is past END_DAY, which leaves the occasion without a window.
  await play.until(() => module.occasions[0].content.window?.(module.occasions[0]) === undefined);
});
