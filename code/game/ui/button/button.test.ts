/*
 * Checks how a CommonButton answers a press, a server event and changes to its record. The helper
 * make puts a button with a shown record on the stage. The tests then press it by its click event,
 * change the record it holds, or let time run. Results are read from the button itself, from
 * Logics.mainScreenLogic and from two mocks, open and save. The list of noted functions and the
 * calls of the mocks start empty in each test.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { NotifyBubbleType } from '#game/mainscreen/NotifyBubbleType';
import { NotifyData } from '#game/mainscreen/NotifyData';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { testScreens } from '#game/ui/testScreens';
import { CommonButton } from './CommonButton';

// Only the clock readings are faked. Timers such as setTimeout stay real, so a test moves time on
// itself through pass or frames.step.
vi.useFakeTimers({ toFake: ['performance', 'Date'] });
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

/**
 * No real dialog opens in these tests. Clearing the mocks before each test forgets their calls but
 * keeps this null result.
 */
const open = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
const save = vi.fn();

beforeEach(() => {
  testScreens();
  vi.clearAllMocks();
  Logics.mainScreenLogic.newGameFunNumber = [];
  Logics.mainScreenLogic.saveNewGameFunNumber = save;
});

/**
 * What is given in over wins over isShow: true, which is how a case can ask for a hidden button.
 */
function make(funID: number, over: Partial<NotifyData> = {}): CommonButton {
  return stage.addChild(new CommonButton(Object.assign(new NotifyData(funID), { isShow: true }, over)));
}

// The first case notes two numbers, the function and its owner in that order, with a single save.
// In the third the list holds SHOP before and after, so 1 > 1 is false and no save is expected.
test.each([
  { name: 'a new function is opened and noted', over: { bubble: NotifyBubbleType.Juan, owner: Fun.FULIHALL }, seen: [Fun.SHOP, Fun.FULIHALL], opens: true },
  { name: 'one with a red dot is not noted', over: { bubble: NotifyBubbleType.Notice }, seen: [], opens: true },
  { name: 'one known already is not saved again', over: {}, known: [Fun.SHOP], seen: [Fun.SHOP], opens: true },
  { name: 'a hidden one does nothing', over: { isShow: false }, seen: [], opens: false },
  { name: 'a collection opens its panel', over: { iscollection: true }, seen: [], opens: false },
])('pressed: $name', ({ over, known = [], seen, opens }) => {
  // The button gets a copy. Were it to add to the array of the case itself, known would grow with
  // it and the expected number of saves would come out as 0.
  Logics.mainScreenLogic.newGameFunNumber = [...known];
  make(Fun.SHOP, over).event(Events.click);
  expect([open.mock.calls, Logics.mainScreenLogic.newGameFunNumber, save.mock.calls.length]).toEqual([
    opens ? [[Fun.SHOP]] : [],
    seen,
    seen.length > known.length ? 1 : 0,
  ]);
});

test('the VIP card takes the week card off the screen', () => {
  const weekCard = Object.assign(new NotifyData(Fun.WEEKCARD), { isShow: true });
  // Whatever number is asked for, the week card's record comes back, so the test can see it being
  // hidden.
  Logics.mainScreenLogic.getRegisterNotifyData = () => weekCard;
  make(Fun.VIP_CARD).event(Events.click);
  expect(weekCard.isShow).toBe(false);
});

test('the week card looks another way until the third day, once the server has told which it is', () => {
  const today = vi.spyOn(Common.timMgr, 'openServerDay', 'get').mockReturnValue(0);
  const skin = vi.spyOn(CommonButton.prototype, 'setIconSkin');
  make(Fun.WEEKCARD);
  // The button is made on day 0 and each event makes it choose its skin again. Days 2 and 3 give
  // the number plus one, day 4 the plain number, so the change lies between 3 and 4. Only the last
  // call counts, as the spy also hears earlier ones.
  const skins = [2, 3, 4].map((day) => {
    today.mockReturnValue(day);
    Common.evtMgr.dispatch(ModuleEvent.server_time_init);
    return skin.mock.lastCall?.[0];
  });
  expect(skins).toEqual([Fun.WEEKCARD + 1, Fun.WEEKCARD + 1, Fun.WEEKCARD]);
  today.mockRestore();
  skin.mockRestore();
});

test('the words below an icon are pressed as the icon is', () => {
  const button = make(Fun.FULIHALL, { bottomtext: 'Thêm +8', position: { x: 40, y: 50 } });
  pass(50);
  // The point is given in the button's own coordinates, while hitTest is asked in those of the
  // stage.
  const below = button.localToGlobal({ x: 33, y: 80 });
  expect(button.contains(stage.hitTest(below.x, below.y))).toBe(true);
});

test('a button follows its record: animation, captions and place', () => {
  const button = make(Fun.FULIHALL, { effectType: 2, movieAnimationPrefix: 'qmzz_000', bottomtext: '01:00', position: { x: 40, y: 50 } });
  const movies = (): number => button.children.filter((child) => child instanceof MovieAnimation).length;
  const children = button.numChildren;
  expect([movies(), button.x, Common.hotSpotManager.getHotSpotTargetById(`distribute_open${Fun.FULIHALL}`)?.target]).toEqual([1, 40, button]);
  // Only the record changes and nothing is called on the button: one frame is enough for it to
  // follow. Two children go, yet the movie stays with effectType 0 and leaves with 3.
  button.notify.effectType = 0;
  button.notify.bottomtext = '';
  frames.step(16);
  expect([movies(), button.numChildren]).toEqual([1, children - 2]);
  button.notify.effectType = 3;
  frames.step(16);
  expect(movies()).toBe(0);
});

test('the sponsorship keeps its place, wiggles and comes to rest', () => {
  const button = make(Fun.QUANMINZANZHU, { position: { x: 1, y: 2 } });
  // Its feature hears from the server only later.
  button.notify.effectType = 2;
  // The record's place of 1, 2 is not used: the button stands at 850, 200. It is turned after 3200
  // and upright again at 5200 in all.
  pass(3200);
  expect([button.x, button.y, button.rotation !== 0]).toEqual([850, 200, true]);
  pass(2000);
  expect(button.rotation).toBe(0);
  button.destroy();
});
