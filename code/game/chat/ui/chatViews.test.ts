/*
 * Drives the chat views as a player would, with typed lines, key events and pointer presses, and
 * checks what is shown and what goes out to the server. Before each test the stage is emptied and
 * a login builds a new small chat, which lies in view. The lines sent are gathered in sent, while
 * say lets another player speak. Time is faked, so waits, slides and deferred fills happen only
 * when pass lets time go by.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { pointer } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { TextInput } from '#engine/TextInput';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleManager } from '#game/module/ModuleManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { otherBaseInfo } from '#game/net/OtherRecords';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { Channel } from '../channels';
import { openPlayerMenu } from '../playerMenu';
import { ChatInput } from './ChatInput';
import { EmotionView } from './EmotionView';
import { MessageBigRender } from './MessageBigRender';
import { MessageBigView } from './MessageBigView';
import type { MessageView } from './MessageView';
import { MobileMainBigView } from './MobileMainBigView';
import { PlayerFunView } from './PlayerFunView';

vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
// The stage is emptied while the clock is still the faked one.
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

let view: MessageView;
let sent: unknown[][];

beforeEach(() => {
  stage.removeChildren(true);
  testScreens({ map: { 1105: { id: 1105, name: 'Côn Lôn Sơn', width: 1, height: 1 } } });
  Object.assign(Game.player, { id: 5, playerName: 'Mai', level: 60 });
  Logics.distributeLogic.isFunctionOpen = () => true;
  Object.defineProperty(Logics.mapLogic, 'mapId', { value: 1105 });
  Logics.walkLogic.player = { nodeX: 184, nodeY: 62 } as never;
  sent = [];
  // Of the values given to talkTo only the second, the channel, and the seventh, the text, are
  // kept, so sent holds pairs of these two.
  Game.commander = { message: { talkTo: (...values: unknown[]) => void sent.push([values[1], values[6]]) } } as never;
  // The player and the commander are set before the login runs, and messageView is read only after
  // it.
  Logics.execute(WorldEvent.initLogin);
  view = Logics.messageLogic.messageView as MessageView;
  stage.addChild(view);
  pass(100);
});

/**
 * The speaker is 9, not the player's own 5. The short pass lets the fill that onPattern puts off
 * take place before a test looks at the lines.
 */
const say = (text: string, channel: number = Channel.world): void => {
  Logics.messageLogic.post({ channel, text, senderId: 9, senderName: 'Lan' });
  pass(50);
};
const enter = (text: string): void => {
  view.__input.text = text;
  view.__input.event(Events.enter);
};
/**
 * Presses the middle of the node in stage coordinates, so the node has to be on the stage and
 * within reach of the pointer.
 */
const press = (node: Sprite): void => {
  const at = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(at.x, at.y);
  pointer.up(at.x, at.y);
  pass(50);
};

test('who speaks to a guild and has none is led to where he finds one; his line stays', () => {
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  const __input = stage.addChild(new TextInput());
  new ChatInput(view, { __input, __send: view.__send, emotions: view.__btnEmotion }, () => ({ channel: Channel.guild }));
  // The first round has no guild name, the second has one. Both counts run on: the dialog is
  // opened once in the first round and not again, and the line goes out only in the second, which
  // also empties the input.
  const said = ['', 'Lạc Hồng'].map((xianmengName) => {
    Object.assign(Logics.commonLogic, { xianmengName });
    __input.text = 'Có ai không';
    __input.event(Events.enter);
    return [opened.mock.calls.length, sent.length, __input.text];
  });
  expect(said).toEqual([[1, 0, 'Có ai không'], [1, 1, '']]);
  opened.mockRestore();
});

test('a refused line stays in the input; a sent one can be taken up again', () => {
  enter('vào shopgame.com nhé');
  expect([sent, view.__input.text]).toEqual([[], 'vào shopgame.com nhé']);
  // A line that is too long is refused whole, not cut: all 51 letters stay.
  enter('ă'.repeat(51));
  expect([sent.length, view.__input.text.length]).toEqual([0, 51]);
  enter('Săn <Giao Long>, <Rùa> |tối|');
  // Angle brackets go out as entities and the upright stroke as &#166;, while the line taken up
  // again further down reads as it was typed.
  expect([sent, view.__input.text]).toEqual([[[2000, 'Săn &lt;Giao Long&gt;, &lt;Rùa&gt; &#166;tối&#166;']], '']);
  // This follows the last line at once and is refused for that; after ten seconds the same words
  // go out.
  enter('nhanh quá');
  expect([sent.length, view.__input.text]).toEqual([1, 'nhanh quá']);
  pass(10_000, 1000);
  enter('nhanh quá');
  const [up, down] = [38, 40];
  // Upwards lie the older ones.
  expect([up, up, down].map((keyCode) => (view.__input.event(Events.keyDown, { keyCode }), view.__input.text))).toEqual([
    'nhanh quá', 'Săn <Giao Long>, <Rùa> |tối|', 'nhanh quá',
  ]);
  // The last three are kept.
  for (const line of ['một', 'hai']) {
    pass(10_000, 1000);
    enter(line);
  }
  // The fourth step upwards comes round to the newest again. The hunting line, the oldest of the
  // four sent, is no longer among them.
  expect([up, up, up, up].map((keyCode) => (view.__input.event(Events.keyDown, { keyCode }), view.__input.text))).toEqual(['hai', 'một', 'nhanh quá', 'hai']);
});

test('with his line said the keys belong to the game again; while it is refused he goes on writing', () => {
  // The first text is refused and keeps the focus; the second goes out and gives it up.
  const isWriting = ['vào shopgame.com nhé', 'Chào cả thành'].map((text) => {
    view.__input.focus = true;
    enter(text);
    return view.__input.focus;
  });
  expect(isWriting).toEqual([true, false]);
});

test.each([
  { channel: 'the world', tab: 1, level: 49, waits: 10 },
  { channel: 'the world', tab: 1, level: 50, waits: 3 },
  { channel: 'the guild', tab: 3, level: 49, waits: 10 },
  { channel: 'those of this moment', tab: 2, level: 49, waits: 3 },
])('who speaks to $channel at level $level speaks again after $waits s', ({ tab, level, waits }) => {
  Game.player.level = level;
  Logics.commonLogic.xianmengName = 'LạcHồng';
  // The row's tab is the index in this list: 1 the world, 2 those of this moment, 3 the guild.
  press([view.__btn1, view.__btn2, view.__btn3, view.__btn4][tab]);
  enter('một');
  let seconds = 0;
  // One try each second until a second line has gone out. With a wait of 3 the tries after one and
  // two seconds are refused and the third succeeds, so seconds ends at 3. The bound of 30 ends the
  // loop if none succeeds.
  for (; sent.length < 2 && seconds < 30; seconds++) {
    pass(1000);
    enter('hai');
  }
  expect(seconds).toBe(waits);
});

test('who has read the lines of his guild goes on speaking to it, also where he can only read', () => {
  Logics.commonLogic.xianmengName = 'LạcHồng';
  Logics.chatLogic.tipsBangCount = 2;
  press(view.__btn4);
  expect(Logics.chatLogic.tipsBangCount).toBe(0);
  // These two tabs change what is shown but not where he speaks, so both lines still go to the
  // guild.
  for (const tab of [view.__btn5, view.__btn1]) {
    press(tab);
    enter('một');
    // Gives the second line enough distance from the first, so that it is not refused for haste.
    pass(4000, 1000);
  }
  expect(sent.map(([channel]) => channel)).toEqual([Channel.guild, Channel.guild]);
});

test('what was said into a line that has died stands in the input again, unless he was heard or writes something else', () => {
  const afterLoss = (said: string, then: () => void): string => {
    // The three cases run one after the other in the same chat; the pause keeps a line from being
    // refused because of the one before.
    pass(4000, 1000);
    enter(said);
    then();
    Common.evtMgr.dispatch(ModuleEvent.systemEVTFatalError, 'Disconnect');
    return view.__input.text;
  };
  // The line comes back from the server under the player's own id 5, which shows that he was
  // heard.
  const heard = (): void => Logics.messageLogic.post({ channel: Channel.world, text: 'hai', senderId: 5, senderName: 'Mai' });
  expect([afterLoss('một', () => {}), afterLoss('hai', heard), afterLoss('ba', () => { view.__input.text = 'bốn'; })]).toEqual(['một', '', 'bốn']);
});

test('a link that is put into the chat behind a window stands in the large chat, where he sees it', () => {
  Common.moduleMgr = new ModuleManager();
  Common.moduleMgr.regClass('common', 'MessageBigView', MessageBigView);
  // With a page seen the small chat counts as behind, so appendTagInput keeps the link until the
  // large chat has opened and then writes it there.
  Common.dlgMgr.isPageSeen = true;
  view.appendTagInput('[Kiếm]', '[[x]]', '');
  pass(1000, 100);
  const big = Game.uiTopSprite.children.find((child) => child instanceof MessageBigView);
  expect([view.visible, view.__input.text, big?.__input.text]).toEqual([false, '', '[Kiếm]']);
  // It was called for that alone.
  big!.__input.text = '';
  // The large chat leaves by itself only while its input is not busy, hence both text and focus
  // are taken away first.
  big!.__input.focus = false;
  Common.dlgMgr.isPageSeen = false;
  Common.evtMgr.dispatch(ModuleEvent.pageseen);
  // No time has to pass: closing is called as the slide out begins.
  expect(view.visible).toBe(true);
});

test('the emotion that he presses comes into his line', () => {
  press(view.__btnEmotion);
  const find = (): EmotionView | undefined => view.children.find((child) => child instanceof EmotionView);
  const grid = find()!.__grid;
  // Aims at the middle of the eighth of nine columns and the third of seven rows, well away from
  // the borders of a field.
  const { x, y } = grid.localToGlobal({ x: (7.5 * grid.width) / 9, y: (2.5 * grid.height) / 7 });
  pointer.down(x, y);
  pointer.up(x, y);
  expect([view.__input.text, find()]).toEqual(['/27', undefined]);
  // His next presses on their button open them, and close them.
  const button = view.__btnEmotion.localToGlobal({ x: 5, y: 5 });
  // The same button is pressed twice: the first press opens the emotions, the second closes them.
  const isOpen = [1, 2].map(() => {
    pointer.down(button.x, button.y);
    pointer.up(button.x, button.y);
    return find() !== undefined;
  });
  expect(isOpen).toEqual([true, false]);
});

test('a phone takes shorter lines for the world than for the others', () => {
  const phone = stage.addChild(new MobileMainBigView());
  const longest = [1, 2].map((tab) => {
    phone.__tab.selectedIndex = tab;
    // Keeps the line sent under the first tab from holding up those of the second.
    pass(20_000, 1000);
    // Goes down from 90, so the first length that gets through is the longest allowed.
    for (let letters = 90; letters > 0; letters--) {
      sent = [];
      phone.__input.text = 'ă'.repeat(letters);
      phone.__input.event(Events.enter);
      if (sent.length) return letters;
    }
    return 0;
  });
  phone.destroy();
  // Each ă takes two units: the world's 100 hold 50 letters, and the 140 of the other channel hold
  // 70.
  expect(longest).toEqual([50, 70]);
});

test('who reads everything on a phone goes on speaking where he did', () => {
  const phone = stage.addChild(new MobileMainBigView());
  // First the world, then the tab that shows everything; the second choice leaves the send channel
  // as it was.
  for (const tab of [1, 0]) phone.__tab.selectedIndex = tab;
  phone.__input.text = 'một';
  phone.__input.event(Events.enter);
  phone.destroy();
  expect(sent).toEqual([[Channel.world, 'một']]);
});

test('a phone\'s chat that opens again has the lines that came meanwhile', () => {
  const phone = new MobileMainBigView();
  const lines = ['đi đâu đấy', 'về rồi'].map((text) => {
    say(text);
    stage.addChild(phone);
    pass(50);
    phone.removeSelf();
    // The brackets reach private fields, which TypeScript refuses to a dot.
    return phone['lines']['cells'].length;
  });
  phone.destroy();
  // The second line came while the same phone chat was off the stage. Only the difference counts,
  // whatever else the first opening showed.
  expect(lines[1] - lines[0]).toBe(1);
});

test('on a low page it has fewer lines, and leaves the icons above it free', () => {
  vi.spyOn(Logics.mainScreenLogic, 'iconAreas', 'get').mockReturnValue([{ x: 12, y: 180, width: 100, height: 250 }]);
  const { scaleWidth, scaleHeight } = Game;
  // The low page comes first, then the size from before, which is thereby restored.
  const heights = [[1366, 768], [scaleWidth, scaleHeight]].map((size) => {
    [Game.scaleWidth, Game.scaleHeight] = size;
    Common.evtMgr.dispatch(ModuleEvent.gameResizeChange);
    return [view.height, view.height - view.__input.y, view.__input.y - view.__htmlpanel.y - view.__htmlpanel.height];
  });
  // Only the first number changes: the input keeps its distance of 40 from the foot and the panel
  // its gap of 6, so the panel alone takes up the difference.
  expect(heights).toEqual([[152, 40, 6], [244, 40, 6]]);
});

test('the own place goes into the line, and with it its link, unless its name is taken out again', () => {
  view.__input.text = 'Ở ';
  press(view.__imgMap);
  expect(view.__input.text).toBe('Ở Côn Lôn Sơn(184.62)');
  enter(`${view.__input.text} nhé`);
  pass(4000);
  press(view.__imgMap);
  // This replaces the whole text, the name of the place with it, so its link is dropped too.
  enter('thôi');
  // The link holds the map and the place as one number: 184 * 1000 + 62 = 184062.
  expect(sent.map(([, text]) => text)).toEqual(['Ở Côn Lôn Sơn(184.62) nhé[[fly,Côn Lôn Sơn(184.62),1105,184062]]', 'thôi']);
});

test('a phone takes one link in a line: another one as soon as the name of the first is gone', () => {
  const phone = new MobileMainBigView();
  const refused = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const add = (name: string): void => phone.typing.appendTagInput(name, `[[player,${name},9]]`);
  add('Lan');
  add('Mai');
  expect([phone.__input.text, refused.mock.calls.length]).toEqual(['Lan', 1]);
  // With the name of Lan gone the one place for a link is free again, and Mai is taken without a
  // second refusal.
  phone.__input.text = 'Này ';
  add('Mai');
  expect([phone.__input.text, refused.mock.calls.length]).toEqual(['Này Mai', 1]);
  phone.destroy();
});

test('the newest line stands at the foot, unless the player reads further up', () => {
  const bar = view.__htmlpanel.vScrollBar!;
  for (let i = 0; i < 150; i++) say(`dòng ${i}`);
  expect([bar.max > 0, bar.value]).toEqual([true, bar.max]);
  bar.value = 500;
  const read = (): unknown => {
    const top = view.__htmlpanel.localToGlobal({ x: 0, y: 0 }).y;
    // Takes the cells that begin at or below the panel's upper edge; sorted by height, the first
    // is the topmost line the player reads in full.
    const cells = view.__htmlpanel.getChildAt(0)!.children.filter((cell) => cell.visible && cell.localToGlobal({ x: 0, y: 0 }).y >= top);
    return cells.sort((a, b) => a.y - b.y).map((cell) => (cell as unknown as { text: string }).text)[0];
  };
  const before = read();
  // Makes sure that a line was found, since two empty results would also be equal below.
  expect(before).toMatch(/dòng/);
  for (let i = 0; i < 5; i++) say('mới');
  expect(read()).toBe(before);
  // Back at the foot, the view follows new lines again.
  bar.value = bar.max;
  say('cuối');
  expect(bar.value).toBe(bar.max);
});

test('three lines of this moment come to the front, but not over what the player writes', () => {
  const shown = (): number => [view.__btn1, view.__btn2, view.__btn3, view.__btn4, view.__btn5].findIndex((button) => button.selected);
  press(view.__btn4);
  view.__input.text = 'bang mình';
  // Four lines are more than the three needed, but the written text keeps the guild's tab, index
  // 3, in front.
  for (let i = 0; i < 4; i++) say('này', Channel.current);
  expect(shown()).toBe(3);
  view.__input.text = '';
  // Emptying the input switches nothing by itself; the next line looks at the count again and
  // brings index 2 forward.
  say('này', Channel.current);
  expect(shown()).toBe(2);
});

test('the large chat takes the place of the small one and gives it back, also to a dialog that it would cover', () => {
  Common.moduleMgr = new ModuleManager();
  Common.moduleMgr.regClass('common', 'MessageBigView', MessageBigView);
  say('một');
  press(view.__btnShow);
  pass(1000);
  const large = Game.uiTopSprite.children.find((child) => '__btnHide' in child) as unknown as Sprite & { __btnHide: Sprite };
  expect([view.visible, large.visible, large.x]).toEqual([false, true, 0]);
  large.__btnHide.event(Events.click);
  pass(1000);
  expect([view.visible, large.visible]).toEqual([true, false]);
  press(view.__btnShow);
  // The dialog leaves this much room on either side. The case where the chat stays has to come
  // first, as the second one closes it.
  for (const [room, stays] of [[500, true], [300, false]] as const) {
    const dialog = Object.assign(new Dialog(), { width: Game.scaleWidth - 2 * room });
    Common.evtMgr.dispatch(ModuleEvent.opendlg, dialog);
    pass(1000);
    expect(large.visible).toBe(stays);
  }
});

test('the large chat tells where a line was said, by whom or to whom, when, and what', () => {
  // Months count from 0, so 2 is March; the hour and minute appear in the titles as 05:07:00.
  vi.setSystemTime(Date.UTC(2026, 2, 11, 5, 7));
  Common.timMgr.serverTime = Date.now();
  const time = Common.timMgr.serverTime;
  const lan = { senderId: 9, senderName: 'Lan', time };
  // The whisper to player 9 carries only his id; his name is found here.
  Logics.chatLogic.nameStr[9] = { id: 9, name: 'Lan' } as never;
  for (const line of [
    { channel: Channel.world, text: 'Ai đi tháp?', ...lan },
    { channel: Channel.whisper, text: 'Tối nay nhé', ...lan },
    { channel: Channel.whisper, text: 'Ừ', senderId: 5, senderName: 'Mai', receiverId: 9, time },
    { channel: Channel.system, text: 'BOSS đã hồi sinh' },
    { channel: Channel.guild, text: 'Gửi Lì Xì', senderName: 'Lan' },
  ])
    Logics.messageLogic.post(line);
  const told = Logics.chatLogic.bigViewInfo[Channel.all].map((line) => {
    const cell = new MessageBigRender();
    cell.show(line);
    // A hidden title is left out, so the game's own lines show only their words. Tags and fixed
    // spaces are removed, which is why nothing stands between the channel and the text there.
    return [cell.__title, cell.__desc].flatMap((part) => (part.visible ? part.innerHTML.replace(/<[^>]*>|&nbsp;/g, '') : [])).join(': ');
  });
  expect(told).toEqual([
    '[Thế giới] Lan 05:07:00: Ai đi tháp?',
    '[Mật] Lan 05:07:00: Tối nay nhé',
    '[Mật] → Lan 05:07:00: Ừ',
    '[Hệ thống]BOSS đã hồi sinh',
    '[Bang]Lan:Gửi Lì Xì',
  ]);
});

test('the menu about a player opens once the server has told of him, and not when he is told of much later', () => {
  const menus = (): number => Game.uiTopSprite.children.filter((child) => child instanceof PlayerFunView).length;
  const told = (playerId: number): void => void Common.evtMgr.dispatch(ModuleEvent.otherPlayerInfo, otherBaseInfo.make({ playerId }));
  // Nothing is really asked for, so the only answers are those that told gives.
  Logics.profileLogic.requestOtherPlayerInfo = () => {};
  openPlayerMenu(9);
  pass(10_000);
  told(9);
  // The answer came ten seconds after the press, too late to open a menu.
  expect(menus()).toBe(0);
  openPlayerMenu(8);
  openPlayerMenu(9);
  // The press on 9 has replaced the one on 8, so the answer about 8 opens nothing.
  told(8);
  expect(menus()).toBe(0);
  told(9);
  expect(menus()).toBe(1);
});
