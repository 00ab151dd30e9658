/*
 * Checks what a payment brings on a running play with the sandbox server. `payWithJade` asks as a
 * client and waits for the answer, while `world.pay` is money that reaches the server directly.
 * Tips are collected in `told`, which is emptied before each test; bag and KNB carry over, so
 * balances are compared with what was there before.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { monthAt } from '#game/activity/mountainSeaSeason';
import { Game } from '#game/Game';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { passTypes } from '#modules/shanhaizhanling/passes';
import { PASS_PRICE } from '#modules/zhanling/pass';
import { activities } from '#sandbox/server/activities';
import type { Entry } from '#sandbox/server/Bag';
import { purchases } from '#sandbox/server/purchases';
import { serverZoneMinutes } from '#sandbox/server/roleOf';
import { passProduct } from '#sandbox/tables/sevendaylateron.zhanlingfly';
import { beforeEach, test } from '../play/inOrder';
import { countsBy, startPlay, type TestPlay } from '../play/startPlay';

countsBy();

/** The dearest pack of the night market, 100 K Xu, and what lies in it. */
const [PACK, PRICE, KEY] = [875, 100, 980_000_930];
/** Doubles the KNB of 50 K Xu while its event runs. */
const [DOUBLED, DOUBLED_PRICE, EVENT] = [726, 50, 677];
/** A pass of kills. */
const KILLS = 436;
const JADE = 960_000_403;

let play: TestPlay;
let told: string[];
const held = (type: number): number => play.there.bag.count(type);
const knb = (): number => play.there.attribute(PlayerAttrib.ATTRIB_EMONEY);
async function payWithJade(kXu: number, product: number): Promise<void> {
  // The price goes out in hundredths: 100 K Xu are sent as 10 000, for which 100 jade are taken.
  Game.commander.msgAction.toDaBaoBi(1, 100 * kXu, product);
  await play.answered();
}

beforeAll(async () => { play = await startPlay(); });
beforeEach(() => {
  told = [];
  vi.spyOn(play.there, 'tip').mockImplementation((text) => void told.push(text));
});
afterAll(() => play.stop());

test('what cannot be had takes no jade: a price made up, an unknown product, one that is not on sale, too little jade', async () => {
  // Enough for the pack once. Of these 120 only 20 are left afterwards, too little for the second
  // try.
  play.cheat(`give ${JADE} 120`);
  const before = [held(JADE), held(KEY), knb()];
  await payWithJade(1, PACK);
  await payWithJade(10, 12_345);
  // Its price is right, but its event does not run yet.
  await payWithJade(DOUBLED_PRICE, DOUBLED);
  expect([held(JADE), held(KEY), knb(), told]).toEqual([...before, ['Giá của gói đã thay đổi', 'Gói này không tồn tại', 'Gói này đã ngừng bán']]);
  await payWithJade(PRICE, PACK);
  await payWithJade(PRICE, PACK);
  expect([held(JADE), held(KEY), knb(), told.at(-1)]).toEqual([before[0] - PRICE, before[1] + 36, before[2] + 100 * PRICE, 'Không đủ Linh Ngọc']);
});

test('money that comes too late, or is too little, brings its KNB alone', () => {
  const { world } = play.host;
  const before = knb();
  world.pay('Mai', DOUBLED_PRICE, DOUBLED);
  world.pay('Mai', 1, PACK);
  // 51 K Xu bring 5100 KNB, and the product does not count as bought.
  expect([knb() - before, purchases(play.there, DOUBLED).ever, told.length]).toEqual([100 * (DOUBLED_PRICE + 1), 0, 2]);
});

test('who paid in time gets all of it, also when he comes back later; what finds no room comes by mail', () => {
  const { world } = play.host;
  const { there } = play;
  activities.begin(world, EVENT, 60_000);
  // He is away while the money arrives. The event is over when he returns, so what he gets has to
  // go by the time of payment.
  world.players.delete(there.id);
  for (const [money, product] of [[DOUBLED_PRICE, DOUBLED], [PRICE, PACK]]) world.pay('Mai', money, product);
  world.players.set(there.id, there);
  world.skip(120_000);
  // As if the bag had no room for any type from 100 on, so both items of the pack have to go by
  // mail.
  vi.spyOn(there.bag, 'fits').mockImplementation((...entries: readonly Entry[]) => entries.every(([type]) => type < 100));
  const mailed = vi.spyOn(world, 'happens');
  const before = knb();
  world.settle(there);
  // The 50 K Xu count twice and the pack once: 100 × (2 × 50 + 100) = 20 000 KNB.
  expect([knb() - before, mailed.mock.calls.filter(([name]) => name === 'overflowed').map((call) => call.slice(2))]).toEqual([
    100 * (2 * DOUBLED_PRICE + PRICE),
    [
      [KEY, 36],
      [980_000_761, 80],
    ],
  ]);
  // Settling again must not pay out a second time.
  world.settle(there);
  expect(knb() - before).toBe(100 * (2 * DOUBLED_PRICE + PRICE));
});

test('a pass that is bought on the last day of its week goes on in the next one, and no further', () => {
  const { there } = play;
  const bought = (): unknown => activities.counted(there, KILLS).bought;
  play.cheat('serverday 7');
  there.world.pay('Mai', 68, passProduct);
  // Day 8 begins the next week, in which the pass still holds; day 15 begins the one after it.
  const ofWeek = [8, 15].map((day) => {
    play.cheat(`serverday ${day}`);
    return bought();
  });
  expect(ofWeek).toEqual([1, undefined]);
});

test('so do those that last a month', () => {
  const { there } = play;
  const { world } = there;
  const [{ id, openyb, giftid }] = passTypes.rows();
  const bought = (): boolean[] => [
    there.memory('battlepass', () => ({ isBought: false })).isBought,
    there.memory('season', () => ({ passes: {} as Record<number, { isBought: boolean }> })).passes[id]?.isBought ?? false,
  ];
  // Goes to one hour before the end of the month, so both passes are bought just in time.
  world.skip(monthAt(world.nowMs, serverZoneMinutes).endTime - world.nowMs - 3_600_000);
  world.pay('Mai', PASS_PRICE.amount, PASS_PRICE.gift);
  world.pay('Mai', openyb / 100, giftid);
  const ofMonth = [0, 1].map(() => {
    play.cheat('nextmonth');
    return bought();
  });
  expect(ofMonth).toEqual([[true, true], [false, false]]);
});
