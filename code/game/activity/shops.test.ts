/*
 * Checks event shops, exchanges, gifts and packs by what their rows report. A test builds an
 * activity from partial rows with `record`, feeds it a server answer as text with `answer`, and
 * compares counts, prices, refusals or goods. What the player owns comes from `held` and his KNB
 * from the player object; cards, days and stars are spied on or assigned in `Logics`. These are
 * shared, so the setup before each test has to come first, and a test changes them before it asks
 * the rows again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { nothingNew } from '#game/items/needs';
import { Logics } from '#game/Logics';
import { titleFragments } from '#game/looks/fragments';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldText } from '#game/shop/costs';
import type { Shop } from '#game/ui/shop/GoodsView';
import { VIEWTYPE } from './activityKinds';
import type { ActivityRow } from './activityTables';
import { claim, priceNow } from './claim';
import { CommonActivityMainData } from './CommonActivityMainData';
import './contents';
import { HourContent } from './hours';
import { buyersByNow, exchangeOf, OfferContent } from './offers';
import { RechargeContent } from './recharges';
import { forKnbByCard } from './sales';
import { ShopContent } from './shops';
import { WheelContent } from './wheels';

const HOUR_MS = 3_600_000;
const STONE = 960_000_010;
/**
 * Amounts by item type. The mocked `countIn` reads them at each call, so a test changes the
 * player's stock by writing here, even after its record is built.
 */
const held: Record<number, number> = {};

beforeEach(() => {
  testGame({ sevendaylateron: {}, itemtype: {}, virtualitem: {}, optionalgifttable: {} });
  // The object is a constant that the tests share, so it is emptied in place; otherwise the stock
  // of one test would pay in the next.
  for (const id of Object.keys(held)) delete held[Number(id)];
  vi.spyOn(Logics.itemLogic, 'countIn').mockImplementation((_store, type) => held[type] ?? 0);
  Game.player.baseemoney = 1000;
});

/** A record with these rows; what it is asked for goes nowhere. */
function record(contenttype: number, rows: readonly Partial<ActivityRow>[], id = 600, fun: number = GameFunNumber.WGCY): CommonActivityMainData {
  const made = new CommonActivityMainData(id);
  // The first entry carries the content type and gets the id that ends in 00; the rows follow from
  // 1, so activity 600 has its first row at 60001. A row can override the `num` of 1, but not its
  // id or `fun`.
  for (const [i, row] of [{ contenttype }, ...rows].entries()) made.fromConfig({ num: 1, ...row, id: 100 * id + i, fun } as ActivityRow);
  return made;
}
const answer = (to: CommonActivityMainData, text: string): void => to.onServerInfo(text.split('|'));
const taken = (of: CommonActivityMainData): number[] => of.rewards().map(({ hasNum }) => hasNum);

test('of exchanges with limits the answer tells only these, and rebirths that are not named allow three times as much', () => {
  // Only rows 2 and 4 have a limit, so an answer that starts with 1 carries two pairs for four
  // rows. The `giftcondition` names rebirths 3 and 4, at which the limit counts once.
  const union = record(ShopContent.union, [0, 5, 0, 2].map((limitvalue) => ({ limitvalue, rank: 1, giftcondition: '3|4', items1: `${STONE}*1` })));
  held[STONE] = 1;
  // The 4, third from the end, is the rebirth. It is named, so row 4 may be had 2 times and its 2
  // exhaust it.
  answer(union, '1|0-2|0-2|4|0|0');
  expect([taken(union), union.rowAt(4)!.checkHasGain()]).toEqual([[0, 2, 0, 2], true]);
  // Rebirth 5 is not named: the limit of row 4 becomes 2 * 3 = 6, and 6 - 2 leaves 4.
  answer(union, '1|0-2|0-2|5|0|0');
  expect([union.rowAt(4)!.checkHasGain(), union.rowAt(4)!.offer().left]).toEqual([false, 4]);
  // An answer that starts with 2 tells of one row only: row 4 now stands at 6 of 6, and the others
  // keep their counts. Row 1 has no limit, hence nothing to tell as left.
  answer(union, '2|4|6');
  expect([taken(union), union.rowAt(4)!.checkHasGain(), union.rowAt(1)!.offer().left]).toEqual([[0, 2, 0, 6], true, undefined]);
});

test('what the tokens of an event pay is a gift; what costs KNB waits without being one', () => {
  held[STONE] = 1;
  // The first is paid with the one stone that is held, the second with 300 of the player's 1000
  // KNB. Both can be paid, so only the kind of price can make the difference.
  const sold = [record(ShopContent.union, [{ items1: `${STONE}*1` }]), record(ShopContent.realm, [{ condition: '300' }])];
  for (const one of sold) one.checkRewardCanGain();
  expect(sold.map(({ canGainCount, hasGift }) => [canGainCount, hasGift])).toEqual([[1, true], [1, false]]);
});

test('a spin that only real money buys waits without being a gift; the free one before it is one', () => {
  // The rows are the same; only the activity's id differs, so it alone decides whether a free spin
  // comes first.
  const wheels = [673, 264].map((id) => record(WheelContent.paid, [{ condition: '2', condition1: '5', desc: '2K Xu quay' }], id));
  for (const wheel of wheels) wheel.checkRewardCanGain();
  expect(wheels.map(({ canGainCount, hasGift }) => [canGainCount, hasGift])).toEqual([[1, false], [1, true]]);
});

test('what has no cheaper price for card holders costs them what it costs all', () => {
  // Here `condition` is the full price and `condition2` the card's; without the second the first
  // stands in.
  expect([{ condition: '300' }, { condition: '300', condition2: '200' }].map((row) => forKnbByCard({ id: 1, ...row }).price.map(({ num }) => num))).toEqual([
    [300],
    [200],
  ]);
});

test('of gifts for days in a row those are gone that were taken, by amount and day', () => {
  const inARow = record(RechargeContent.inARow, [{}, {}, {}].map(() => ({ items: '7*1', items1: '7*1', items2: '7*1' })));
  // Each mask belongs to one of the three gifts of a row, and its bits to the rows. 0b110 takes
  // the first gift of rows 2 and 3, 0b1 the third gift of row 1.
  Object.assign(inARow, { taken1: 0b110, taken3: 0b1 });
  expect(inARow.rewards().map((row) => row.parts().map(({ isGone }) => Number(isGone)))).toEqual([[0, 0, 1], [1, 0, 0], [1, 0, 0]]);
});

test('packs that were bought open gifts, of which the next activity tells', () => {
  // Rows 1 to 5 are the packs; rows 6 to 8 are the gifts, with the conditions 1, 2 and 3.
  const packs = record(
    OfferContent.packs,
    Array.from({ length: 8 }, (_, i) => ({ condition: String(i < 5 ? 20 : i - 4), condition1: '7', items: `${STONE}*1` })),
  );
  answer(packs, '1|1 0 2 0 0');
  // Only 601 follows 600. Its 5 is 0b101, which takes the first and third gift, rows 6 and 8, and
  // leaves row 7 open. The 7 of 602 would have taken all three if it were heard.
  for (const text of ['3188|602|3|7', '3188|601|3|5']) Common.evtMgr.dispatch(ModuleEvent.actinfostring, text);
  expect([taken(packs), packs.rewards().map((row) => row.checkCanGain())]).toEqual([
    [1, 0, 2, 0, 0, 1, 0, 1],
    [false, false, false, false, false, false, true, false],
  ]);
});

test('gifts for KNB cost the same for the dot and for the buyer: less with the card, and without any gate', () => {
  // 90 covers the lower price as well as the higher, so the middle row is not held back by a lack
  // of KNB but by its gate.
  Game.player.baseemoney = 90;
  const price = { condition: '50', condition2: '80' };
  const gifts = record(RechargeContent.dated, [price, { ...price, giftcondition: '1' }, price], 326);
  const seen = (): boolean[] => gifts.rewards().map((row) => row.checkCanGain());
  expect(seen()).toEqual([true, false, true]);
  vi.spyOn(Logics.vipCardLogic, 'hasCard').mockReturnValue(true);
  // The `0 1` counts the middle row as bought once, which is its limit. With the card its gate is
  // met, so it now stays closed for this other reason.
  answer(gifts, '0|0|0 1|260301|260307');
  expect(seen()).toEqual([true, false, true]);
});

test('one pack for money leads to the next; gifts for KNB are all on sale at once', () => {
  // Activity 328 hides the second row while the first is not bought; 326 shows both. Nothing else
  // differs between the two calls.
  const seen = (activity: number): boolean[] => record(RechargeContent.dated, [{}, { viewType: 1 }], activity).rewards().map((row) => row.checkCanView());
  expect([seen(328), seen(326)]).toEqual([[true, false], [true, true]]);
});

test('an exchange adds up what it names twice, and goes by the kind of day', () => {
  // The bar parts the kinds of day. Within each, what the player gives stands before the equals
  // sign and what he gets after it; a missing amount means 1.
  const [row] = record(OfferContent.exchange, [{ num: 0, items: `${STONE}*3,${STONE}*3=5*10|${STONE}=5*1` }]).rewards();
  // Four stones cover either 3 alone but not both together, which take 6.
  held[STONE] = 4;
  expect([row.checkAcheive(), row.checkHasGain(), row.getItems()]).toEqual([false, false, [{ item: 5, num: 10 }]]);
  held[STONE] = 6;
  expect(row.checkCanGain()).toBe(true);
  // One stone is too few for the first list but enough for the second, which day type 1 picks: the
  // types count from 0.
  held[STONE] = 1;
  Logics.commonLogic.fsActivityDayType = 1;
  expect([row.checkCanGain(), row.getItems()]).toEqual([true, [{ item: 5, num: 1 }]]);
  // A day of which the row says nothing.
  Logics.commonLogic.fsActivityDayType = 2;
  expect([row.checkCanView(), row.checkCanGain()]).toEqual([false, false]);
});

test('a subsidy asks for further recharging each time, and comes back once for each purchase', () => {
  const subsidies = record(OfferContent.subsidy, [{ condition: '100', openvalue2: '100', num: 3, items: '5*150' }]);
  // Of the two parts the first is the purchase, the second what comes back. One waits if it is
  // neither gone nor refused.
  const waits = (): boolean[] => subsidies.rewards()[0].parts().map((part) => !part.isGone && part.refusal === undefined);
  expect(waits()).toEqual([false, false]);
  // This answer starts with 2, not 1, and changes nothing here: the 900 in it must not pass for a
  // recharge.
  answer(subsidies, '2|900|0|0|0|0|0|0');
  expect(waits()).toEqual([false, false]);
  // Recharged 250, bought 2, got back 1. The third purchase asks for 3 * 100, so 50 are missing,
  // while one of the two purchases can still come back.
  answer(subsidies, '1|250|2|1|0|0|0|0');
  expect([waits(), subsidies.rewards()[0].parts()[0].refusal]).toEqual([[false, true], 'Hôm nay cần nạp thêm 50K Xu']);
  // 300 is just enough for the third purchase, and with 2 of 2 returned nothing more comes back.
  answer(subsidies, '1|300|2|2|0|0|0|0');
  expect([waits(), subsidies.rewards()[0].line().note]).toEqual([[true, false], `Đã mua ${heldText(true, 2)}/3`]);
});

test('a goal of the day has three gifts, the last one for both halves', () => {
  const goals = record(OfferContent.goals, [
    { param1: '20' },
    { condition: '5', param1: '20' },
    ...Array.from({ length: 6 }, () => ({ condition: '9', param1: '9' })),
  ]);
  const open = (index: number): boolean[] => goals.rowAt(index)!.parts().map((part) => !part.isGone && part.refusal === undefined);
  // Row 1 has no condition and is open at once. The 4 falls short of the 5 in row 2, and the later
  // 9 meets the condition of row 8; no second half is met yet, so the third gifts stay closed too.
  answer(goals, '4|0|0|9|0|0|0|0|0|0|0');
  expect([open(1), open(2), open(8)]).toEqual([[true, false, false], [false, false, false], [true, false, false]]);
  // The 5 and the 20 fulfil both halves of rows 1 and 2, the two nines those of row 8. The 3 is
  // 0b11: the first gifts of rows 1 and 2 are taken, which does not close their other two.
  answer(goals, '5|20|0|9|9|3|0|0|0|0|0');
  expect([open(1), open(2), open(8)]).toEqual([[false, true, true], [false, true, true], [true, true, true]]);
});

test('what the server names is sold in the last two rows, whatever those say; until then they call for nobody', () => {
  const shop = record(ShopContent.treasures, [{ condition: '10', items: `${STONE}*1` }, { condition: '10' }]);
  // Its id leaves a gap after row 2, so the last two rows have to be found by position and not by
  // index. It names an item of its own, which must not be sold.
  shop.fromConfig({ id: 60_007, fun: shop.fun, condition: '10', num: 1, items: `${STONE}*1` } as ActivityRow);
  expect(shop.rewards().map((row) => row.checkCanGain())).toEqual([true, false, false]);
  // The two named items go to the last two rows in order, the first to the last but one. The stone
  // that the last row names gives way to the second item.
  answer(shop, `0|0 0|${STONE + 1}|${STONE + 2}`);
  expect(shop.rewards().map((row) => row.getItems()[0]?.item)).toEqual([STONE, STONE + 1, STONE + 2]);
});

test('an exchange needs room for what comes out alone, and changes with the day of its event', () => {
  const lists = [`${STONE}*1,${STONE + 1}*1=7*2`, `${STONE}*1=7*5`].join('|');
  const exchange = record(OfferContent.exchange, [{ items: lists }], 571, GameFunNumber.CQWXACTIVE);
  const [row] = exchange.rewards();
  // One stone pays the second list but not the first, which asks for another item as well.
  held[STONE] = 1;
  // The record has to be joined to the logic before the answer of another activity can move it to
  // another day.
  Logics.funnyActLogic.join(exchange);
  // Two items go in and one comes out, yet one free place is enough: only what comes out is
  // counted.
  expect([row.needpackagecount, row.getItems(), exchange.canGainCount]).toEqual([1, [{ item: 7, num: 2 }], 0]);
  Logics.funnyActLogic.onQueryInfo('0|646|1|2');
  // The count has followed the change of day without a call to `checkRewardCanGain` here.
  expect([row.getItems(), exchange.canGainCount]).toEqual([[{ item: 7, num: 5 }], 1]);
});

test('an exchange with one list holds on each day of an event', () => {
  // The second argument counts lists from 0. A lone list serves day 3 too, but where there are
  // two, 1 picks the second.
  expect([exchangeOf('5*1=7*2', 3), exchangeOf('5*1=7*2|5*1=7*9', 1)].map(({ gives }) => gives)).toEqual([[{ item: 7, num: 2 }], [{ item: 7, num: 9 }]]);
});

test('a group grows by the hour, at its own pace each', () => {
  // The second argument is the time gone by in milliseconds. After six hours row 1 has 24 buyers,
  // four for each hour, and row 2 has half of that.
  expect([1, 2, 6, 7].map((row) => buyersByNow(row, 6 * HOUR_MS))).toEqual([24, 12, 0, 0]);
  // Row 6 is late, not empty: nobody after 6 hours, two after 16.
  expect(buyersByNow(6, 16 * HOUR_MS)).toBe(2);
});

test('a box holds one of two lists by level, and when it is open the one that it opened with', () => {
  // The hyphen parts the two lists of `items`; the amounts 1 and 2 tell which one was picked.
  const boxes = record(OfferContent.boxes, [{ items: `${STONE}*1-${STONE}*2`, items1: `${STONE}*3` }], 173);
  const inside = (): number => boxes.rewards()[0].getItems()[0].num;
  Game.player.level = 1600;
  expect(inside()).toBe(1);
  // 1600 is the last level of the first list.
  Game.player.level = 1601;
  expect(inside()).toBe(2);
  // The level is still 1601, which would give the second list. That the first one shows means the
  // answer decides once the box is open: 15 stands for the first list, 16 for the second.
  answer(boxes, '15|0');
  expect([inside(), boxes.rewards()[0].checkHasGain()]).toEqual([1, true]);
  answer(boxes, '16|0');
  expect(inside()).toBe(2);
});

test('the card\'s price goes by its gate; a gate that nobody can meet leaves the full one', () => {
  const goods = record(
    ShopContent.realm,
    [{}, { giftcondition: '1' }, { giftcondition: '2' }, { giftcondition: '5', giftcondition2: '10' }].map((row) => ({
      condition: '80',
      condition2: '50',
      ...row,
    })),
  );
  // Offers are made anew at each call, so the same goods show another price after the card or the
  // recharge has changed.
  const costs = (of = goods): unknown[] => of.rewards().map((row) => priceNow(row.offer())?.[0].num);
  // Without a gate the card's 50 holds for everybody; a gate that is not met leaves 80. The full
  // price stays readable beside the lower one.
  expect([costs(), goods.rewards()[0].offer().origPrice]).toEqual([[50, 80, 80, 80], 80]);
  // Gifts tell the two prices the other way round.
  expect(
    costs(
      record(
        RechargeContent.dated,
        [{}, { giftcondition: '1' }, { giftcondition: '2' }].map((row) => ({ condition: '50', condition2: '80', ...row })),
        326,
      ),
    ),
  ).toEqual([50, 80, 80]);
  vi.spyOn(Logics.vipCardLogic, 'hasCard').mockReturnValue(true);
  // This meets the fourth row, whose gate asks for 10; the card meets the second. The third row
  // stays at 80 with both.
  Logics.rechargeLogic.dailyRecharge2 = 1000;
  expect(costs()).toEqual([50, 50, 80, 50]);
});

test('a pack for money whose row names no limit can be had once', () => {
  // The `num` of 0 replaces the 1 that `record` would give, so the single purchase has to come
  // from the content itself.
  const packs = record(RechargeContent.assist, [{ num: 0, openvalue2: '6', condition1: '7' }, { num: 0 }]);
  answer(packs, '0 1');
  expect(packs.rewards().map((row) => row.checkHasGain())).toEqual([false, true]);
});

test('treasures are bought as gifts are, so many at once', () => {
  // The two empty rows are needed: the last two sell what the server names, so only with them does
  // the first one sell its own stone.
  const [row] = record(ShopContent.treasures, [{ condition: '80', condition1: '50', items: `${STONE}*1`, num: 5 }, {}, {}]).rewards();
  claim(row.offer(), 3, () => {});
  // Activity 600, place 1 and, at the end, the amount of 3 go out in one request. The other name
  // is in the filter to show that this purchase does not go that way.
  expect(asked.filter(([name]) => name === 'toGain' || name === 'hxkh_traceShopBuy')).toEqual([['toGain', 0, 600, 1, 2, 3]]);
});

test('goods for materials stand in their order, and follow the player\'s suit', () => {
  Object.assign(Game.jsons.itemtype, { [STONE]: { id: STONE, name: 'Stone' }, [STONE + 1]: { id: STONE + 1, name: 'Gem' } });
  const shop = record(ShopContent.tokens, [
    { items: `${STONE}*5|${STONE + 1}`, tag: 1, sort: 3 },
    { items: `${STONE}*1`, sort: 1 },
    { items: `${STONE}*2`, sort: 2 },
  ]);
  const sold = (): unknown[] => (shop.page.data as Shop).goods().map(({ itemTypeId, num }) => [itemTypeId - STONE, num]);
  // The rows are listed by `sort`, not by their order in the table: the row with 5 stones comes
  // first there and last here.
  expect(sold()).toEqual([[0, 1], [0, 2], [0, 5]]);
  // Tag 1 makes the row follow this suit: 2 picks what stands after the bar, one gem as no amount
  // is given. Its place in the order stays.
  Logics.commonLogic.actKrSuit = 2;
  expect(sold()[2]).toEqual([1, 1]);
});

test('of what is sold so many times the player reads whether that is by day or for the whole event', () => {
  // 1 limits by day, 2 for the whole event; the empty one must get words that claim neither.
  const rows = ['1', '2', ''].map((limittype) => ({ limittype, num: 5, condition: '10', condition1: '10', items: `${STONE}*1` }));
  const gifts = record(2, rows);
  answer(gifts, '0|2 2 2');
  expect(gifts.rewards().map((row) => row.line().note)).toEqual(
    ['Hôm nay đã mua', 'Cả sự kiện đã mua', 'Đã mua'].map((words) => `${words} ${heldText(true, 2)}/5`),
  );
  Game.jsons.itemtype = { [STONE]: { id: STONE, name: 'Đá' } };
  const shop = record(ShopContent.realm, rows);
  // Bought 2 of 5, so 3 are left in each row, whichever period the limit is for.
  answer(shop, '0|2 2 2');
  expect((shop.page.data as Shop).goods().map(({ limit, left }) => [limit, left])).toEqual([
    ['Hạn Mua Ngày: %1', 3],
    ['Hạn mua sự kiện: %1', 3],
    [undefined, 3],
  ]);
});

test('of fragments the player reads how many his look still lacks, and at its last star that this is reached', () => {
  // The way from the item to its look leads over these tables: item 500 to 70, 70 to look 7. The
  // costs of its stars stand at 7 * 100 + star.
  Object.assign(Game.jsons, {
    skinevents: { 1: { id: 1, item1: 500 } },
    itemtype: { 500: { id: 500, rid3d: 70 }, [STONE]: { id: STONE, name: 'Mảnh' } },
    virtualitem: { 70: { id: 70, rid: 7 } },
    skinunreal: { 7: { id: 7, maxstar: 1 } }, skinunrealstar: { 700: { id: 700, item1: STONE, num1: 10 }, 701: { id: 701, item1: STONE, num1: 20 } },
  });
  const traces = record(ShopContent.traces, [{ condition: '10' }]);
  // The first field is the turn whose looks are sold. The player does not have the look yet, so he
  // lacks 10 + 20 = 30.
  answer(traces, '1|0|0');
  const goods = () => (traces.page.data as Shop).goods()[0];
  expect([goods().left, goods().limit]).toEqual([30, 'Đầy Sao còn thiếu %1 Mảnh']);
  // A single field stands for no turn at all, so the goods of the earlier answer must go.
  answer(traces, '0');
  expect(goods()).toBeUndefined();
  answer(traces, '1|0|0');
  // Star 1 is the `maxstar` of this look, so nothing is lacking any more.
  Logics.commonLogic.waiGuanHxInfo = { 7: { star: 1 } } as never;
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  // With 0 left the claim ends in the tip instead of a purchase.
  claim(goods());
  expect([goods().left, tips.mock.calls]).toEqual([0, [['Max Sao']]]);
});

test.each([[undefined, true], [0, false]])('a look without stars is sold to who does not have it: at star %s', (star, isSold) => {
  Object.assign(Game.jsons, {
    itemtype: { 500: { id: 500, rid3d: 70 } },
    virtualitem: { 70: { id: 70, rid: 7 } },
    skinunreal: { 7: { id: 7 } },
    skinunrealstar: { 700: { id: 700, item1: 500, num1: 1 } },
  });
  // Star 0 means that he has the look, no entry that he does not. The presence of the entry has to
  // be tested, since 0 is falsy too.
  Logics.commonLogic.waiGuanHxInfo = (star === undefined ? {} : { 7: { star } }) as never;
  // Five stones cover the price of 5, so a refusal can only come from the look.
  held[STONE] = 5;
  expect(record(HourContent.shop, [{ items: '500*1', items1: String(STONE), condition: '5' }]).rewards()[0].checkCanGain()).toBe(isSold);
});

test('a title with all ten stars lacks nothing for the next one\'s', () => {
  // Costs stand at 10 * title + star: 10 to 19 belong to title 1, 20 to 24 to title 2. The rows
  // run on without a gap, so a sum that does not stop at 19 would count 15.
  Game.jsons.titleupstar = Object.fromEntries(Array.from({ length: 15 }, (_, i) => [10 + i, { id: 10 + i, needitem: STONE, neednum: 1 }]));
  expect(titleFragments(1).lacks).toBe(10);
  // Title 1 at star 9 has used its last row, 19, and must not go on to 20. Title 2 at star 3 still
  // has 24 ahead.
  Logics.commonLogic.tittleMap = { 1: { star: 9 }, 2: { star: 3 } };
  expect([titleFragments(1).lacks, Logics.commonLogic.isTitleMaxStar(1), Logics.commonLogic.isTitleMaxStar(2)]).toEqual([0, true, false]);
});

test('who exchanges is asked with all that he gives', () => {
  Object.assign(Game.jsons, { itemtype: { [STONE]: { id: STONE, name: 'Đá' } }, virtualitem: { 5: { id: 5, name: 'KNB' } } });
  // The player gets `items` and gives both `items1` and `items2`. Their names come from two
  // tables, the stone's from `itemtype` and that of 5 from `virtualitem`.
  const [row] = record(ShopContent.carnival, [{ items: `${STONE}*1`, items1: `${STONE}*3`, items2: '5*10' }]).rewards();
  expect(row.offer().question).toBe('Bạn có chắc muốn tốn Đá*3 và KNB*10 để đổi không?');
});

test('what the carnival exchanges never runs out, other events keep to their limits', () => {
  const isGone = (activity: number): boolean => {
    const shop = record(ShopContent.carnival, [{ num: 1, items: `${STONE}*1`, items1: `${STONE}*3` }], activity);
    // One exchange against a `num` of 1: the limit is reached wherever it counts.
    answer(shop, '1|0');
    return shop.rewards()[0].checkHasGain();
  };
  expect([isGone(288), isGone(289)]).toEqual([false, true]);
});

test('what was exchanged as often as it can be is gone on both sides, and not before', () => {
  // More stones than two exchanges take, so a part can be gone only through the count.
  held[STONE] = 9;
  const exchange = record(OfferContent.exchange, [{ num: 2, items: `${STONE}*1=5*10` }]);
  const isGone = (times: number): unknown => {
    answer(exchange, `0|${times}`);
    return exchange.rewards()[0].parts().map((part) => part.isGone);
  };
  expect([isGone(1), isGone(2)]).toEqual([[false, false], [true, true]]);
});

test('a shop has the shelves that its rows name', () => {
  const shelvesOf = (ranks: readonly number[]): readonly string[] | undefined => {
    const shop = record(ShopContent.unlocked, ranks.map((rank) => ({ rank, items: `${STONE}*1`, items1: '5*1' })));
    return (shop.content.data!(shop) as Shop).shelves;
  };
  // Ranks 1 and 3 give three shelves: the one between them keeps its place though no row stands on
  // it. Rank 0 names no shelf.
  expect([shelvesOf([0, 0]), shelvesOf([1, 3])?.length]).toEqual([[], 3]);
});

test('of a treasure\'s fragments he lacks those of the stars that are still to come', () => {
  testGame({ magicweaponstar: Object.fromEntries([10, 20, 40].map((itemnum, i) => [1001 + i, { id: 1001 + i, itemnum, itemtype: 7 }])) });
  Logics.commonLogic.fabaoInfo = { 1: { star: 2 } } as never;
  // At star 2 the 10 and the 20 are already spent, so of the 70 in the table only the last 40 are
  // lacking.
  expect(Logics.commonLogic.getFabaoClipCount(1)).toBe(40);
});

test('of a beast that he cannot have yet the shop sells no shards; a pack that holds some is of use', () => {
  const shard = 980_002_101;
  testGame({ sevendaylateron: {}, itemtype: { [shard]: { id: shard, name: 'Mảnh' } }, virtualitem: {}, optionalgifttable: {}, rareanimalsskill: {} });
  Object.assign(Logics.commonLogic, { kerunInfo: {} });
  const shop = record(ShopContent.beasts, [{ viewType: VIEWTYPE.KERUNSUIPIAN, viewvalue: '1', condition: '10', condition2: '5' }]);
  // Set directly in place of a server answer; the row's `viewvalue` of 1 points to this field.
  Object.assign(shop, { itemtype1: shard });
  const sold = (): unknown[] => [shop.rowAt(1)!.offer().left, nothingNew([{ item: shard, num: 5 }])];
  // Without an entry for the beast the need is unknown, which the shop takes as 0 left. For a pack
  // the same unknown is no objection.
  expect(sold()).toEqual([0, undefined]);
  // Now the beast can be had but is not awake: it needs 10 shards, and this need is the only limit
  // of the row.
  Object.assign(Logics.commonLogic, { kerunInfo: { 101: { id: 101, isActive: false, skilllev: 0, oConfig: { debris: shard, debrisnum: 10 } } } });
  expect(sold()).toEqual([10, undefined]);
});
