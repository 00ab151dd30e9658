/*
 * Tests buying for money from the claim to what the server books. A claim only asks the platform,
 * whose call is replaced by a recorder, while `pay` reports a payment to the sandbox world. The
 * tests run in order with one player, so what one has bought still counts in later ones; where a
 * certain purchase record is needed, `bought` is mocked for that test.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { claim } from '#game/activity/claim';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { type MoneyOffer, moneyOffer } from '#game/recharge/moneyOffer';
import type { OfferPage } from '#game/ui/recharge/RechargeView';
import { doubleHub } from '#modules/doublerecharge/doubleHub';
import { PreRechargeView } from '#modules/prerecharge/ui/PreRechargeView';
import * as shouchonggiftact from '#modules/shouchonggiftact/index';
import { test } from '#tests/play/inOrder';
import { countsBy, meansOwnServer, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as rechargedirect from './index';
import { rechargeHub } from './rechargeHub';

countsBy();

const JADE = 960_000_403;
let play: TestPlay;
const screens = vi.fn();
/** What the platform was asked to take money for. */
let payments: [product?: number, label?: string, price?: number][];

beforeAll(async () => {
  // How often each offer was bought no other server tells.
  meansOwnServer();
  play = await startPlay();
  // Only the question which screens are asked for matters here, so `getScreen` is a spy and no
  // real window opens.
  Object.assign(Common.moduleMgr, { pagesFor: () => [], isKnown: () => true, getScreen: screens });
  // Records the payment and lets nothing follow, so any money that arrives comes from `pay`.
  Game.buyDirect = (...payment) => void payments.push(payment);
});
afterAll(() => play.stop());

/**
 * Offers are made from the purchase state at the moment of the call, so they must be fetched again
 * after each purchase.
 */
const helps = (): readonly MoneyOffer[] => (rechargeHub.pages[0].data as OfferPage).offers();
const jades = (): number => Logics.itemLogic.itemPack.countOf(JADE);
const knb = (): number => Game.player.baseemoney;
const pay = (money: number, product: number): void => play.host.world.pay('Mai', money, product);

test('the story tells of the gift for the first recharge, until the player has recharged', async () => {
  play.open(shouchonggiftact);
  await play.until(() => shouchonggiftact.module.offered);
  const remind = (): number => {
    Common.evtMgr.dispatch(ModuleEvent.showShouChongTipView, 1);
    // Counts all requests since the start. The second reminder therefore still gives 1: it added
    // none.
    return screens.mock.calls.filter(([, name]) => name === 'ShouChongTipView').length;
  };
  expect(remind()).toBe(1);
  pay(100, 0);
  await play.until(() => !shouchonggiftact.module.offered);
  expect(remind()).toBe(1);
});

test('what is sold once is gone for good once it was bought, what is sold each day for that day', () => {
  const bought = vi.spyOn(Logics.rechargeLogic, 'bought').mockReturnValue({ today: 0, ever: 1 } as never);
  const sold = { price: 1, product: 9, award: 0 };
  // Three offers in turn: sold once for good, once a day, and without limit.
  const isGone = (): unknown[] => [{ once: true }, { daily: 1 }, {}].map((more) => moneyOffer({ ...sold, ...more }).isGone);
  const yesterday = isGone();
  bought.mockReturnValue({ today: 1, ever: 1 } as never);
  // With one purchase on an earlier day only the first is gone. With one today the daily one is
  // gone too, and the unlimited one never.
  expect([yesterday, isGone()]).toEqual([[true, false, false], [true, true, false]]);
  bought.mockRestore();
});

test('the platform takes the money, and the offer follows what the server says', async () => {
  payments = [];
  const before = knb();
  claim(helps()[0]);
  // The claim has asked for product 711 at price 1, but the player's money has not moved yet.
  expect([payments, knb()]).toEqual([[[711, '1K Xu', 1]], before]);
  pay(1, 711);
  // A price of 1 brings 100, and the first purchase 20 on top.
  await play.until(() => knb() === before + 100 + 20);
  await play.until(() => Logics.rechargeLogic.bought(711)?.today === 1);
  expect(helps()[0].limit).toBe('Hạn mua hôm nay: 1/3 lần');
  // The first purchase alone brings more.
  pay(1, 711);
  // 220 is 120 from the first purchase and 100 from the second, so the bonus was not paid twice.
  await play.until(() => knb() === before + 220);
});

test('an offer whose row tells 0 for its limit is never sold out', () => {
  // Product 711 was bought in an earlier test, so a limit of 1 is used up; without that purchase
  // the last value would be false.
  expect([undefined, 0, 1].map((daily) => moneyOffer({ price: 1, product: 711, daily }).isGone)).toEqual([false, false, true]);
});

test('a server that does not tell what was bought decides itself what can be had, and the first bonus is promised until it was seen to be paid for', () => {
  const told = vi.spyOn(Logics.rechargeLogic, 'bought').mockReturnValue(undefined);
  // The offers are built while `bought` tells nothing, and they keep that state after the mock is
  // gone.
  const [first, second] = helps();
  told.mockRestore();
  // Undefined means not known, unlike false. The first offer promises no bonus any more, since its
  // purchase was seen earlier.
  expect([first.isGone, first.limit, first.bonus, second.refusal]).toEqual([undefined, '', '', undefined]);
  expect(second.bonus).toMatch('Lần đầu, sau gói trước: +');
});

test('what is sold once a day promises its bonus anew each day, all else the first time alone', () => {
  // Bought four times before but not today: the offer with a limit of one a day promises its bonus
  // again, the one with three does not.
  const told = vi.spyOn(Logics.rechargeLogic, 'bought').mockReturnValue({ today: 0, ever: 4 } as never);
  const promised = [1, 3].map((daily) => moneyOffer({ price: 1, product: 711, award: 20, daily }).bonus !== '');
  told.mockRestore();
  expect(promised).toEqual([true, false]);
});

test('tiers are bought in order', () => {
  payments = [];
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
  // The fourth help needs the third, which was not bought, so a tip appears and the platform is
  // not asked.
  claim(helps()[3]);
  expect([payments, told.mock.lastCall]).toEqual([[], ['Vui lòng mua theo thứ tự']]);
});

test('jade is bought for money alone, brings a gift once, and then pays for other things', async () => {
  payments = [];
  // A new view for each look, so that the items follow the latest purchase.
  const tier = (): MoneyOffer => new PreRechargeView().data.offers()[0];
  expect(tier().items).toBe('960000403*10,980000715*10');
  // Each payment adds ten jades. The first also brings the gift, which is gone from the items in
  // both rounds afterwards.
  for (const held of [10, 20]) {
    // No second press on the first purchase: some time has passed.
    Object.assign(Logics.daBaoBiLogic, { lastPurchaseMs: -Infinity });
    claim(tier());
    pay(10, 701);
    await play.until(() => jades() === held && Logics.daBaoBiLogic.hasBoughtJade(1));
    expect(tier().items).toBe('960000403*10');
  }
  expect(payments.map(([product]) => product)).toEqual([701, 701]);
  const before = knb();
  Game.commander.msgAction.toDaBaoBi(1, 1000, 300);
  await play.until(() => knb() === before + 1000);
  // Of the 20 jades held, ten have paid for the 1000 that arrived.
  expect(jades()).toBe(10);
});

test('the doubled recharge doubles once', async () => {
  const page = doubleHub.pages[0].data as OfferPage;
  play.cheat('event 677 10');
  const before = knb();
  pay(2, 722);
  await play.until(() => page.offers()[1].isGone);
  // At 100 for each 1, a payment of 2 would bring 200; doubled it is 400.
  expect([knb() - before, page.offers().length]).toEqual([400, 9]);
});

test('what waits on a page of the window lights the way to it on the main screen', async () => {
  const heard: boolean[] = [];
  Common.evtMgr.listen(ModuleEvent.onRechargeDirectBubbleChange, heard, (waits) => void heard.push(waits));
  // The module is opened after the listener was added, so none of its reports is missed.
  play.open(rechargedirect);
  for (const waits of [true, false]) {
    Logics.dotLogic.mark(GameFunNumber.DAYDAYBUY, waits);
    // Looks at the last report alone, since how many come before it does not matter.
    await play.until(() => heard.at(-1) === waits);
  }
});

test('the gift of the first recharge calls for the player until he has taken all of it', async () => {
  const offers = () => Logics.funnyActLogic.running(GameFunNumber.SHOUCHONGFULI);
  const gifts = () => offers().flatMap((record) => record.rewards());
  await play.until(() => gifts().length);
  // Checked before paying, so that the true at the end is known to come from the claims.
  expect(offers().every((record) => record.checkAll())).toBe(false);
  pay(100_000, 0);
  for (const gift of gifts()) {
    // Each gift is waited for twice, until it can be taken and until it was taken, so that no
    // claim overtakes the answer to the one before.
    await play.until(() => gift.checkCanGain());
    claim(gift.line().parts[0]);
    await play.until(() => gift.checkHasGain());
  }
  expect(offers().every((record) => record.checkAll())).toBe(true);
});
