/*
 * Checks how costs are read from table rows, held against what the player owns, and told when he
 * falls short, and what the mall's goods say when no more can be bought. Before each test
 * `testGame` sets the game up; a test then fills the purses on `Game.player` and puts items into
 * stores with `carry`, so amounts expected further down follow from what was put in just above.
 * Where telling matters, replaced methods or recorded events show what the player would get to
 * see.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { asked, heard, testGame, wear } from '#game/data/testGame';
import { PackStringTable } from '#game/items/PackStringTable';
import { priceOf, type Recipe } from '#game/items/recipes';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { can, type Cost, costs, shortOf, timesPayable, WORN } from './costs';
import { type Goods, type GoodsRow, UnrushInfo } from './UnrushInfo';

/**
 * KNB and SILVER are the ids that `purses` looks up as `baseemoney` and `emoney2`; STONE and ORE
 * are no money, so they are counted in stores.
 */
const [STONE, ORE, KNB, SILVER] = [980000001, 980000002, 5, 4];
/**
 * Runs on through all tests, so two stacks of one type still differ in id.
 */
let lastId = 0;

/** Puts items into a store, as the server's record does. */
function carry(typeId: number, amount: number, position: number = ItemPosition.ITEMPOSITION_NORMALPACK): void {
  const item = Object.assign(Item.fromTypeId(typeId), { id: ++lastId, amount, position });
  const { itemPack, lineStorages } = Logics.itemLogic;
  // Where no line storage has the position, the item goes into the pack.
  (lineStorages.find((storage) => storage.position === position)?.items ?? itemPack).put(item);
}

beforeEach(() => {
  testGame({ itemtype: { 136505001: { id: 136505001, name: 'x', equipposition: 365 } } });
});

// The first column family found in a row wins: "an item alone" is read by `needitem`, so `item`
// and `num` are ignored, and with no amount column of its own it costs 1. In "the second pair
// alone" the zeros count as empty, and `needitem2` is found only by the second search in `costs`.
test.each<[string, object, [item: number, num: number][]]>([
  ['a pair without number', { needitem: STONE, neednum: 3 }, [[STONE, 3]]],
  [
    'numbered pairs, the empty one among them passed over',
    { needitem1: STONE, needcount1: 3, needitem2: 0, needcount2: 0, needitem3: ORE, needcount3: 1 },
    [
      [STONE, 3],
      [ORE, 1],
    ],
  ],
  ['the first pair without its number', { needitem: STONE, needitemnum: 3, needitem2: ORE, needitemnum2: 1 }, [[STONE, 3], [ORE, 1]]],
  ['the second pair alone', { needitem1: 0, neednum1: 0, needitem2: ORE, neednum2: 2 }, [[ORE, 2]]],
  ['item types', { needitemtype1: STONE, needitemnum1: 2, needitemtype2: SILVER, needitemnum2: 9 }, [[STONE, 2], [SILVER, 9]]],
  ['plain items, as texts', { item1: String(STONE), num1: '4', item2: '', num2: '' }, [[STONE, 4]]],
  ['an item alone', { needitem: STONE, item: ORE, num: 7 }, [[STONE, 1]]],
  ['a text', { needitem: `${STONE}*2,${ORE}*5` }, [[STONE, 2], [ORE, 5]]],
  ['a step that is free', { id: 7, needitem: 0, neednum: 0 }, []],
])('costs of a row: %s', (_name, row, expected) => {
  expect(costs(row).map(({ item, num }) => [item, num])).toEqual(expected);
});

test('what is made in the window for it ends with its first empty pair, what a line of gear makes does not', () => {
  const row = { id: 1, needitem1: STONE, needcount1: 3, needitem2: 0, needitem3: ORE, needcount3: 1 };
  // The rows differ in `group` alone, so it decides whether ORE behind the empty second pair is
  // still paid.
  expect([1, 351].map((group) => priceOf({ ...row, group } as Recipe).map(({ item }) => item))).toEqual([[STONE], [STONE, ORE]]);
});

test('columns that only one table has are named', () => {
  // Without the two names the `item` column would be found, and the answer would be one ORE.
  expect(costs({ item: ORE, num: 1, needotheritem: STONE, needotheritemnum: 4 }, 'needotheritem', 'needotheritemnum')).toEqual([{ item: STONE, num: 4 }]);
});

describe('what is missing', () => {
  // Held are 5 STONE in two stacks, 6 ORE in a store of their own, 100 KNB, 40 silver and one worn
  // piece. STONE named twice needs 3 + 3 = 6, more than 5, so it is short although each cost alone
  // could be paid.
  test.each<[string, Cost[], number | undefined, number]>([
    ['enough', [{ item: STONE, num: 2 }, { item: KNB, num: 50 }], undefined, 2],
    ['the second of two', [{ item: STONE, num: 2 }, { item: KNB, num: 101 }], KNB, 0],
    ['an item named twice is paid twice', [{ item: STONE, num: 3 }, { item: STONE, num: 3 }], STONE, 0],
    ['a store of its own', [{ item: ORE, num: 5, stores: [ItemPosition.ITEMPOSITION_BAWANGPACK] }], undefined, 1],
    ['which the pack does not help', [{ item: STONE, num: 1, stores: [ItemPosition.ITEMPOSITION_BAWANGPACK] }], STONE, 0],
    ['worn pieces count where they are told to', [{ item: 136505001, num: 1, stores: [ItemPosition.ITEMPOSITION_NORMALPACK, WORN] }], undefined, 1],
    ['an item that only names the silver', [{ item: ORE, num: 30, purse: SILVER }], undefined, 1],
  ])('%s', (_name, all, short, times) => {
    Object.assign(Game.player, { baseemoney: 100, emoney2: 40 });
    carry(STONE, 3);
    carry(STONE, 2);
    carry(ORE, 6, ItemPosition.ITEMPOSITION_BAWANGPACK);
    wear(136505001);
    expect([shortOf(all)?.item, timesPayable(all)]).toEqual([short, times]);
  });

  test('is told with all that so many of it take', () => {
    Object.assign(Game.player, { baseemoney: 250 });
    // Twice needs 200 of the 250 held; three times needs 300, and the cost comes back with that
    // total, not with the price of one.
    expect([shortOf([{ item: KNB, num: 100 }], 2), shortOf([{ item: KNB, num: 100 }], 3)]).toEqual([undefined, { item: KNB, num: 300 }]);
  });

  test('is told at a press alone: a line, the way to more KNB, or where to get the item', () => {
    const told: unknown[] = [];
    Logics.messageLogic.showSystemTips = (text: string) => void told.push(text);
    Logics.consumerGuideLogic.openItemResourceGuide = (typeId) => void told.push(typeId);
    const reasons = ['Max Sao', { item: STONE, num: 1 }, { item: KNB, num: 1 }, undefined];
    expect(reasons.map((reason) => can(reason))).toEqual([false, false, false, true]);
    expect(told).toEqual([]);
    expect(reasons.map((reason) => can(reason, 'tell'))).toEqual([false, false, false, true]);
    // Only the line and the item guide are replaced above; the way to more KNB is seen by the last
    // request in `asked`, which carries the missing amount.
    expect([told, asked.at(-1)]).toEqual([['Max Sao', STONE], ['openByName', 'common', 'ShortOfEMoneyDialog', 1]]);
  });
});

// At a price of 10, 30 KNB pay for 3, so a count of 2 is stopped by the cells and 3 by the money.
// With 999 KNB 99 could be paid, and the limit of 3 speaks instead. Money is asked before the
// limit.
test.each([
  { name: 'his money ends', money: 30, limitbuy: 9, says: ['cells', 'money'] },
  { name: 'as many as may be bought are', money: 999, limitbuy: 3, says: ['cells', 'limit'] },
])('who buys cells reads why he can choose no more when $name', ({ money, limitbuy, says }) => {
  Game.player.baseemoney = money;
  // The id matters: for other goods `noMore` gives no words.
  const cells = UnrushInfo.fromObject({ id: 19_600_002_990, type: 1, itemtype: 980_000_299, costtype: 1, realprice: 10, limitbuy } as GoodsRow);
  const { NO_MORE_CELLS } = PackStringTable;
  expect([cells.noMore(2), cells.noMore(3)]).toEqual(says.map((why) => NO_MORE_CELLS[why as keyof typeof NO_MORE_CELLS]));
});

test('who cannot pay is told so at once, but not of what is sold out', () => {
  const goods: Goods = { itemTypeId: STONE, num: 1, price: [{ item: KNB, num: 9 }], asksMoneyFirst: true, send() {} };
  const opened = heard(ModuleEvent.openshopbuy);
  // Each entry is the count of windows opened so far: none while one is left, then one when
  // nothing is.
  const windows = [1, 0].map((left) => {
    Logics.shopLogic.open({ ...goods, left });
    return opened.length;
  });
  expect(windows).toEqual([0, 1]);
});
