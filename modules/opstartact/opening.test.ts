/*
 * Checks the opening activities in a running play: packs bought in order, cards that open by
 * server day, the page a pack window starts on, and how large amounts read. Refusals are checked
 * on both sides: tips catches what the client shows before sending anything, and play.told what
 * comes back after a request. The play is shared, so player level, server day and purchases carry
 * over.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { switchAmount } from '#game/activity/targets';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { firstOpenPage } from '#modules/opstartactbuydirect/pages';
import { comesAfter } from '#modules/opstartactbuydirect/contents';
import { test } from '#tests/play/inOrder';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';

const [CARDS, PACKS, ACTIVENESS] = [296, 398, 400];
const tips = vi.fn();
let play: EventPlay;

beforeAll(async () => {
  play = await startEvents(CARDS, PACKS, ACTIVENESS);
  Logics.messageLogic.showSystemTips = tips;
});
afterAll(() => play.stop());

test('dear packs are bought in order, the first one whatever it costs', async () => {
  // The fifth and sixth packs; the fourth, fetched next, has to be bought before them.
  const [dear, dearest] = activity(PACKS).rewards().slice(4);
  const before = activity(PACKS).rewards()[3];
  // The first pack is free of the order even at 328, the second at 328 is bound by it, and a price
  // of 198 lies below the bound at any index.
  expect([comesAfter(328, 1), comesAfter(328, 2), comesAfter(198, 4)]).toEqual([false, true, false]);
  dear.claim();
  expect(tips.mock.lastCall).toEqual(['Cần mua cái trước']);
  // Jade does not pay for it either; nothing is taken.
  play.cheat('give 960000403 1000');
  // Sends the purchase directly, without the check in claim(), so the refusal has to come from the
  // other side.
  const buy = (row: typeof dear): void => Game.commander.msgAction.toDaBaoBi(1, 100 * Number(row.condition), Number(row.condition2));
  buy(dear);
  await play.answered();
  expect([play.told, play.there.bag.count(960_000_403)]).toEqual([['Cần mua cái trước'], 1000]);
  buy(before);
  await play.until(() => before.checkHasGain());
  // Buying the fourth frees the fifth, while the sixth still waits for the fifth.
  expect([dear.offer().refusal, dearest.offer().refusal]).toEqual([undefined, 'Cần mua cái trước']);
  buy(dear);
  await play.until(() => dear.checkHasGain());
});

// Only full pages count. Of six packs the second page has one left, so 2; of four, the last stands
// on a page that isn't full, so 1; in the third case page 1 itself has one left.
test.each([
  [[true, true, true, false, true, true], 2],
  [[true, true, true, false], 1],
  [[false, true, true, false, true, true, true], 1],
])('packs %j open page %d', (bought, page) => {
  expect(firstOpenPage(bought)).toBe(page);
});

test('a card opens on its day, asks for its target, and is taken once', async () => {
  const [first, second] = activity(CARDS).rewards();
  expect([first.offer().refusal, second.offer().refusal]).toEqual(['Chưa đạt điều kiện', 'Chưa đến thời gian nhận']);
  play.cheat('level 50');
  await play.until(() => Game.player.level === 50 && first.checkCanGain());
  play.told.length = 0;
  // The second of two quick presses does not read that it is gone.
  first.claim();
  first.claim();
  await play.until(() => first.checkHasGain());
  await play.answered();
  expect(play.told).toEqual([]);
  play.cheat('serverday 2');
  await play.until(() => Common.timMgr.openServerDay === 2);
  // Asked for directly again, to see that day 2 is still too early for this card.
  Game.commander.msgAction.toGain(3188, CARDS, 3, 2, 1);
  await play.answered();
  expect(play.told).toEqual(['Chưa đến thời gian nhận']);
});

// Amounts are cut, not rounded: 123,456 is 12.3456 vạn and reads 12,34. Below 100,000 the plain
// number stands, and negative amounts read 0.
test.each([
  [0, '0'],
  [-5, '0'],
  [99_999, '99999'],
  [100_000, '10 vạn'],
  [125_000, '12,5 vạn'],
  [123_456, '12,34 vạn'],
  [1_234_567_890, '12,34 trăm triệu'],
  [1e13, '100000 trăm triệu'],
])('%d reads %s', (amount, text) => {
  expect(switchAmount(amount)).toBe(text);
});
