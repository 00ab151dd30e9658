/*
 * Plays out picking things up from the ground against a stubbed game and a fake clock. `lie` puts
 * things into the shared `ground`, which the stubbed story logic hands to the code under test; a
 * call of the pick-up logic then leads to requests, and `picked` lets time pass and reads their
 * ids out of `asked`. That list grows within a test, so a later reading repeats the earlier ids,
 * and an expectation such as [2, 1] tells the order over the whole test. `beforeEach` builds the
 * tables and stubs anew and empties the shared lists, but leaves the place of `player` as it is.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import type { MapItem } from '#game/actors/MapItem';
import { BOSS_BOX } from '#game/boss/bossBox';
import { Common } from '#game/Common';
import { asked, heard, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { MsgItemInfo } from '#game/net/MsgItemInfo';
import { setLogic } from '#game/net/testClient';
import { Item } from './Item';
import { ItemConst } from './ItemConst';
import { ItemPosition as P } from './ItemPosition';
import { itemTypes } from './itemTables';
import { isWanted } from './pickRules';
import { storeOf } from './stores';

// The clock stands for the whole file; the server time of each test starts from it.
vi.useFakeTimers({ now: Date.UTC(2026, 2, 1) });
afterAll(() => void vi.useRealTimers());

/**
 * Two swords that differ in colour, a plain thing, a pill without colour, a thing of colour 6, and
 * a piece that has a store of its own.
 */
const [PALE, BRIGHT, THING, PILL, RED, REVELATION] = [137400001, 137400030, 980000715, 960000010, 950002000, 130104001];
const KNB = 5;
const ground = new Map<number, MapItem>();
const tips: string[] = [];
const walks: unknown[][] = [];
const player = {
  id: 7,
  nodeX: 10,
  nodeY: 10,
  // Tells of the arrival at once, whatever the range and the place. So a walk and the request that
  // follows it can be tested without moving the role.
  rangeTrigger: (caller: object, handler: (id: number) => void, _range: number, _x: number, _y: number, id: number) => void handler.call(caller, id),
};

/** Lies so many nodes east of the role. */
function lie(id: number, itemType: number, away: number, more: Partial<MapItem> = {}): MapItem {
  // The role stands at node 10, 10, so `away` alone is the distance. `more` comes last and may
  // replace any of the defaults, the ownership and `nodeY` included.
  const item = { id, itemType, typeId: 999, amount: 1, isSelfItem: true, isSimulate: false, nodeX: 10 + away, nodeY: 10, mapX: 0, mapY: 0, ...more } as MapItem;
  ground.set(id, item);
  return item;
}

beforeEach(() => {
  testGame({
    itemtype: {
      [PALE]: { id: PALE, name: 'a', equipposition: P.ITEMPOSITION_WEAPON, color: 3 },
      [BRIGHT]: { id: BRIGHT, name: 'b', equipposition: P.ITEMPOSITION_WEAPON, color: 4 },
      [THING]: { id: THING, name: 'c', color: 3 }, [PILL]: { id: PILL, name: 'd' }, [RED]: { id: RED, name: 'e', color: 6 },
      [REVELATION]: { id: REVELATION, name: 'f', equipposition: P.ITEMPOSITION_GODREVELATIONEOUIPB },
    },
    virtualitem: { [KNB]: { id: KNB, name: 'KNB' } },
  });
  Object.assign(Game, { webParam: { isRemoted: false } });
  Game.player.id = 7;
  // The lists are emptied in place, since the stubs keep pushing into these same arrays.
  for (const list of [tips, walks]) list.length = 0;
  ground.clear();
  setLogic('storyLogic', { player, getAllMapItem: () => ground });
  setLogic('mapLogic', { isHuangChengMap: () => false });
  setLogic('walkLogic', { runPlayerTo: (...to: unknown[]) => void walks.push(to) });
  Logics.messageLogic.showMouseTips = (text) => void tips.push(text);
  Common.timMgr.serverTime = Date.now();
});

const drops = () => Logics.dropitemlogic;
function picked(): unknown[] {
  // The requests go out by timers, so without this wait some would not be in `asked` yet.
  pass(200);
  return asked.filter(([name]) => name === 'pickupMap').map(([, id]) => id);
}
function fillPack(free: number): void {
  // Puts in 90 - `free` things, each in a cell of its own under the ids from 1: two free cells
  // mean 88 things.
  for (let id = 1; id <= 90 - free; id++) Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(THING), { id, amount: 1 }));
}

// The two tips belong to the sword, for which two free cells are too few, and to the stranger's
// pill.
test('a sword needs three free cells, an EXP pill none, and a stranger\'s thing is refused', () => {
  fillPack(2);
  drops().pickUpMapItem(lie(1, PALE, 1), -1, true);
  drops().pickUpMapItem(lie(2, PILL, 1), -1, true);
  drops().pickUpMapItem(lie(3, PILL, 1, { isSelfItem: false }), -1, true);
  expect([picked(), tips.length]).toEqual([[2], 2]);
  // The third free cell, after which the same sword is asked for.
  Logics.itemLogic.itemPack.delete(1);
  drops().pickUpMapItem(ground.get(1)!, -1, true);
  expect(picked()).toEqual([2, 1]);
});

test('a piece that has a store of its own is picked up whatever the pack holds, into its last cell too', () => {
  fillPack(0);
  lie(1, REVELATION, 1);
  const store = storeOf(REVELATION)!;
  const { items } = Logics.itemLogic.storageAt(store.position)!;
  // One piece fewer than the store holds, so that exactly its last cell is left while the pack is
  // full.
  for (let id = 1; id < store.size!; id++) items.put(assign(Item.fromTypeId(REVELATION), { id: 1000 + id }));
  expect([drops().pickUpAllMapItem(20, true), picked()]).toEqual([true, [1]]);
});

test('what finds room on a stack of its kind needs no free cell, but no more than that', () => {
  // Only now do things of this kind stack, up to ten in a cell.
  Object.assign(itemTypes.row(THING)!, { flag: 2, overlapamount: 10 });
  fillPack(0);
  // All stacks but the first are full. That one holds 1 of 10, so it has room for the heap of 9,
  // but not for the heap of 10 as well.
  for (let id = 2; id <= 90; id++) Logics.itemLogic.itemPack.get(id)!.amount = 10;
  lie(1, THING, 1, { amount: 9 });
  lie(2, THING, 2, { amount: 10 });
  expect([drops().pickUpAllMapItem(20, true), picked(), drops().lacksRoom, drops().takeable]).toEqual([true, [1], true, 1]);
});

// The second call comes while the first is still under way and must not lead to a second request.
test('what lies far is walked to; it is asked for once', () => {
  drops().pickUpMapItem(lie(1, PALE, 9));
  drops().pickUpMapItem(ground.get(1)!);
  expect([walks.length > 0, picked()]).toEqual([true, [1]]);
});

// Six rounds with three seconds of server time between them: a refusal in words ends the asking
// after one request, while silence is met with three. Taking it by hand adds one more in both
// cases.
test.each([
  { refuses: 'in words', tells: () => drops().onTip(), times: 1 },
  { refuses: 'without a word', tells: () => {}, times: 3 },
])('what the server refuses him $refuses he leaves alone, unless he is sent to it', ({ tells, times }) => {
  const item = lie(1, PALE, 1);
  for (let round = 0; round < 6; round++) {
    drops().pickUpAllMapItem(20, true);
    picked();
    tells();
    // Moves the server time alone; the timers run on by what `picked` lets pass.
    Common.timMgr.serverTime += 3000;
  }
  const before = picked().length;
  drops().takeByHand(item);
  expect([before, picked().length]).toEqual([times, times + 1]);
});

test('in the royal city he steps up to what lies two nodes away across the corner', () => {
  setLogic('mapLogic', { isHuangChengMap: () => true });
  // Two nodes east and two nodes down. The walk goes to the thing's `mapX` and `mapY`, not to its
  // node.
  drops().pickUpMapItem(lie(1, PALE, 2, { nodeY: 12, mapX: 3, mapY: 4 }));
  expect([walks, picked()]).toEqual([[[3, 4]], [1]]);
});

test('in the royal city, too, he goes for what is his, whatever else lies there', () => {
  setLogic('mapLogic', { isHuangChengMap: () => true });
  lie(1, 0, 1, { typeId: 1000, isSelfItem: false });
  lie(2, PALE, 2);
  expect([drops().pickUpAllMapItem(20, true), picked()]).toEqual([true, [2]]);
});

test('what has gone before it flies to him is not asked for', () => {
  Logics.hookLogic.hookSet.pickInFullScreen = true;
  drops().pickUpMapItem(lie(1, PILL, 1));
  drops().pickUpMapItem(lie(2, PILL, 1));
  picked();
  // Gone after the first 200 ms. As `picked` repeats all earlier ids, the missing 1 at the end
  // also proves that it was not asked for before that.
  ground.delete(1);
  pass(600);
  expect(picked()).toEqual([2]);
});

test('diamonds that he picks up rise before him as a number', () => {
  const rises = vi.spyOn(Logics.mainScreenLogic, 'addEffectFontVir').mockReturnValue();
  drops().pickUpMapItem(lie(1, PILL, 1, { typeId: ItemConst.MONSTERTYPE_ZUANSHI, amount: 250 }));
  expect([picked(), rises.mock.calls.map(([, text]) => text)]).toEqual([[1], ['+250']]);
});

test('he takes things along, but no chest of a boss: that is opened by hand', () => {
  expect([lie(1, THING, 1), lie(2, THING, 1, { typeId: BOSS_BOX })].map((item) => isWanted(item, 0, false))).toEqual([true, false]);
});

// The stranger's sword at one node is passed over for the own one at two. Without the second
// argument the call gives false and tells the end of the round, though a request goes out.
test('by hand the nearest own thing is picked up, whoever else\'s lies nearer', () => {
  const ends = heard(ModuleEvent.pickItemEnd);
  lie(1, PALE, 1, { isSelfItem: false });
  lie(2, PALE, 2);
  lie(3, THING, 3);
  expect([drops().pickUpAllMapItem(20), picked(), ends.length]).toEqual([false, [2], 1]);
});

// The new thing lies one node away, but the map has changed, so the list of requests stays at [1].
test('on another map nobody goes on picking up', () => {
  setLogic('walkLogic', { lastFindX: 0, lastFindY: 0, runPlayerTo() {} });
  Logics.hookLogic.hookSet.autoPickUpMask = 0;
  drops().onSpoils(lie(1, THING, 0));
  drops().takeByHand();
  const before = picked();
  drops().onMapChanged();
  ground.clear();
  lie(2, THING, 1);
  pass(600);
  expect([before, picked()]).toEqual([[1], [1]]);
});

test('a press on one thing takes it and all of his around, until he is sent elsewhere; what he passes then he takes along', () => {
  const way = { lastFindX: 0, lastFindY: 0, runPlayerTo() {} };
  setLogic('walkLogic', way);
  [4, 5, 9, 20].forEach((away, i) => drops().onSpoils(lie(i + 1, THING, away)));
  // Takes what was asked for off the ground, as a server would, and gives the next request time to
  // follow.
  const after = (): unknown[] => {
    const all = picked();
    for (const id of all) ground.delete(id as number);
    pass(300);
    return picked();
  };
  drops().takeByHand(ground.get(2));
  expect([picked(), after()]).toEqual([[2], [2, 1]]);
  // Another goal of the walk ends the round that the press began; nothing more is asked for.
  way.lastFindX = 30;
  expect(after()).toEqual([2, 1]);
  // The fourth thing lies at node 30, one node from here, and is taken in passing.
  player.nodeX = 29;
  expect(after()).toEqual([2, 1, 4]);
  // `player` is shared by all tests and not set up anew, so he is put back here; the empty ground
  // leaves nothing to a timer that still runs.
  player.nodeX = 10;
  ground.clear();
  pass(300);
});

// Each entry is item type, distance, `typeId` and amount; `first` is the id, counted from 1 in the
// order of `lies`. A heap of 10 with `typeId` 998 at five nodes wins over one of 20 with 1000 at
// one node: the kind goes before amount and distance.
test.each([
  { name: 'a heap before a nearer thing', lies: [[THING, 1], [0, 5, 1000, 10]], first: 2 },
  { name: 'the larger heap of a kind', lies: [[0, 1, 998, 10], [0, 5, 998, 20]], first: 2 },
  { name: 'no heap of another kind', lies: [[0, 5, 998, 10], [0, 1, 1000, 20]], first: 1 },
  { name: 'goods before gear', lies: [[PALE, 1], [RED, 5]], first: 2 },
  { name: 'the plainer gear', lies: [[BRIGHT, 1], [PALE, 5]], first: 2 },
  { name: 'the nearer of equals', lies: [[PALE, 5], [PALE, 2]], first: 2 },
])('by itself it goes for $name', ({ lies, first }) => {
  lies.forEach(([type, away, typeId = 999, amount = 1], i) => lie(i + 1, type, away, { typeId, amount }));
  expect([drops().pickUpAllMapItem(20, true), picked()]).toEqual([true, [first]]);
});

// 37 of the 50 pills are asked for; 13 are left, so the end of the round is not told yet.
test('with the whole screen in reach a round takes 36 things and one more', () => {
  const ends = heard(ModuleEvent.pickItemEnd);
  for (let id = 1; id <= 50; id++) lie(id, PILL, 5);
  expect([drops().pickUpAllMapItem(0, true), picked().length, ends.length]).toEqual([true, 37, 0]);
});

test('five ingots whirl away from the purse before they fly to it', () => {
  const screen = new Sprite();
  Object.assign(Game, { uiSprite: screen });
  drops().showyuanbaoFly(400, 300);
  pass(600);
  expect([screen.numChildren, (screen.getChildAt(0) as Sprite).x > 400]).toEqual([5, true]);
  pass(1000);
  expect(screen.numChildren).toBe(0);
});

// A place is told as 1000 x column + row: 123_045 is node 123, 45, and 999 is node 0, 999. The
// last argument is the time in seconds.
test('spoils of a cross-server map lie where they were told, and are asked for until their time is up', () => {
  const [shown, wanted]: unknown[][] = [[], []];
  Object.assign(Game.commander, { crossDrop: { toPickup: (id: number) => void wanted.push(id) } });
  setLogic('storyLogic', { onActorIn: ({ id, prof, nodeX, nodeY }: MsgItemInfo) => void shown.push([id, prof, nodeX, nodeY]), onActorOut() {} });
  const { crosspackLogic } = Logics;
  crosspackLogic.onSimulatorDropItemsB(7, 1, THING, 1, 123_045, 30);
  crosspackLogic.onSimulatorDropItemsB(7, 2, KNB, 1, 999, 60);
  crosspackLogic.onCrossUserReady();
  // Past the 30 seconds of the first thing, but within the 60 of the second, so only 2 is asked
  // for again.
  pass(31_000);
  crosspackLogic.onCrossUserReady();
  expect([shown, wanted]).toEqual([[[1, 999, 123, 45], [2, ItemConst.MONSTERTYPE_YUANBAO, 0, 999]], [1, 2, 2]]);
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  // With a full pack nothing further is asked for; one message tells why.
  fillPack(0);
  crosspackLogic.onCrossUserReady();
  expect([wanted.length, told.mock.calls.length]).toEqual([3, 1]);
});

test('who has no room hears of it when his spoils fall, once for all of them, and not over what a window answers', () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  drops().onSpoils(lie(1, THING, 1));
  fillPack(2);
  // Read anew at each call, so the window can be closed in the middle of the test.
  let reads = true;
  Object.assign(Common, { dlgMgr: { isOpenDlg: () => reads } });
  drops().onSpoils(lie(10, THING, 1));
  expect(told).not.toHaveBeenCalled();
  reads = false;
  // Eight things fall while two cells are free, one short of the three that the message names; it
  // comes once.
  for (let id = 2; id <= 9; id++) drops().onSpoils(lie(id, THING, 1));
  expect(told.mock.calls).toEqual([['Ba lô không đủ chỗ, cần 3 ô trống']]);
});
