/*
 * Plays out on a faked clock when windows that nobody asked for may open, and when they go again.
 * What stands in the way are three flags behind spies on `Logics`, joined in some tests by sprites
 * on the stage, a press or the end of a fight. A test sets these, asks for a window or a message,
 * moves time on with `pass` and checks what has opened. The waiting code looks once a second, so a
 * change made while it waits shows only after some time has passed. The time of the last opening
 * is kept in the module and outlives a test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { popupManager } from '#engine/PopupManager';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { standAs } from '#game/mainscreen/screenPlan';
import { ModuleEvent } from '#game/ModuleEvent';
import { isStorySeen } from '#game/task/presence';
import { testScreens } from '#game/ui/testScreens';
import { openFirst, openUnasked, openOnceStoryWaits, whenCalm } from './openUnasked';

let isBusy = true;
let isFighting = true;
let isNewcomer = true;
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens({});
  // One opens a minute.
  pass(60_000);
  // The spies read these flags at every call, so a test may turn one while a window waits. All
  // three start as hindrances: a test that wants a free player has to clear them itself.
  isBusy = true;
  isFighting = isNewcomer = true;
  vi.spyOn(Logics.driverLogic, 'isHeld').mockImplementation(() => isBusy);
  vi.spyOn(Logics.autoFightLogic, 'autoFighting', 'get').mockImplementation(() => isFighting);
  vi.spyOn(Logics.newcomerLogic, 'isNewcomer', 'get').mockImplementation(() => isNewcomer);
});
afterEach(() => void vi.useRealTimers());

test.each([
  { name: 'goes when nobody touches it', touchedMs: 0, closed: 1 },
  { name: 'stays for whoever has pressed something meanwhile', touchedMs: 30_000, closed: 0 },
])('a window that nobody asked for $name', ({ touchedMs, closed }) => {
  const close = vi.spyOn(Common.dlgMgr, 'close').mockReturnValue();
  const scripts: ((screen: never) => void)[] = [];
  Common.moduleMgr.getScreen = (_feature, _name, use) => void scripts.push(use as never);
  // `splice(0)` empties the list before the first script runs, so one that is asked for again
  // meanwhile waits for the next `arrive`.
  const arrive = (): void => { for (const use of scripts.splice(0)) use({} as never); };
  const [offer, gift, talk] = ['offer', 'gift', 'talk'].map((name) => ({ name }) as unknown as Dialog);
  // Opening holds the player, and `opendlg` tells `openedBy` which dialog has come. Of two that
  // wait, the second therefore finds him busy and goes on looking.
  const opened = (dialog: Dialog) => vi.fn(() => {
    isBusy = true;
    Common.evtMgr.dispatch(ModuleEvent.opendlg, dialog);
  });
  const opens = [opened(offer), opened(gift)];
  // Either may come first.
  const calls = (): number[] => opens.map(({ mock }) => mock.calls.length).sort();
  for (const open of opens) openUnasked('common', 'MessageBoxDialog', open);
  // The fight is the last hindrance to go, so the 30 seconds of rest count from about there: after
  // 28 no script is asked for, after 32 both are.
  for (const goesOn of [() => { isBusy = false; }, () => { isNewcomer = false; }, () => { isFighting = false; }]) {
    pass(5000);
    expect(scripts).toEqual([]);
    goesOn();
  }
  // What the fight has brought is looked at first.
  pass(28_000);
  expect(scripts).toEqual([]);
  pass(4000);
  // Both scripts come late, and the player has begun to talk meanwhile.
  opened(talk)();
  arrive();
  pass(5000);
  expect(calls()).toEqual([0, 0]);
  // Both still look once a second, so 1.5 seconds are enough for them to ask for their scripts
  // anew.
  isBusy = false;
  pass(1500);
  arrive();
  pass(3000);
  expect(calls()).toEqual([0, 1]);
  const first = opens[0].mock.calls.length ? offer : gift;
  // The press comes about 30 seconds in and ends the countdown of a minute, so the 61 seconds that
  // follow close nothing.
  if (touchedMs) {
    pass(touchedMs);
    stage.event(Events.mouseDown, { target: stage });
  }
  pass(61_000);
  expect(close.mock.calls).toEqual(closed ? [[first]] : []);
  // At least 60 seconds have gone by since the first opened, so only the held player still kept
  // the second one back.
  isBusy = false;
  pass(3000);
  arrive();
  expect(calls()).toEqual([1, 1]);
});

test('what is open for a short while and calls the player is covered by nothing that he has not asked for', () => {
  isBusy = isFighting = isNewcomer = false;
  Common.moduleMgr.getScreen = (_feature, _name, use) => use({} as never);
  const call = new Sprite();
  placeReminder(call, Urgency.hour);
  // Something brief stands before it.
  const gear = new Sprite();
  placeReminder(gear, Urgency.brief);
  for (const view of [gear, call]) stage.addChild(view);
  pass(1000);
  const open = vi.fn();
  openUnasked('common', 'MessageBoxDialog', open);
  pass(5000);
  expect(open).not.toHaveBeenCalled();
  // With both gone, one of the next looks finds nothing that calls the player, and the window
  // opens within the 3 seconds.
  gear.destroy();
  call.destroy();
  pass(3000);
  expect(open).toHaveBeenCalledOnce();
});

test.each([
  { what: 'a talk', isTouched: false },
  { what: 'a talk', isTouched: true },
  { what: 'a fight', isTouched: false },
])('$what waits for no window that nobody asked for, but for whoever has pressed something there: $isTouched', ({ what, isTouched }) => {
  isBusy = isFighting = isNewcomer = false;
  Common.moduleMgr.getScreen = (_feature, _name, use) => use({} as never);
  const [offer, talk] = [new Dialog(), Object.assign(new Dialog(), { isModal: false })];
  const open = (dialog: Dialog): void => {
    popupManager.open(dialog);
    Common.evtMgr.dispatch(ModuleEvent.opendlg, dialog);
  };
  const close = vi.spyOn(Common.dlgMgr, 'close').mockImplementation((dialog) => popupManager.close(dialog as Dialog, undefined, true));
  openUnasked('common', 'MessageBoxDialog', () => open(offer));
  if (isTouched) {
    // The event runs `stay`, which takes the offer out of `untouched` and stops watching for other
    // dialogs, so the talk no longer closes it.
    stage.pressedAtMs = frames.time;
    stage.event(Events.mouseDown, { target: stage });
  }
  // Asked while the offer stands alone, before the talk or the fight could close it.
  const goesOn = isStorySeen();
  if (what === 'a talk') open(talk);
  else {
    isFighting = true;
    // A talk closes the offer at once through `opendlg`, but a fight is noticed only by the look
    // each second: 1100 ms cover one.
    pass(1100);
  }
  expect([goesOn, popupManager.isOpen(offer)]).toEqual([!isTouched, isTouched]);
  for (const dialog of [offer, talk]) dialog.destroy();
  close.mockRestore();
});

test('it does not come up under the finger of whoever has just pressed something', () => {
  isBusy = isFighting = isNewcomer = false;
  Common.moduleMgr.getScreen = (_feature, _name, use) => use({} as never);
  const close = vi.spyOn(Common.dlgMgr, 'close').mockReturnValue();
  const open = vi.fn(() => Common.evtMgr.dispatch(ModuleEvent.opendlg, { name: 'offer' } as unknown as Dialog));
  // After 2 seconds the press is still nearer than the 3 that `isAway` is asked for; after 4 it is
  // not.
  stage.pressedAtMs = frames.time;
  openUnasked('common', 'MessageBoxDialog', open);
  const seen = [2000, 2000].map((ms) => {
    pass(ms);
    return open.mock.calls.length;
  });
  expect(seen).toEqual([0, 1]);
  // The next one keeps away from the first.
  openUnasked('common', 'MessageBoxDialog', open);
  // The first opened at most 2 seconds ago: 50 more stay below the minute between two windows, 62
  // exceed it.
  const later = [50_000, 12_000].map((ms) => {
    pass(ms);
    return open.mock.calls.length;
  });
  expect(later).toEqual([1, 2]);
  close.mockRestore();
});

test('it does not come before whoever has been asked something, and has only seconds to answer', () => {
  isBusy = isFighting = isNewcomer = false;
  const question = stage.addChild(new Sprite().size(100, 50));
  // `whenCalm` looks at once, so the question has to stand before it is called, or `tell` would
  // run immediately.
  standAs(question, 'question');
  pass(100);
  const tell = vi.fn();
  whenCalm(tell);
  pass(5000);
  expect(tell).not.toHaveBeenCalled();
  question.destroy();
  pass(2000);
  expect(tell).toHaveBeenCalled();
});

test('what comes right after a fight waits as long as what came during it', () => {
  isBusy = isFighting = isNewcomer = false;
  Common.moduleMgr.getScreen = (_feature, _name, use) => use({} as never);
  const open = vi.fn();
  // `isFighting` is false throughout, so no look sees a fight and only `endedAtMs` tells of it. 5
  // and 23 seconds make 28, too few; 4 more make 32.
  Logics.autoFightLogic.endedAtMs = frames.time;
  pass(5000);
  openUnasked('common', 'MessageBoxDialog', open);
  const seen = [23_000, 4000].map((ms) => {
    pass(ms);
    return open.mock.calls.length;
  });
  expect(seen).toEqual([0, 1]);
});

test('what tells him something waits until he has arrived', () => {
  isBusy = isFighting = isNewcomer = false;
  const walking = vi.spyOn(Logics.mapLogic, 'isAutoRuning', 'get').mockReturnValue(true);
  const tell = vi.fn();
  whenCalm(tell);
  const told = [true, false].map((walks) => {
    walking.mockReturnValue(walks);
    pass(5000);
    return tell.mock.calls.length;
  });
  expect(told).toEqual([0, 1]);
  walking.mockRestore();
});

test.each([
  { now: 'hunts in the fields', walks: false, boss: null, opened: ['first', 'calm'] },
  { now: 'goes on with the story', walks: true, boss: null, opened: ['first'] },
  { now: 'fights a boss', walks: false, boss: {}, opened: [] },
])('while the role $now, however long, he is told $opened', ({ walks, boss, opened }) => {
  // `isFighting` stays true from `beforeEach`: neither way of opening asks `isEngaged`, so hunting
  // holds nothing back.
  isBusy = isNewcomer = false;
  Common.moduleMgr.getScreen = (_feature, _name, use) => use({} as never);
  const spies = [
    vi.spyOn(Logics.mapLogic, 'isAutoRuning', 'get').mockReturnValue(walks),
    vi.spyOn(Logics.targetLogic, 'boss', 'get').mockReturnValue(boss as never),
  ];
  const told: string[] = [];
  openFirst('common', 'MessageBoxDialog', () => void told.push('first'));
  // This one also needs `isLed` to be false, which is why walking stops it but not `openFirst`. A
  // boss stops both.
  openOnceStoryWaits('common', 'MessageBoxDialog', () => void told.push('calm'));
  pass(5000);
  expect(told).toEqual(opened);
  for (const spy of spies) spy.mockRestore();
});
