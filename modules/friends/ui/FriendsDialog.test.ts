/*
 * Plays through the friends window with real presses on a faked clock: opening the menu of a
 * friend, choosing from it, and losing it by a press elsewhere or with the window. The steps share
 * one dialog and one friends list, so each builds on what the one before left there. Presses aim
 * at fixed pixel offsets, which must follow the layout if it changes.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { pointer } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { FriendInfo } from '../FriendInfo';
import { friendsModule } from '../FriendsModule';
import { FriendsDialog } from './FriendsDialog';
import { FriendsFunView } from './FriendsFunView';

beforeAll(() => {
  // Clock readings and timeouts are faked together, so that both move only when the test lets time
  // pass.
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens();
});
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

function press(node: Sprite, x: number, y: number): void {
  const at = node.localToGlobal({ x, y });
  pointer.down(at.x, at.y);
  pointer.up(at.x, at.y);
  pass(100);
}

test('a press on a friend opens his menu: it stays when private chat is closed, and goes at a press elsewhere and with its window', () => {
  // The friend is put into the list before the window opens, so its first fill already has him.
  friendsModule.list(1)![5] = Object.assign(new FriendInfo(friendsModule), { id: 5, name: 'Lan', level: 4, online: 1 });
  const dialog = Common.dlgMgr.open(FriendsDialog);
  pass(800);
  const menu = () => dialog.children.find((child) => child instanceof FriendsFunView);
  // Entries are 50 pixels apart, counted from 1: the second is pressed at 80, the fifth at 230,
  // within the menu's height of 254.
  const choose = (entry: number) => press(menu()!, 70, entry * 50 - 20);
  // Below the headings of the guild and of the friends.
  const pressLan = () => press(dialog.__tree, 150, 2 * 56 + 24);

  pressLan();
  // Five entries: he need not be befriended again.
  expect(menu()?.height).toBe(254);
  // Only the next question is answered with no. That is the one asked by the chat entry, whose
  // false result leaves the menu open.
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValueOnce(false);
  choose(2);
  expect(menu()).toBeDefined();
  const removed = vi.fn();
  Common.evtMgr.listen(ModuleEvent.friendsRemove, null, removed);
  // The fifth entry shown is the sixth action, removal, because adding him as a friend is left
  // out.
  choose(5);
  expect([removed.mock.calls, menu()]).toEqual([[[5]], undefined]);

  pressLan();
  press(dialog, 60, 600);
  expect(menu()).toBeUndefined();

  // Somebody of a higher level comes: he stands below him until the window opens again, and the choice stays where it was.
  friendsModule.list(1)![6] = Object.assign(new FriendInfo(friendsModule), { id: 6, name: 'An', level: 9, online: 1 });
  // The event only schedules a refill, so time must pass before the tree is looked at.
  Common.evtMgr.dispatch(ModuleEvent.friendsUpdate, 6);
  pass(100);
  // By level An (9) would stand before Lan (4); Lan still being first shows that the order was
  // kept.
  expect([dialog.__tree.selectedItemIndex, dialog.__tree.getItemData(1, 0)]).toEqual([
    0,
    expect.objectContaining({ id: 0, param0: 0, data: friendsModule.list(1)![5] }),
  ]);

  // The window was closed over it.
  press(dialog.__tree, 150, 2 * 56 + 24);
  dialog.close();
  pass(800);
  Common.dlgMgr.open(FriendsDialog);
  pass(800);
  expect(menu()).toBeUndefined();
});
