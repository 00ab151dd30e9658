/*
 * Puts questions to the player through the dialog manager and checks what their handlers are told.
 * Many tests call ask, which shows a message box whose handler records into answers, and then
 * press a button, close the box or send an event. The results seen here are 1 for agreed, 2 for
 * declined and 0 for a question that went away undecided. The answers array is shared by all tests
 * and emptied before each.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { Handler } from '#engine/Handler';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { asked } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { askPlayer } from '#game/module/screens';
import { CommonBatchBuyDialog } from '#game/ui/buy/CommonBatchBuyDialog';
import { testScreens } from '#game/ui/testScreens';
import { MessageBoxData } from './MessageBoxData';
import { MessageBoxDialog } from './MessageBoxDialog';
import { PriceQuestionDialog } from './PriceQuestionDialog';

// Only the clocks are faked: advanceTimersByTime moves the time that code reads, while frames have
// to be stepped separately.
vi.useFakeTimers({ toFake: ['performance', 'Date'] });
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

const KEY = 13000;
const answers: unknown[][] = [];
const told = (...values: unknown[]): void => void answers.push(values);
const box = (): MessageBoxDialog | null => Common.dlgMgr.getDialog(MessageBoxDialog);

beforeEach(() => {
  testScreens();
  answers.length = 0;
});

function ask(key: number | string | null, canSilence = true, text = 'Mua?'): void {
  // The handler's bound argument comes first, then the result, then the params, so agreeing is
  // recorded as ['bound', 1, 'params'].
  MessageBoxDialog.show(MessageBoxData.create(key, text, new Handler(null, told, ['bound']), 'params', 3, null, null, canSilence));
}

test('buttons say what the question has them say', () => {
  // This askPlayer opens the dialog by its name; the call is led to the class itself, so that the
  // box is there at once.
  vi.spyOn(Common.dlgMgr, 'openByName').mockImplementation((_feature, _name, data) => Common.dlgMgr.open(MessageBoxDialog, data as MessageBoxData));
  const captions = (more?: Partial<MessageBoxData>): string[] => {
    askPlayer('Đi không?', told, more);
    return [box()!.__okBtn.label, box()!.__cancelBtn.label];
  };
  // The second question names no labels and gets the usual ones: those of the first must not stick
  // to the box.
  expect([captions({ okLabel: 'Đi ngay', cancelLabel: 'Ở lại' }), captions()]).toEqual([['Đi ngay', 'Ở lại'], ['Đồng ý', 'Hủy']]);
});

// The stored text is a row of keys, each closed by a hyphen, so '13000--' holds 13000 and an empty
// entry. A stored key silences a question only if that question may be silenced and its key is a
// real one: null, '', -1 and 0 are still asked.
test.each([
  { name: 'switched off', buf: '13000-', key: KEY, asks: false },
  { name: 'another one is switched off', buf: '13001-', key: KEY, asks: true },
  { name: 'without a tick: always asked', buf: '13000-', key: KEY, canSilence: false, asks: true },
  { name: 'no key, and an empty one stored', buf: '13000--', key: null, asks: true },
  { name: 'an empty key', buf: '13000--', key: '', asks: true },
  { name: 'the key of nothing', buf: '-1-', key: -1, asks: true },
  { name: 'no function', buf: '0-', key: 0, asks: true },
])('a question: $name', ({ buf, key, canSilence, asks }) => {
  Logics.confirmLogic.updateStr(buf);
  ask(key, canSilence);
  // A silenced question opens nothing and is answered 1 at once, as if the player had agreed.
  expect([answers, box()?.isPopup ?? false]).toEqual(asks ? [[], true] : [[['bound', 1, 'params']], false]);
});

test('a tick is kept by the server and holds from the next question on', () => {
  ask(KEY);
  box()!.__checkTips.selected = true;
  box()!.__okBtn.event(Events.click);
  expect(asked).toContainEqual(['saveClientText', 5, `${KEY}-`]);
  ask(KEY);
  // The first answer comes from the button, the second from the stored key without a click.
  expect(answers).toEqual([['bound', 1, 'params'], ['bound', 1, 'params']]);
  // The tick of one question is not that of the next.
  ask(KEY + 1);
  expect(box()!.__checkTips.selected).toBe(false);
});

test('who ticks and says no is asked again', () => {
  for (let i = 0; i < 2; i++) {
    ask(KEY + 3);
    expect(box()!.isPopup).toBe(true);
    box()!.__checkTips.selected = true;
    // Half a second lies between the clicks, because one that follows another too quickly does not
    // count as an answer.
    vi.advanceTimersByTime(500);
    box()!.__cancelBtn.event(Events.click);
  }
  expect(answers.map(([, result]) => result)).toEqual([2, 2]);
});

// Mode 3 answers without opening the box, mode 2 opens it without the tick even though the
// question allows one.
test.each([
  { mode: 1, asks: 'with a tick' },
  { mode: 2, asks: 'without' },
  { mode: 3, asks: 'not at all' },
])('his settings say how he is asked: $mode, $asks', ({ mode, asks }) => {
  vi.spyOn(Logics.notifyLogic, 'getModelType').mockReturnValue(mode);
  ask(KEY + 4);
  // Answers are looked at first, since in the last mode there need be no box to look into.
  expect(answers.length ? 'not at all' : box()!.__checkTips.visible ? 'with a tick' : 'without').toBe(asks);
});

test('what he has to choose has no way out but its buttons, and ends with what asked; a notice has one button', () => {
  const ways = (): boolean[] => [box()!.canEscape, box()!.__frame.closeButton.visible, box()!.__cancelBtn.visible];
  MessageBoxDialog.show({ ...MessageBoxData.create(null, 'Đi đâu?', told), mustChoose: true });
  expect(ways()).toEqual([false, false, true]);
  // Closing from outside is the way out that remains; the handler then gets 0, which is neither
  // button.
  Common.evtMgr.dispatch(ModuleEvent.onCloseMessageboxdlg);
  for (let i = 0; i < 10; i++) frames.step(50);
  expect([answers.map(([result]) => result), box()?.isPopup ?? false]).toEqual([[0], false]);
  MessageBoxDialog.show(MessageBoxData.create(null, 'Đã xong'));
  expect(ways()).toEqual([true, true, false]);
});

test('a tick for this run is not kept by the server', () => {
  // The same object is shown twice. The second showing has to be answered by the tick of the
  // first, with nothing sent to the server.
  const question = { ...MessageBoxData.create(KEY + 2, 'Mua?', told, 'params', 3, null, null, true), forRun: true };
  MessageBoxDialog.show(question);
  box()!.__checkTips.selected = true;
  box()!.__okBtn.event(Events.click);
  MessageBoxDialog.show(question);
  expect([answers.length, asked.filter(([name]) => name === 'saveClientText')]).toEqual([2, []]);
});

test('each question is answered once: by a button, by the next question, or with "gone"', () => {
  ask(null, false, 'Một');
  // The box is taken over by the second question, which ends the first with 0.
  ask(null, false, 'Hai');
  expect([answers, box()!.__str1.innerHTML]).toEqual([[['bound', 0, 'params']], 'Hai']);
  vi.advanceTimersByTime(500);
  box()!.__cancelBtn.event(Events.click);
  ask(null);
  box()!.close();
  for (let i = 0; i < 10; i++) frames.step(50);
  vi.advanceTimersByTime(500);
  frames.step(50);
  // In order: the first question was replaced, the second declined, the third closed. The extra
  // time and frames before this would bring out a second answer to the last one.
  expect(answers.map(([, result]) => result)).toEqual([0, 2, 0]);
});

test.each([
  { name: 'yes or no', Question: MessageBoxDialog, data: () => MessageBoxData.create(null, 'Mua?', told) },
  { name: 'which of two prices', Question: PriceQuestionDialog, data: () => ({ content: 'Mua?', okstr: '5', cancelstr: '9' }) },
  { name: 'how many', Question: CommonBatchBuyDialog, data: () => ({ goodsType: 7, costType: 1, unitPrice: 5, handler: told }) },
])('a question ends with the event that it is about: $name', ({ Question, data }) => {
  const event = new Followed<'runs'>();
  let runs = true;
  // Reading through the event ties the condition to it, so that changed('runs') can make the open
  // dialog ask again whether it is over.
  const isOver = (): boolean => {
    event.read('runs');
    return !runs;
  };
  const question = Common.dlgMgr.open(Question as typeof MessageBoxDialog, { ...data(), isOver } as MessageBoxData)!;
  frames.step(50);
  expect(question.isPopup).toBe(true);
  runs = false;
  event.changed('runs');
  for (let i = 0; i < 10; i++) frames.step(50);
  // A handler may hear 0 when its question ends by itself; only a result other than that would be
  // a choice nobody made.
  expect([answers.filter(([answer]) => answer), question.isPopup]).toEqual([[], false]);
});

test('whether he wants to go somewhere is asked no longer than until he is there', () => {
  let isThere = false;
  // This condition reads a plain variable, so nothing is noticed when it turns true; the box looks
  // again at the map change. The first change finds it false and leaves the box open, the second
  // closes it with 0.
  MessageBoxDialog.show({ ...MessageBoxData.create(null, 'Đến đó ngay?', told), isOver: () => isThere });
  const stands = [false, true].map((arrives) => {
    isThere = arrives;
    Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap);
    for (let i = 0; i < 10; i++) frames.step(50);
    return box()?.isPopup ?? false;
  });
  expect([stands, answers.map(([result]) => result)]).toEqual([[true, false], [0]]);
});

test('an answer may ask the next question, which a double click on the first does not answer', () => {
  MessageBoxDialog.show(MessageBoxData.create(null, 'Một', () => ask(null, false, 'Hai')));
  // The first click answers the first question, whose handler opens the second. The click 200 ms
  // later is ignored; after 300 more, 500 in all, the click below counts.
  for (const wait of [200, 300]) {
    box()!.__okBtn.event(Events.click);
    expect([box()!.isPopup, box()!.__str1.innerHTML, answers]).toEqual([true, 'Hai', []]);
    vi.advanceTimersByTime(wait);
  }
  box()!.__okBtn.event(Events.click);
  expect(answers).toEqual([['bound', 1, 'params']]);
});

test('at five in the morning everything is asked again', () => {
  const { confirmLogic } = Logics;
  confirmLogic.updateStr('13000-');
  vi.setSystemTime(new Date('2026-05-06T04:00:00Z'));
  // Server time follows the faked date and the zone is 0, so 05:00Z is five o'clock on the server.
  Object.defineProperty(Common.timMgr, 'serverTime', { get: () => Date.now(), configurable: true });
  Object.defineProperty(Common.timMgr, 'serverTimeZone', { get: () => 0, configurable: true });
  confirmLogic.timeHoursChange();
  expect(confirmLogic.confirmArr).toEqual(['13000']);
  vi.setSystemTime(new Date('2026-05-06T05:00:00Z'));
  confirmLogic.timeHoursChange();
  // At four the key was still there; at five the list is emptied and the empty text is saved in
  // its place.
  expect([confirmLogic.confirmArr, asked.at(-1)]).toEqual([[], ['saveClientText', 5, '']]);
});
