/*
 * Drives the melting dialog through its own buttons and list, with the pack, the first ticks and
 * the melting itself replaced by spies on `resolveEquipModule`. Because `melt` does nothing here,
 * pieces stay in the mocked pack, and whatever vanishes from the list was hidden by the dialog
 * alone. Tests that wait for the redraw, the refusal, the guide or the idle minute run on fake
 * timers, which they start before opening the dialog and put back at the end.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { guideSpots } from '#game/task/GuideLogic';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import * as screens from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { ChoiceMenu } from '#game/ui/ChoiceMenu';
import { testScreens } from '#game/ui/testScreens';
import { resolveEquipModule } from '../ResolveEquipModule';
import { ResolveEquipDialog } from './ResolveEquipDialog';

// The spies sit on objects that all tests share.
afterEach(() => void vi.restoreAllMocks());

/** Nothing but a sword lies in the pack: an old one, or one that he may still want. */
function testFurnace(isOld = true): void {
  testScreens({ itemtype: { 7: { id: 7, name: 'Kiếm' } } });
  vi.spyOn(resolveEquipModule, 'items').mockReturnValue([Object.assign(Item.fromTypeId(7, 1), { id: 1 })]);
  // Decides whether the sword starts ticked; a dialog opened by a task closes at once when nothing
  // is.
  vi.spyOn(resolveEquipModule, 'isChosenFirst').mockReturnValue(isOld);
  vi.spyOn(resolveEquipModule, 'melt').mockReturnValue();
}

// Guide 18 is one the dialog teaches for, guide 1 is not, so the second row counts as a lesson
// only through its task.
test.each([
  { name: 'the story\'s', task: 4222, guide: 18 },
  { name: 'a favour\'s', task: 4201, guide: 1 },
])('$name lesson at the furnace ends by itself', ({ task, guide }) => {
  vi.useFakeTimers();
  testFurnace();
  stage.pressedAtMs = frames.time;
  vi.spyOn(Logics.guideLogic, 'currGuide', 'get').mockReturnValue({ id: guide, type: 3 } as never);
  const furnace = Common.dlgMgr.open(ResolveEquipDialog, task);
  Common.hotSpotManager.pointerToSpot(guideSpots);
  // The guide presses twice: first the melt button, which moves it on to the close button, then
  // that one. After 4 seconds the window must still stand, after 12 it must be gone.
  pass(4000);
  expect(furnace.isPopup).toBe(true);
  pass(8000);
  expect(furnace.isPopup).toBe(false);
  vi.useRealTimers();
});

test('who has nothing old to melt does not see the furnace of a task, only the one that he opens himself', () => {
  testFurnace(false);
  // The null stands for the player opening it himself: it becomes task 0, which skips the early
  // closing.
  const seen = [4201, null].map((task) => {
    const furnace = Common.dlgMgr.open(ResolveEquipDialog, task);
    // The closing is put off with `callLater`, so a frame has to pass before it shows.
    frames.step(16);
    return furnace.isPopup;
  });
  expect(seen).toEqual([false, true]);
});

test('while he chooses, what he has ticked stays ticked, whatever comes into the pack; what melts is gone until it is refused', () => {
  vi.useFakeTimers();
  testScreens({ itemtype: { 7: { id: 7, name: 'Kiếm' } } });
  const pack = [1, 2, 3].map((id) => Object.assign(Item.fromTypeId(7, 1), { id }));
  vi.spyOn(resolveEquipModule, 'items').mockImplementation(() => [...pack]);
  // Pieces 1 and 3 start ticked, 2 does not.
  vi.spyOn(resolveEquipModule, 'isChosenFirst').mockImplementation(({ id }) => id !== 2);
  const melted = vi.spyOn(resolveEquipModule, 'melt').mockReturnValue();
  const furnace = Common.dlgMgr.open(ResolveEquipDialog);
  const ticks = (): unknown[] => furnace.__list.array.map(({ data, isSelected }) => [(data as Item).id, isSelected]);
  // Each press flips one tick, so 1 and 3 become 2 and 3.
  for (const index of [0, 1]) furnace.__list.press(index);
  pack.push(Object.assign(Item.fromTypeId(7, 1), { id: 4 }));
  Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, pack[3]);
  // Longer than the 150 ms for which redraws are gathered. Piece 4 arrives unticked although
  // `isChosenFirst` would take it, since this redraw keeps only earlier ticks.
  pass(200);
  expect(ticks()).toEqual([[1, false], [2, true], [3, true], [4, false]]);
  furnace.__btnResolve.event(Events.click);
  expect([melted.mock.calls[0][0].map(({ id }) => id), ticks()]).toEqual([[2, 3], [[1, false], [4, false]]]);
  // Past the 5 seconds after which a piece still in the pack counts as refused. 2 and 3 come back
  // without their ticks, which were lost when they were hidden.
  pass(5100);
  expect(ticks()).toEqual([[1, false], [2, false], [3, false], [4, false]]);
  vi.useRealTimers();
});

test('opened by a task it goes with that one, or after a minute in which nobody has touched it', () => {
  vi.useFakeTimers();
  // Acts one second before the idle minute is over and looks one second after it.
  const stays = (meanwhile: (furnace: ResolveEquipDialog) => void, task = 77, isDone = false): boolean => {
    testFurnace();
    vi.spyOn(Logics.taskLogic, 'isTaskFinished').mockReturnValue(isDone);
    const furnace = Common.dlgMgr.open(ResolveEquipDialog, task);
    pass(59_000);
    meanwhile(furnace);
    pass(2000);
    return furnace.isPopup;
  };
  const done = (id: number) => (): void => void Common.evtMgr.dispatch(ModuleEvent.task_complete, { id } as never);
  const touch = (furnace: ResolveEquipDialog): void => void furnace.event(Events.click);
  // In order: untouched; touched; touched while another task ends; touched while its own task
  // ends; task 0, which sets no idle limit; and a task finished beforehand, where the touch comes
  // too late.
  expect([
    stays(() => {}),
    stays(touch),
    stays((furnace) => { touch(furnace); done(78)(); }),
    stays((furnace) => { touch(furnace); done(77)(); }),
    stays(done(0), 0),
    stays(touch, 77, true),
  ]).toEqual([false, true, true, false, true, false]);
  vi.useRealTimers();
});

test('what comes out rises piece by piece where it is little, else together; a rank that he chooses is kept, and ticks anew', () => {
  const STONE = 980_000_715;
  testScreens({ itemtype: { 7: { id: 7, name: 'Kiếm' }, [STONE]: { id: STONE, name: 'Đá' }, [STONE + 1]: { id: STONE + 1, name: 'Ngọc' } }, virtualitem: {} });
  const { hookLogic } = Logics;
  vi.spyOn(resolveEquipModule, 'items').mockReturnValue([Object.assign(Item.fromTypeId(7, 1), { id: 1 })]);
  // Follows the setting, so that going from rank 5 to 9 turns the sword from unticked to ticked.
  vi.spyOn(resolveEquipModule, 'isChosenFirst').mockImplementation(() => hookLogic.hookSet.selectedResolve > 5);
  vi.spyOn(resolveEquipModule, 'melt').mockReturnValue();
  // Six is the most that still rises singly, seven is just above it, and item 5 counts as money.
  vi.spyOn(resolveEquipModule, 'yieldOf').mockReturnValue([{ item: STONE, num: 6 }, { item: STONE + 1, num: 7 }, { item: 5, num: 2 }]);
  const saved = vi.spyOn(hookLogic, 'save');
  // Picks the ninth offer at once, without a menu; offers count up from the lowest level, here 1,
  // so that is rank 9.
  vi.spyOn(ChoiceMenu, 'below').mockImplementation((_button, _screen, offered) => void offered[8].run());
  hookLogic.hookSet.selectedResolve = 5;
  const furnace = Common.dlgMgr.open(ResolveEquipDialog);
  const canMelt = !furnace.__btnResolve.disabled;
  furnace.__btnRank.event(Events.click);
  expect([canMelt, !furnace.__btnResolve.disabled, hookLogic.hookSet.selectedResolve, saved.mock.calls.length, furnace.__btnRank.label]).toEqual([
    false,
    true,
    9,
    1,
    '9',
  ]);
  const rises = vi.spyOn(furnace['gains'], 'add').mockReturnValue();
  furnace.__btnResolve.event(Events.click);
  // Six rises of one, then a single rise of seven; the money goes together although it is only
  // two.
  expect(rises.mock.calls.map(([item, count]) => [item, count])).toEqual([...Array.from({ length: 6 }, () => [STONE, 1]), [STONE + 1, 7], [5, 2]]);
  Common.dlgMgr.closeAll();
});

test('a precious piece is ticked once he has agreed, and loses its tick without a question', () => {
  testScreens({ itemtype: { 7: { id: 7, name: 'Kiếm', resolvetype: 2 }, 8: { id: 8, name: 'Mũ' } } });
  vi.spyOn(resolveEquipModule, 'items').mockReturnValue([7, 8].map((type) => Object.assign(Item.fromTypeId(type, 1), { id: type })));
  vi.spyOn(resolveEquipModule, 'isChosenFirst').mockReturnValue(false);
  // Leaves the question open, so that the test can answer it through the recorded callback.
  const asked = vi.spyOn(screens, 'askPlayer').mockReturnValue(undefined as never);
  const furnace = Common.dlgMgr.open(ResolveEquipDialog);
  const ticks = (): unknown[] => furnace.__list.array.map(({ isSelected }) => isSelected);
  const press = (index: number): void => { furnace.__list.press(index); };
  press(1);
  press(0);
  const seen = [ticks()];
  const [[text, answer]] = asked.mock.calls;
  // The same callback is answered twice: no leaves the ticks alone, yes adds the one for the first
  // piece.
  for (const yes of [false, true]) {
    answer!(yes);
    seen.push(ticks());
  }
  // Taking a tick away skips the questions, so the count of calls stays at one.
  press(0);
  expect([text, seen, ticks(), asked.mock.calls.length]).toEqual([
    'Luyện hóa Kiếm? Vật phẩm này rất hiếm.', [[false, true], [false, true], [true, true]], [false, true], 1,
  ]);
  Common.dlgMgr.closeAll();
});
