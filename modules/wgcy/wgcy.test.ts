/*
 * Plays three kinds of event activity through one session that is started once and shared by the
 * tests. Actions are sent without being awaited, so each test polls with play.until for the state
 * or the messages that they lead to. Messages gather in play.told, which is emptied before each
 * test.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { Logics } from '#game/Logics';
import type { Shop } from '#game/ui/shop/GoodsView';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';

const [SHOP, TREASURES, GOALS] = [267, 692, 696];
const STONE = 980_000_715;

let play: EventPlay;
beforeAll(async () => { play = await startEvents(SHOP, TREASURES, GOALS); });
beforeEach(() => void (play.told.length = 0));
afterAll(() => play.stop());

test('goods behind a condition are laid out once it is met, and not sold before, on the server too', async () => {
  const row = activity(SHOP).rowAt(2)!;
  // Asks for the goods anew on each call, so that polling sees the shelf grow.
  const laidOut = (): number => (activity(SHOP).content.data!(activity(SHOP)) as Shop).goods().length;
  const before = laidOut();
  row.trade(1);
  await play.until(() => play.told.length);
  expect(play.told).toEqual(['Chưa đạt điều kiện']);
  play.cheat('level 50');
  await play.until(() => laidOut() > before);
  // The count ends at exactly 2, so the refused trade of 1 has not been counted; otherwise it
  // would be 3 and the wait would fail.
  row.trade(2);
  await play.until(() => row.hasNum === 2);
});

test('gifts on two pages: the second opens with the last of the first', async () => {
  const gifts = activity(389);
  const open = (): number => gifts.content.packs!.pages!(gifts)!.open;
  const before = open();
  // Rows 1 and 2 make up the first page. Only when both are taken does pages() answer open 2
  // instead of 1.
  for (const index of [1, 2]) {
    await play.until(() => gifts.rowAt(index)!.checkCanGain());
    gifts.rowAt(index)!.claim();
  }
  await play.until(() => open() === 2);
  expect(before).toBe(1);
});

test('the last two places of the shelf sell what the server names', () => {
  const { goods } = activity(TREASURES).content.data!(activity(TREASURES)) as Shop;
  expect(goods().map(({ itemTypeId }) => itemTypeId).slice(2)).toEqual([95_001_006, 95_002_004]);
});

test('each half of a goal is taken once', async () => {
  const first = activity(GOALS).rowAt(1)!;
  await play.until(() => first.checkCanGain());
  // Counted before the first claim, since the end compares the gain, 5, and not the whole stock.
  const before = Logics.itemLogic.itemPack.countOf(STONE);
  first.claim();
  await play.until(() => !first.checkCanGain());
  first.trade();
  first.claim(1, 2);
  first.trade(undefined, 4);
  await play.until(() => play.told.length === 2);
  expect([play.told, Logics.itemLogic.itemPack.countOf(STONE) - before]).toEqual([['Đã hết lượt nhận', 'Chưa đạt điều kiện'], 5]);
});
