/*
 * Checks when red dots are counted, what they answer and whom they tell, by running Dots through
 * the shared DotLogic on a fake clock. The tests start their dots, change something that a check
 * reads and let at least 100 ms pass, since answers change only in a counting pass. Plain
 * variables such as isRipe and due are nothing the dots can follow, so after changing one a test
 * calls dataChanged or raises a new day before it moves the clock.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { CoreEName } from '#core/EName';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { heard, openFunctions, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { NotifyBubbleType } from '#game/mainscreen/NotifyBubbleType';
import { ModuleEvent } from '#game/ModuleEvent';
import { costs, shortOf } from '#game/shop/costs';
import { WorldEvent } from '#game/WorldEvent';
import { Dots } from './Dots';

vi.useFakeTimers({ now: Date.UTC(2026, 2, 1) });
afterAll(() => void vi.useRealTimers());

const [TREE, LOOKS, HALL] = [6001, 6002, 6003];
const told = CoreEName.getNext();
let lastId = 0;

function arrive(typeId: number, amount = 1): void {
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(typeId), { id: ++lastId, amount, position: 1 }));
}

beforeEach(() => {
  testGame();
  Game.player.level = 10;
  openFunctions([TREE, LOOKS, HALL]);
});

test('what a check reads it follows: a full bag costs one pass, and only those who want its items are asked', () => {
  let asked = 0;
  const row = { needitem1: 71, neednum1: 2, needitem2: 4, neednum2: 10 };
  const tree = new Dots(TREE, { star: () => (asked += 1) > 0 && !shortOf(costs(row)) }, told);
  // The counter stands left of the &&, so it goes up whenever the check is asked, even when the
  // costs are not met.
  tree.start();
  const [hints, events] = [heard(ModuleEvent.updateHintInfo), heard(told)];
  pass(100);
  // An answer not given yet counts as false, so a first pass that finds nothing changes nothing
  // and sends neither hint nor event.
  expect([asked, tree.any, hints, events]).toEqual([1, false, [], []]);
  for (let type = 100; type < 500; type++) arrive(type);
  pass(1000);
  expect(asked).toBe(1);
  arrive(71);
  arrive(71);
  // Half of the 100 ms is over: both arrivals wait for the same pass.
  pass(50);
  expect(asked).toBe(1);
  pass(100);
  // There is enough of the item now, so the silver is looked at too.
  Game.player.updateFromArray([{ key: 10, value: 50 }]);
  pass(100);
  // Three asks: at the start, after the two items of type 71, and after the silver. The second
  // still lacked silver, so hint and event come once, after the third.
  expect([asked, tree.has('star'), Logics.dotLogic.waits(TREE), hints, events]).toEqual([3, true, true, [[TREE, true]], [[]]]);
});

test('published values, new levels and openings count anew; a closed function has no dot', () => {
  openFunctions([LOOKS]);
  // At realm level 2 the bound is 200 and both ids are listed; at 1 it is 100, below 101, and the
  // empty list means no dot.
  const looks = new Dots(LOOKS, { wear: () => [101, 102].filter((id) => Logics.commonLogic.realmlevel * 100 >= id) });
  const tree = new Dots(7777, { always: () => true });
  for (const dots of [looks, tree]) dots.start();
  Logics.commonLogic.realmlevel = 2;
  pass(100);
  expect([looks.has('wear'), looks.has('wear', 102), looks.has('wear', 103), tree.any]).toEqual([true, true, false, false]);
  Logics.commonLogic.realmlevel = 1;
  openFunctions([7777]);
  Logics.dotLogic.execute(WorldEvent.midNight, []);
  pass(100);
  expect([looks.any, tree.any]).toEqual([false, true]);
  const hall = new Dots(HALL, { grown: () => Game.player.level > 10 });
  hall.start();
  pass(100);
  Game.player.level = 11;
  Common.evtMgr.dispatch(ModuleEvent.player_attribute_level_change, 10, 11);
  pass(100);
  expect(hall.any).toBe(true);
});

test('a new day may bring something of which nobody tells; when one of two places is done the dot goes on to the other', () => {
  let due: number[] = [];
  const tree = new Dots(TREE, { ripe: () => due });
  tree.start();
  pass(100);
  const seen = [[1], [2]].map((places) => {
    due = places;
    Logics.execute(WorldEvent.midNight);
    pass(100);
    return [1, 2].map((place) => tree.has('ripe', place));
  });
  // Both [1] and [2] light the dot, but answers are compared as text, so "1" against "2" is a
  // change.
  expect(seen).toEqual([[true, false], [false, true]]);
});

test('a hall shows its pages\' dots in the same pass; a check that fails costs no other its dot', () => {
  const failure = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const hall = new Dots(HALL, { pages: () => [TREE, LOOKS].filter((id) => Logics.dotLogic.waits(id)) });
  let isRipe = false;
  const tree = new Dots(TREE, { broken: () => { throw new Error('no row'); }, ripe: () => isRipe });
  hall.start();
  tree.start();
  pass(100);
  expect([hall.any, failure.mock.calls.length]).toEqual([false, 1]);
  isRipe = true;
  // Only the tree is stale here. Its new answer marks TREE as waiting, which the hall has read, so
  // a second round of the same pass asks the hall.
  tree.dataChanged();
  pass(100);
  expect([hall.has('pages', TREE), hall.has('pages', LOOKS)]).toEqual([true, false]);
  failure.mockRestore();
});

test('a window and its only page may be one function: what waits on the page lights it, whichever is counted last', () => {
  let isRipe = true;
  const tree = new Dots(TREE, { ripe: () => isRipe });
  // Place 0 counts like any other: the list [0] has length 1.
  const hall = new Dots(TREE, { pages: () => (tree.any ? [0] : []) });
  hall.start();
  tree.start();
  pass(200);
  expect([hall.has('pages', 0), Logics.dotLogic.waits(TREE)]).toEqual([true, true]);
  // In the first round the hall still answers [0], which keeps TREE lit; the next round asks it
  // again, gets an empty list and puts TREE out.
  isRipe = false;
  tree.dataChanged();
  pass(200);
  expect([hall.has('pages', 0), Logics.dotLogic.waits(TREE)]).toEqual([false, false]);
});

test('the icon of a function bears a dot while something waits there; the mark that it is new outlasts that', () => {
  const icon: { bubble: number } = { bubble: NotifyBubbleType.None };
  vi.spyOn(Logics.mainScreenLogic, 'getRegisterNotifyData').mockReturnValue(icon as never);
  let isRipe = false;
  const tree = new Dots(TREE, { ripe: () => isRipe });
  tree.start();
  const after = (waits: boolean): number => {
    isRipe = waits;
    tree.dataChanged();
    pass(100);
    return icon.bubble;
  };
  const seen = [after(true), after(false), after(true)];
  // Only a Notice bubble is taken away when nothing waits any more, so this one stays.
  icon.bubble = NotifyBubbleType.Juan;
  expect([...seen, after(false)]).toEqual([NotifyBubbleType.Notice, NotifyBubbleType.None, NotifyBubbleType.Notice, NotifyBubbleType.Juan]);
  // What others say of it shows at once.
  Logics.dotLogic.mark(TREE, true);
  // Marking needs no pass, and a waiting function's Notice replaces whatever bubble stood there.
  expect(icon.bubble).toBe(NotifyBubbleType.Notice);
});

test('what ends in one part of a function, or in an event that stands there too, leaves the dot and the hint of its other part', () => {
  let isRipe = true;
  const parts = [new Dots(TREE, { always: () => true }), new Dots(TREE, { ripe: () => isRipe })];
  for (const dots of parts) dots.start();
  pass(100);
  // Listening starts after the first pass, so its hint is not in the list.
  const hints = heard(ModuleEvent.updateHintInfo);
  isRipe = false;
  parts[1].dataChanged();
  pass(100);
  expect(hints).toEqual([[TREE, true]]);
  Logics.dotLogic.mark(TREE, true);
  Logics.dotLogic.mark(TREE, false);
  expect([Logics.dotLogic.waits(TREE), hints.at(-1)]).toEqual([true, [TREE, true]]);
});
