/*
 * Feeds stores with the notices that the server would send, and checks what they then ask for,
 * tell or keep. A store listens from its constructor on, so huntStore has to be called before a
 * notice is dispatched. Stores are kept by number for as long as the module lives; the tests that
 * fill one therefore take different numbers, or items would carry over.
 */
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { keepFor } from '#game/items/stillWanted';
import { Logics } from '#game/Logics';
import { huntNotices } from '#game/net/commands/huntNotices';
import { itemInfo } from '#game/net/ItemRecords';
import { huntStore } from './HuntStore';
import { XunBaoStringTable } from './XunBaoStringTable';

// The pack is reported full, yet the tip must be about the store, because mayEmpty looks at the
// list before it asks for room.
test('of an empty store the player hears that it is empty, however full his pack is', () => {
  testGame();
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  const tips = vi.spyOn(Logics.messageLogic, 'showMouseTips').mockReturnValue();
  huntStore(14).takeAll();
  huntStore(14).recycle();
  expect(tips.mock.calls).toEqual([[XunBaoStringTable.storeEmpty], [XunBaoStringTable.storeEmpty]]);
});

// The line is 1, 2, 3 and 1 is asked for. When 2 goes first it is just struck from the line; when
// 1 goes, 3 is next. So 2 is never requested, and the line ends empty.
test('while all is taken out, one that the player takes himself does not stop the others', () => {
  testGame();
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  const store = huntStore(15);
  const asked = vi.spyOn(store, 'takeOut').mockReturnValue();
  const { in: come, out: gone } = huntNotices.get(15)!;
  for (const itemId of [1, 2, 3]) Common.evtMgr.dispatch(come, itemInfo.make({ itemId, type: 101_005_003, amount: 1 }));
  store.takeAll();
  for (const itemId of [2, 1, 3]) Common.evtMgr.dispatch(gone, itemId);
  expect([asked.mock.calls, store.isTakingAll]).toEqual([[[1], [3]], false]);
});

// Reading count within workOut makes the dot a follower. It must hear of the change from forget
// itself, since no notice comes for an empty store; starting takeAll alone does not change the
// count.
test('a store that was emptied while the line was lost lights no dot after the next login', () => {
  testGame();
  const store = huntStore(18);
  Common.evtMgr.dispatch(huntNotices.get(18)!.in, itemInfo.make({ itemId: 1, type: 101_005_003, amount: 1 }));
  const dot = { dataChanged: vi.fn() };
  expect(workOut(dot, () => store.count)).toBe(1);
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  vi.spyOn(store, 'takeOut').mockReturnValue();
  store.takeAll();
  store.forget();
  expect([dot.dataChanged.mock.calls.length, store.count, store.isTakingAll]).toEqual([1, 0, false]);
});

// keepFor marks the ring as wanted, so recycle finds no gear to send and the ring stays in the
// store.
test('gear that is still waited for is not melted', () => {
  const RING = 101_005_003;
  testGame({ itemtype: { [RING]: { id: RING, name: 'Nhẫn', equipposition: ItemPosition.ITEMPOSITION_RING, resolveid: 1 } } });
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  vi.spyOn(Logics.messageLogic, 'showMouseTips').mockReturnValue();
  const extraction = vi.fn();
  Object.assign(Game.commander, { item: { extraction } });
  const store = huntStore(16);
  Common.evtMgr.dispatch(huntNotices.get(16)!.in, itemInfo.make({ itemId: 1, type: RING, amount: 1 }));
  keepFor(store, ({ itemTypeId }) => itemTypeId === RING);
  store.recycle();
  expect([store.count, extraction.mock.calls]).toEqual([1, []]);
});

// Stores listen by event name alone, so a name used twice would put one item into two stores, or
// mix up coming and going. The set drops duplicates and would then be smaller than the list.
test('what comes into a store, or leaves it, is told to no other one', () => {
  const names = [...huntNotices.values()].flatMap(({ in: come, out: gone }) => [come, gone] as const);
  expect(new Set(names).size).toBe(names.length);
});
