/*
 * Plays the chat dialog through from outside: lines are posted to messageLogic, events are
 * dispatched and buttons clicked, and then the selection of the tree, the shown texts and the page
 * are read. The first test follows one partner between the groups and then the guild page; the
 * second follows drafts, buttons and quick presses between two partners. Each test sets up the
 * screens, the player and the login before it opens a dialog, and lets time pass for what is put
 * off.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Channel } from '#game/chat/channels';
import { Common } from '#game/Common';
import { heard } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import type { ChatBangView } from './ChatBangView';
import type { ChatChildRender } from './ChatChildRender';
import { ChatDialog } from './ChatDialog';
import type { ChatView } from './ChatView';

// The performance clock is among them because ChatView tells quick presses by performance.now().
vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

test('the talk goes on where its partner stands now, and is gone with who was blocked', () => {
  testScreens();
  Object.assign(Game.player, { id: 5, level: 60 });
  Logics.distributeLogic.isFunctionOpen = () => true;
  Logics.execute(WorldEvent.initLogin);
  Logics.messageLogic.post({ channel: Channel.whisper, text: 'chào', senderId: 9, senderName: 'Lan', receiverId: 5, level: 60 });
  const dialog = new ChatDialog();
  dialog.popup();
  pass(500);
  const chosen = (): unknown[] => [dialog.__tree.selectedGroupIndex, (dialog.__tree.selectedItem?.data as { name: string } | undefined)?.name];
  // Id 9 is not in friendsInfo, so Lan stands in group 1. Her line counts as read because opening
  // has turned to her.
  expect([chosen(), Logics.chatLogic.getTtipsCount()]).toEqual([[1, 'Lan'], 0]);

  // Lan has made friends with the player.
  Logics.commonLogic.friendsInfo = { 9: {} };
  Common.evtMgr.dispatch(ModuleEvent.friendsTabUpdate);
  pass(100);
  expect(chosen()).toEqual([2, 'Lan']);

  // With her talk gone and nothing unread, the dialog falls back on the guild, group 0, where no
  // item is selected.
  Logics.chatLogic.removeMess(9);
  pass(100);
  expect(chosen()).toEqual([0, undefined]);

  // That he has no guild he reads once the server has told so.
  const invited = (): boolean => textsIn(dialog).includes('Bạn chưa gia nhập Tiên Minh nào');
  // The name is still undefined here, so the dialog shows no page for the guild; the empty name
  // brings the one that says he has none.
  const atFirst = invited();
  Logics.commonLogic.xianmengName = '';
  expect([atFirst, invited()]).toEqual([false, true]);

  // In the guild's talk the player reads his own words too.
  Logics.commonLogic.xianmengMember = Object.fromEntries(
    [
      [3, 0, 'Đào'],
      [5, 1, 'Mai'],
      [1, 0, 'Cúc'],
    ].map(([post, online, name], i) => [i + 1, { id: i + 1, post, online, name, profession: 1 }]),
  ) as never;
  Logics.commonLogic.xianmengName = 'Vân Sơn';
  Logics.messageLogic.post({ channel: Channel.guild, text: 'Chào cả bang', senderId: 5, senderName: 'Mai', level: 60 });
  pass(100);
  expect(textsIn(dialog)).toContain('Chào cả bang');
  // Beside it stands who is there, then the others by post.
  const members = (dialog.getChildAt(1) as ChatBangView).__members;
  // Mai is first in spite of post 5, being the only one online; then post 1 goes before post 3.
  expect([0, 1, 2].map((i) => [(members.getCell(i) as ChatChildRender).__txtName.text, (members.getCell(i) as ChatChildRender).__txtDesc.text])).toEqual([
    ['Mai', 'Bang Chúng'],
    ['Cúc', 'Bang Chủ'],
    ['Đào', 'Trưởng Lão'],
  ]);
  // Whom he presses there, he can greet: the server is asked who it is.
  const asked = vi.spyOn(Logics.profileLogic, 'requestOtherPlayerInfo').mockReturnValue(undefined);
  // Cell 1 is Cúc, the third entry above and so id 3. Her place on the stage is hit as a finger
  // would hit it.
  const { x, y } = members.getCell(1)!.localToGlobal({ x: 30, y: 30 });
  const pressed = stage.hitTest(x, y)!;
  // The click is handed up from the pressed part through its parents, because a handler may sit on
  // any of them.
  for (let at: Sprite | null = pressed; at; at = at.parent as Sprite | null) at.event(Events.click, { target: pressed });
  expect(asked.mock.calls.map(([id]) => id)).toEqual([3]);
});

test('what was begun for one partner waits for him, and the talk stays with whom the player has turned to', () => {
  testScreens();
  Object.assign(Game.player, { id: 5, level: 60 });
  Logics.distributeLogic.isFunctionOpen = () => true;
  Logics.execute(WorldEvent.initLogin);
  for (const [senderId, senderName] of [
    [8, 'Bình'],
    [9, 'Lan'],
  ] as const)
    Logics.messageLogic.post({ channel: Channel.whisper, text: 'chào', senderId, senderName, receiverId: 5, level: 60, head: 7 });
  const dialog = new ChatDialog();
  dialog.popup();
  pass(500);
  const view = dialog.getChildAt(1) as ChatView;
  const turnTo = (name: string): void => {
    // The place in nameStr serves as the row only while the tree holds the partners in that same
    // order. The 500 ms afterwards outlast the 400 in which ChatView drops presses.
    dialog.__tree.selectedLocation(1, Object.values(Logics.chatLogic.nameStr).findIndex((partner) => partner.name === name));
    pass(500);
  };
  turnTo('Lan');
  // She has grown since she wrote.
  Common.evtMgr.dispatch(ModuleEvent.otherPlayerInfo, { playerId: 9, szName: 'Lan', fightPower: 190_325 } as never);
  // The news carries no head, and the 7 from her line has to survive it.
  expect([view.__fontFight.value, view.info!.headunreal]).toEqual(['190325', 7]);
  view.__input.text = 'Tối nay gặp';
  // Lan has not said yes when the player turns to somebody else.
  view.__btn4.event(Events.click, {});
  turnTo('Bình');
  expect([view.info?.name, view.__input.text]).toEqual(['Bình', '']);
  // Pressing __btn4 had marked Lan in messChangeTemp, and turning to Bình cleared it. With the
  // mark still set, this event would lead back to her.
  Common.evtMgr.dispatch(ModuleEvent.friendsTabUpdate);
  pass(100);
  expect(view.info?.name).toBe('Bình');
  turnTo('Lan');
  expect([view.info?.name, view.__input.text]).toEqual(['Lan', 'Tối nay gặp']);

  // Blocked by a double click: Bình, who has written meanwhile and to whom the talk turns, is not meant.
  const blocked = heard(ModuleEvent.friendsAddheimingdan);
  Logics.messageLogic.post({ channel: Channel.whisper, text: 'ơi', senderId: 8, senderName: 'Bình', receiverId: 5, level: 60 });
  // The first press blocks Lan and removes her talk, so the dialog turns to Bình, who has an
  // unread line. The second comes at the same moment and is dropped.
  for (let i = 0; i < 2; i++) view.__btn3.event(Events.click, {});
  expect([view.info?.name, blocked]).toEqual(['Bình', [[9]]]);
  dialog.close();
});

/** All rich texts that are shown. */
function textsIn(view: Sprite): string[] {
  // A hidden sprite leaves out its whole branch; one without innerHTML adds an empty text.
  return view.visible ? [(view as { innerHTML?: string }).innerHTML ?? '', ...view.children.flatMap(textsIn)] : [];
}
