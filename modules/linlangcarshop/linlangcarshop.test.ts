/*
 * Plays the cart against a test server, from filling it to paying, repeating and being refused.
 * The tests share one session and one cart and build on each other: what an earlier one bought
 * lowers what a later one can still have. Most go through the module as the screen does, while the
 * refusals of the server are brought about through the proxy.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { coupons } from '#sandbox/tables/itemtype.recharging';
import { beforeEach, test } from '#tests/play/inOrder';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { CART, CartAct, LINES } from './cart';
import * as feature from './index';
import { LinLangCarShopStringTable } from './LinLangCarShopStringTable';

const { module, proxy } = feature;
const KNB = 5;
let play: EventPlay;

beforeAll(async () => {
  play = await startEvents(CART);
  play.open(feature);
  await play.until(() => Logics.commonLogic.carshop.length);
});
// Empties the messages before each test, so that a test sees only those it caused itself.
beforeEach(() => void (play.told.length = 0));
afterAll(() => play.stop());

const row = (index: number) => activity(CART).rowAt(index)!;
const amounts = () => module.shopcararr.map(({ index, num }) => [index, num]);

test('amounts stay between one and what is left; the same goods come once', () => {
  // The second 2 is refused because its line is already there, which leaves three lines.
  for (const index of [1, 2, 2, 12]) module.add(row(index));
  // 3 fits, 99 is cut to the 10 that are left, and 0 is raised to 1.
  for (const [index, num] of [[1, 3], [2, 99], [12, 0]]) module.choose(index, num);
  expect(amounts()).toEqual([[1, 3], [2, 10], [12, 1]]);
  // Text that is no number arrives as NaN and counts as one.
  module.choose(2, Number('x'));
  module.remove(12);
  expect(amounts()).toEqual([[1, 3], [2, 1]]);
});

test('three goods and a coupon are paid at once, and can be put in once more', async () => {
  const { bag } = play.there;
  module.add(row(3));
  const [coupon] = coupons;
  // The second one he keeps, and does not use it unasked.
  bag.give(coupon.id, 2);
  bag.give(KNB, 1000);
  await play.until(() => Logics.itemLogic.itemPack.countOf(coupon.id));
  module.choosecoupon(coupon.id);
  // 3 x 40 + 90 + 55, and a tenth less: half a KNB is a whole one.
  expect([module.sum, module.total]).toEqual([265, 239]);
  const before = bag.count(KNB);
  module.getaward();
  await play.until(() => !module.shopcararr.length && row(1).hasNum === 3);
  // Of two coupons one is spent. The choice is back to 0 although the other is still held, because
  // a paid cart forgets its coupon.
  expect([before - bag.count(KNB), bag.count(coupon.id), bag.count(980_000_715), module.discountahow, play.told]).toEqual([239, 1, 150, 0, []]);
  module.again();
  expect(amounts()).toEqual([[1, 3], [2, 1], [3, 1]]);
});

test('a cart with a line over its limit is refused whole', async () => {
  const { bag } = play.there;
  bag.give(KNB, 5000);
  const before = bag.count(KNB);
  const send = (lines: { index: number; num: number }[], coupon = 0): void => {
    // Goes past the module, which would itself cut the amount, refuse the doubled goods, drop a
    // coupon that is not held and stop an empty cart.
    proxy.fill({ coupon, lines });
    Game.commander.msgAction.linlan_ShopBuy(3188, CART, 2);
  };
  // Three of goods 1 were bought before out of ten, so 8 is one more than the 7 left. Goods 2
  // alone would be fine, but must not be sold either.
  send([{ index: 2, num: 1 }, { index: 1, num: 8 }]);
  send([{ index: 2, num: 1 }, { index: 2, num: 1 }]);
  send([{ index: 2, num: 1 }], coupons[2].id);
  send([]);
  await play.until(() => play.told.length === 4);
  expect([bag.count(KNB), new Set(play.told).size, CartAct.fill]).toEqual([before, 3, 1]);
});

test('what was put in while the cart was paid stays; of the last purchase comes again what can be had as often', async () => {
  play.there.bag.give(KNB, 5000);
  // Removing replaces the cart's array instead of changing it, so this loop still runs over every
  // line it began with.
  for (const { index } of module.shopcararr) module.remove(index);
  for (const [index, num] of [[12, 1], [1, 4], [2, 5], [3, 2]]) {
    module.add(row(index));
    module.choose(index, num);
  }
  module.getaward();
  // Put in before the answer arrives, so it is not among the lines being paid and survives their
  // removal.
  module.add(row(5));
  await play.until(() => row(12).hasNum === 1);
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  module.again();
  // Of the first ten 3 are left, of the second 4, and of the third as many as he bought.
  expect([amounts(), tips.mock.calls.flat()]).toEqual([[[5, 1], [3, 2]], [LinLangCarShopStringTable.partlyAdded]]);
  // The only one of its kind is his.
  expect([12, 1].map((index) => module.addRefusal(row(index)))).toEqual([LinLangCarShopStringTable.soldOut, undefined]);
  // No more of a line can be chosen than are left.
  module.add(row(1));
  module.choose(1, 99);
  expect(amounts().at(-1)).toEqual([1, 3]);
  tips.mockRestore();
  for (const { index } of module.shopcararr) module.remove(index);
});

test('two quick presses pay for one cart', async () => {
  const { bag } = play.there;
  const before = bag.count(KNB);
  module.add(row(4));
  module.getaward();
  module.getaward();
  // What is asked last is answered last.
  Game.commander.msgAction.linlan_ShopBuy(3188, CART, 2);
  // By the time the extra purchase has brought its message, a second payment would have been taken
  // too.
  await play.until(() => play.told.length && !module.shopcararr.length);
  // Goods 4 cost 45; paying twice would show as 90.
  expect(before - bag.count(KNB)).toBe(45);
});

test('the last line of the cart can be filled, and then no other', () => {
  const { shopcararr } = module;
  const refusals = [LINES - 1, LINES].map((length) => {
    // Index 99 keeps goods 5 from being found in the cart already, so only the number of lines
    // decides: 9 leave room, 10 do not.
    module.shopcararr = Array.from({ length }, () => ({ ...shopcararr[0], index: 99 }));
    return module.addRefusal(row(5));
  });
  module.shopcararr = shopcararr;
  expect(refusals).toEqual([undefined, LinLangCarShopStringTable.cartFull]);
});
