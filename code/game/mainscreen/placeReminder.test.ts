/*
 * Checks how reminders share one place on the screen: who is shown, for how long, who may push in
 * and when everybody has to wait. A test places sprites with an urgency through remind, lets fake
 * time pass and reads which of them are visible. The queue and its pause outlive a single test, so
 * beforeEach clears the stage and lets two minutes go by first.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Button } from '#engine/Button';
import { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { pointer } from '#engine/pointer';
import { popupManager } from '#engine/PopupManager';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { DuplicateExitButton } from '#game/dungeon/mapPanels';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { hasReminders, placeReminder, showReminders, Urgency } from './placeReminder';
import { arrangeScreen } from './screenPlan';

// Only the clocks listed here are faked; other timers, such as setInterval, stay real.
vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
afterAll(() => void vi.useRealTimers());

const remind = (urgency = 0): Sprite => {
  const view = new Sprite().size(300, 150);
  placeReminder(view, urgency);
  Game.uiSprite.addChild(view);
  return view;
};

// The 120 s outlast the minute of peace that a reminder of the last test may have left behind.
// Level 300 is well past the newcomers, for whom there is no such pause.
beforeEach(() => {
  stage.removeChildren(true);
  testScreens();
  pass(120_000);
  Game.player.level = 300;
});

// After the first has gone, 50 s are still calm, and 66 s are past the minute, so the second
// appears. At the end hasReminders is false although the third is on show: it tells of those still
// waiting.
test('one reminder, then peace: the next comes a minute later, or when the player looks for it', () => {
  const [first, second, third] = [remind(), remind(), remind()];
  const seen = (): boolean[] => [first, second, third].map((view) => view.visible && view.onStage);
  pass(1000);
  const before = seen();
  first.removeSelf();
  pass(50_000);
  const calm = [seen(), hasReminders()];
  pass(16_000);
  const later = seen();
  second.removeSelf();
  showReminders();
  pass(1000);
  expect([before, calm, later, seen(), hasReminders()]).toEqual([
    [true, false, false],
    [[false, false, false], true],
    [false, true, false],
    [false, false, true],
    false,
  ]);
});

// They come in order of urgency, the negative one last, and the fourth turn is the first view
// again. None is lost by being passed over.
test('who looks for the next one while one stands there sees it at once, and comes round to the first', () => {
  const views = [remind(Urgency.soon), remind(), remind(-1)];
  pass(1000);
  const seen = (): number[] => views.flatMap(({ visible }, i) => (visible ? [i] : []));
  const turns = [seen()];
  for (const _ of views) {
    showReminders();
    pass(500);
    turns.push(seen());
  }
  expect(turns).toEqual([[0], [1], [2], [0]]);
});

test('who looks for them during a talk sees one at once: the talk has closed', () => {
  const talk = new Dialog().size(100, 100);
  // Whatever name is asked for, this dialog is found, so once opened it is taken for the talk.
  const opened = vi.spyOn(Common.dlgMgr, 'getDialogByName').mockReturnValue(talk as never);
  const view = remind();
  popupManager.open(talk);
  pass(1000);
  const before = view.visible;
  showReminders();
  pass(1000);
  expect([before, view.visible]).toEqual([false, true]);
  opened.mockRestore();
});

// While the finger is down the swap is put off, so the click reaches the view that was pressed.
// Afterwards the place stays empty for a moment and stoodAt still claims it, so that a second tap
// there does not send the role walking.
test('a press on a call counts, though something more urgent takes its place; where it has gone the role is sent nowhere', () => {
  const pressed: string[] = [];
  const call = (name: string, urgency: number): Sprite => {
    const view = remind(urgency);
    const button = view.addChild(new Button()).size(300, 150);
    button.on(Events.click, button, () => void pressed.push(name));
    return view;
  };
  const event = call('event', Urgency.hour);
  pass(1000);
  // The middle of a view of 300 by 150, in stage coordinates, as the pointer expects them.
  const { x, y } = event.localToGlobal({ x: 150, y: 75 });
  const gear = call('gear', Urgency.brief);
  // The finger was on its way.
  pass(300);
  pointer.down(x, y, 1);
  pass(1000);
  const whilePressed = [event.visible, gear.visible];
  pointer.up(x, y, 1);
  pass(500);
  const between = [event.visible, gear.visible, Logics.mainScreenLogic.stoodAt(x, y)];
  pass(1000);
  expect([whilePressed, pressed, between, gear.visible, Logics.mainScreenLogic.stoodAt(x, y)]).toEqual([
    [true, false],
    ['event'],
    [false, false, true],
    true,
    false,
  ]);
});

test('a press on a reminder counts, though somebody begins to speak; then it waits until he is done', () => {
  const talk = new Dialog().size(100, 100);
  const opened = vi.spyOn(Common.dlgMgr, 'getDialogByName').mockReturnValue(talk as never);
  const view = remind();
  pass(1000);
  popupManager.open(talk);
  // The steps add up: the view is still there after 200 ms and gone after 600 ms.
  const seen = [200, 400].map((ms) => {
    pass(ms);
    return view.visible;
  });
  popupManager.close(talk);
  pass(1000);
  // Alpha must be back at 1, or the reminder would return half faded.
  expect([...seen, view.visible, view.alpha]).toEqual([true, false, true, 1]);
  opened.mockRestore();
});

// Removing the first starts the peace. Urgency.soon respects it and Urgency.hour does not.
test('what is open but once a day for a short while does not wait for the peace to end', () => {
  const first = remind();
  pass(1000);
  first.removeSelf();
  const [boss, event] = [remind(Urgency.soon), remind(Urgency.hour)];
  pass(1000);
  expect([boss.visible, event.visible]).toEqual([false, true]);
});

test('the call to an event takes the place of a call for help, which comes back after it', () => {
  const help = remind(Urgency.help);
  pass(1000);
  const event = remind(Urgency.hour);
  // Read before any time passes, so the call for help is still in its place; the swap needs a
  // frame.
  const seen = [help.visible];
  pass(2000);
  seen.push(help.visible, event.visible);
  event.removeSelf();
  pass(1000);
  expect([...seen, help.visible]).toEqual([true, false, true, true]);
});

test('nobody is called away from where he has chosen to be, but a call for help is heard at once', () => {
  const inside = vi.spyOn(DuplicateExitButton, 'isShown', 'get').mockReturnValue(true);
  const boss = remind(Urgency.soon);
  pass(10_000);
  const wasCalled = boss.visible;
  const help = remind(Urgency.help);
  pass(1000);
  const wasHeard = help.visible;
  help.removeSelf();
  inside.mockReturnValue(false);
  // Covers the minute of peace that follows the call for help.
  pass(70_000);
  expect([wasCalled, wasHeard, boss.visible]).toEqual([false, true, true]);
  // Into the next fight he does not take it along.
  inside.mockReturnValue(true);
  // No time passes after this call, so the view must be hidden by it directly and not by a later
  // frame.
  arrangeScreen();
  expect(boss.visible).toBe(false);
});

// In there the ordinary reminder may be shown while the call to the event is held back. Outside,
// the event replaces it although its turn is not over.
test('the call to an event that began while he was at another comes as soon as he is out, whatever stands there', () => {
  const inside = vi.spyOn(DuplicateExitButton, 'isShown', 'get').mockReturnValue(true);
  const [event, pill] = [remind(Urgency.hour), remind()];
  pass(1000);
  const seen = [event.visible, pill.visible];
  inside.mockReturnValue(false);
  pass(3000);
  expect([...seen, event.visible, pill.visible]).toEqual([false, true, true, false]);
});

test('between two bosses, where they return, the player hears of an event of the day; while he fights one he does not', () => {
  const inside = vi.spyOn(DuplicateExitButton, 'isShown', 'get').mockReturnValue(true);
  const among = vi.spyOn(Logics.mapLogic, 'isFightBossMap').mockReturnValue(true);
  // Any object will do: it only has to count as a boss being fought, and null below means that
  // there is none.
  const fought = vi.spyOn(Logics.targetLogic, 'boss', 'get').mockReturnValue({} as never);
  const event = remind(Urgency.hour);
  pass(10_000);
  const whileFighting = event.visible;
  fought.mockReturnValue(null);
  pass(10_000);
  expect([whileFighting, event.visible]).toEqual([false, true]);
  for (const one of [inside, among, fought]) one.mockRestore();
});

test('a countdown is seen at once, then lets the others pass', () => {
  const gift = remind();
  pass(1000);
  gift.removeSelf();
  const [another, countdown] = [remind(), remind(Urgency.now)];
  pass(1000);
  const atOnce = [another.visible, countdown.visible];
  // A minute on show and a minute of peace make 120 s, so after 130 s the other one has its turn.
  pass(130_000);
  expect([atOnce, another.visible]).toEqual([[false, true], true]);
});

// The callback marks the end of a turn: 40 s ordinarily, 60 s for a countdown. The next view is
// looked for 300 ms and 600 ms later; the place is empty first in all three cases, and only at
// level 99 is it filled by the second look.
test('whoever has been seen for 40 s leaves, and what counts down after a minute; a newcomer sees the next one at once', () => {
  const stays = ([[0, 300], [Urgency.now, 300], [0, 99]] as const).map(([urgency, level]) => {
    Game.player.level = level;
    const view = new Sprite().size(300, 150);
    const leaves = vi.fn(() => view.removeSelf());
    placeReminder(view, urgency, () => void leaves());
    Game.uiSprite.addChild(view);
    const next = remind();
    let seconds = 0;
    // The limit of 99 keeps a callback that never comes from looping for ever.
    for (; !leaves.mock.calls.length && seconds < 99; seconds++) pass(1000, 100);
    pass(300, 100);
    const isEmpty = !next.visible;
    pass(300, 100);
    const isNext = next.visible;
    next.removeSelf();
    // The three runs share one test, so the peace has to be waited out here as well.
    pass(120_000);
    return [seconds, isEmpty, isNext];
  });
  expect(stays).toEqual([[40, true, false], [60, true, false], [40, true, true]]);
});

test('who finds no place for 40 s lets the next one have a try', () => {
  const reach = vi.spyOn(popupManager, 'canReach').mockReturnValue(false);
  Game.player.level = 50;
  const [first, second] = [remind(), remind()];
  // The second gets its turn after 40 s, then the first gets another after 40 s more.
  const turns = [second, first].map((next) => {
    let seconds = 0;
    for (; !next.visible && seconds < 99; seconds++) pass(1000, 100);
    return seconds;
  });
  reach.mockRestore();
  for (const view of [first, second]) view.removeSelf();
  expect(turns).toEqual([40, 40]);
});

// The looks are at 30, 45 and 115 s. The turn ends at 40 s and the peace at about 100 s, so the
// middle look finds nobody. The first is hidden without a callback of its own.
test('whoever has had his turn is gone as it ends, and peace begins', () => {
  const views = [remind(), remind()];
  const seen = [30_000, 15_000, 70_000].map((ms) => {
    pass(ms, 100);
    return views.map(({ visible }) => visible);
  });
  expect(seen).toEqual([[true, false], [false, false], [false, true]]);
});
