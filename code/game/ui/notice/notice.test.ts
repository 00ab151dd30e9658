/*
 * Tests the notice windows by opening them through the dialog manager, letting faked time pass and
 * reading what they show. Clicks are sent to a button or window directly, or as a pointer press at
 * a place on the stage. Many checks sit just before and just after the moment when something
 * should happen. Windows and spies outlive a single test, so tests close or destroy their windows
 * and clear old calls where these would count.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { pointer } from '#engine/pointer';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { VipSuccessDialog } from '#modules/privilege/ui/VipSuccessDialog';
import { YbRedPacketPopDialog } from '#modules/ybredpacket/ui/index';
import { ChangeNameDialog } from './ChangeNameDialog';
import { CommonRewardsDialog } from './CommonRewardsDialog';
import { CommonRuleDialog } from './CommonRuleDialog';
import { ComPrivilegeActiveDialog } from './ComPrivilegeActiveDialog';
import { ComSpePelletUpDialog } from './ComSpePelletUpDialog';

vi.useFakeTimers({ toFake: ['performance', 'Date'] });
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});
// Item 77 is the card for a new name, and also serves as the reward in the notices below.
beforeEach(() => void testScreens({ itemtype: { 77: { id: 77, name: 'Cải Danh Phù' } } }));

test('a second press within a second asks for no second name, and typing is no shortcut', () => {
  // The stub keeps a rename from being sent and records what was asked for.
  const changeName = vi.spyOn(Logics.changeNameLogic, 'changeName').mockReturnValue();
  const pressed = vi.fn();
  Common.hotKeyMgr.register(66, null, pressed);
  const dialog = Common.dlgMgr.open(ChangeNameDialog, 77);
  dialog.__input.text = 'Lan';
  dialog.__input.focus = true;
  stage.event(Events.keyDown, { keyCode: 66 });
  // The presses come at 0, 200 and 1300 ms. The second falls within the pause of 1000 ms and is
  // dropped, so two calls remain.
  for (const wait of [200, 1100, 0]) {
    dialog.__okBtn.event(Events.click);
    pass(wait);
  }
  expect([changeName.mock.calls, pressed.mock.calls.length]).toEqual([[['Lan', 77], ['Lan', 77]], 0]);
  // Closed while the field has the focus.
  dialog.close();
  pass(500);
  // The key went down while the field had the focus, so it is let go before it is pressed again.
  // This time the shortcut must hear it.
  stage.event(Events.keyUp, { keyCode: 66 });
  stage.event(Events.keyDown, { keyCode: 66 });
  expect(pressed).toHaveBeenCalledTimes(1);
});

test('who lacks the card for a further name reads so, and asks for none', () => {
  const changeName = vi.spyOn(Logics.changeNameLogic, 'changeName').mockClear();
  // An object says that something else opened the window, so the card must be in the pack. The
  // test above passes the bare number 77, for which no such check is made.
  const dialog = Common.dlgMgr.open(ChangeNameDialog, { item: 77, begins: 'Mai', condition: '' });
  dialog.__okBtn.event(Events.click);
  expect([dialog.__input.text, dialog.__condition2.innerHTML, changeName.mock.calls]).toEqual([
    'Mai',
    expect.stringContaining('Cải Danh Phù, bạn chưa có'),
    [],
  ]);
});

test('a reward notice counts down to its end and shows the rewards of this time only', () => {
  const rewards = (count: number) => Array.from({ length: count }, () => ({ item: 77, num: 1 }));
  const dialog = Common.dlgMgr.open(CommonRewardsDialog, { closeTime: 3, str: 'Một', awardList: rewards(5) });
  const shown = [dialog.__labTime.text];
  for (let i = 0; i < 3; i++) {
    pass(1000);
    // After the third second the window is closed, so no text for 0 is collected.
    if (dialog.isPopup) shown.push(dialog.__labTime.text);
  }
  expect(shown).toEqual([3, 2, 1].map((seconds) => `Tự đóng sau ${seconds} giây`));
  pass(500);
  Common.dlgMgr.open(CommonRewardsDialog, { closeTime: 3, str: 'Hai', awardList: rewards(2) });
  // Two rewards and not five: nothing of the first notice is left. They take 2 * 69 - 5 = 133 in
  // width, and the rest is halved to centre them.
  expect([dialog.__listAward.length, dialog.__listAward.x]).toEqual([2, Math.floor((dialog.width - 2 * 69 + 5) / 2)]);
  dialog.destroy();
});

test('rules stand below each other by their kind, and long ones make room', () => {
  const row = (desc: string, type?: number) => ({ desc, type });
  CommonRuleDialog.show(
    [
      { type: 1, data: { 10: row('Ba', 1), 2: row('Hai', 1), 1: row('Một') } },
      { type: 1, data: { 1: row('dài '.repeat(80), 1), 2: row('sau', 1) } },
    ],
    'A,B',
  );
  // `show` returns nothing, so the window is looked up among the open ones.
  const dialog = Game.dlgSprite.children.find((child) => child instanceof CommonRuleDialog) as CommonRuleDialog;
  const rows = (): number[] => dialog.__panelDes.content.children.map(({ y }) => y);
  // The keys are given out of order on purpose. The heading stands at 40, then come 40 + 25 = 65
  // and 65 + 25 = 90. The tabs take 90 of the 430 in height, which leaves 340.
  expect([rows(), dialog.width, dialog.height, dialog.__imgdi.height]).toEqual([[40, 65, 90], 600, 430, 340]);
  dialog.__tab.selectedIndex = 1;
  // If the first row had one line, the second would stand at 50.
  expect(rows()[1]).toBeGreaterThan(90);
  dialog.destroy();
});

test.each([ComSpePelletUpDialog, ComPrivilegeActiveDialog, YbRedPacketPopDialog].map((Dialog) => [Dialog.name, Dialog]))(
  'a click beside %s takes it away',
  (_name, Dialog) => {
    const dialog = Common.dlgMgr.open(Dialog as typeof ComSpePelletUpDialog, { type: 3 });
    // The press goes through the pointer near the corner of the stage, so what lies there has to
    // pass it on to the window.
    for (const act of ['down', 'up'] as const) pointer[act](5, 5);
    expect(dialog.isPopup).toBe(false);
    pass(500);
  },
);

test('an announcement goes at any click, and by itself after ten seconds', () => {
  const first = Common.dlgMgr.open(ComSpePelletUpDialog, { type: 3 });
  // Type 3 raises two things by the same, so the second number is visible as well.
  expect([first.__font.value, first.__font2.value, first.__font2.visible]).toEqual(['+5%', '+5%', true]);
  first.event(Events.click);
  expect(first.isPopup).toBe(false);
  pass(500);
  const second = Common.dlgMgr.open(ComSpePelletUpDialog, { type: 2 });
  pass(5000);
  // Another pill was taken meanwhile.
  Common.dlgMgr.open(ComSpePelletUpDialog, { type: 1 });
  // The window already open has taken the new type: its text changes from the 5% of type 2 to the
  // 2% of type 1.
  expect(second.__font.value).toBe('+2%');
  // The count began again with the second pill. The window is still there 14.8 seconds after it
  // was first opened, and goes once ten seconds have passed since the reopening.
  pass(9800);
  expect(second.isPopup).toBe(true);
  pass(300);
  expect(second.isPopup).toBe(false);
});

test.each([
  { Dialog: VipSuccessDialog, seconds: 10, text: '__desc' },
  { Dialog: YbRedPacketPopDialog, seconds: 3, text: '__txtTime' },
])('$Dialog.name begins with $seconds seconds and stays as long', ({ Dialog, seconds, text }) => {
  const dialog = Common.dlgMgr.open(Dialog as new () => VipSuccessDialog);
  expect((dialog as unknown as Record<string, { text: string }>)[text].text).toContain(String(seconds));
  // Looks 200 ms before the end and again 100 ms after it: for ten seconds, at 9.8 and at 10.1.
  pass(1000 * seconds - 200);
  expect(dialog.isPopup).toBe(true);
  pass(300);
  expect(dialog.isPopup).toBe(false);
});
