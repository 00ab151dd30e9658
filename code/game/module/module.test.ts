/*
 * Drives the module manager, the dialog helpers and the task links against feature scripts that
 * arrive late, fail or never come. The tests set sources whose promises they control, ask for
 * something, move the fake clock with `pass`, and compare what was recorded in plain arrays. A
 * fresh manager and feature are set up before each test, while `Logics` and `Game` are shared
 * objects that tests patch in place. Later tests cover the notices a player sees, requests that
 * overtake one another, and the hours at which shared-server functions open.
 */
import { afterAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { TimerManager } from '#core/TimerManager';
import { frames } from '#engine/frames';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { openFunctions, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { DialogManager } from '#game/managers/DialogManager';
import { HotkeyManager } from '#game/managers/HotkeyManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { DialogBase } from '#game/ui/DialogBase';
import { WorldEvent } from '#game/WorldEvent';
import { DialogUtils } from './DialogUtils';
import { ModuleBase } from './ModuleBase';
import { ModuleManager } from './ModuleManager';
import { SingleView } from './screens';
import { isOpening } from './tellIfLate';
import { TextLinkUtils } from './TextLinkUtils';

// Timers and the date stand still until a test moves them, so the retries and delays below take no
// real time and do not depend on the day of the run.
vi.useFakeTimers({ now: Date.UTC(2026, 2, 1) });
afterAll(() => void vi.useRealTimers());

/**
 * Writes down the order in which its hooks are called. `newDay` is called by the base class, which
 * is why 'day' turns up in the expectations without a test asking for it.
 */
class Feature extends ModuleBase {
  readonly calls: string[] = [];
  override initModule(): void {
    this.calls.push('init');
    super.initModule();
  }
  /**
   * The flag is read while the hook runs: false at the first login, true at later ones. A base
   * class that set it before calling the hook would break the expected text.
   */
  override loginOk(): void { this.calls.push(`login, known before: ${this._isLoginOk}`); }
  override midNight(): void { this.calls.push('midnight'); }
  protected override newDay(): void { this.calls.push('day'); }
}

class ShopDialog extends DialogBase {}

let feature: Feature;
/**
 * How many of the next script calls fail. With 4, the first four calls throw and the fifth
 * delivers; counting on below zero does no harm, as the check is for more than zero.
 */
let fails = 0;
const script = vi.fn(async () => {
  if (fails-- > 0) throw new Error('no connection');
  // `feature` is read when the script is called, not when the mock is made. So each test gets its
  // own instance, and may still replace `initModule` before the script comes.
  return { module: feature };
});

beforeEach(() => {
  testGame();
  Game.player.level = 200;
  openFunctions([5000]);
  feature = new Feature();
  fails = 0;
  script.mockClear();
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  Common.dlgMgr = new DialogManager();
  Common.hotKeyMgr ??= new HotkeyManager();
  Common.moduleMgr = new ModuleManager();
  Common.moduleMgr.setSources({ shop: { script, screens: async () => ({ ShopDialog }), opens: { functions: [5000] } } });
});

/**
 * Moves both clocks by the same time: first the fake timers, then the engine's frames. The last
 * advance by 0 ms lets promises settle that the frame step has set off; without it an expectation
 * could run before their callbacks.
 */
async function pass(ms: number): Promise<void> {
  await vi.advanceTimersByTimeAsync(ms);
  frames.step(ms);
  await vi.advanceTimersByTimeAsync(0);
}

describe('feature scripts', () => {
  test('come once however often asked, serve all in order after their start, and hear of the login behind them', async () => {
    const served: unknown[] = [];
    const { moduleMgr } = Common;
    // Records how many hooks had run when the callback was served. The expected 3 stands for init,
    // login and day: the login came while the script was still on its way, and is made up for
    // before anyone is served.
    moduleMgr.loadModule('shop', (name, parameter) => served.push([name, parameter, feature.calls.length]), 1);
    moduleMgr.loadModule('shop', () => served.push(2));
    Logics.execute(WorldEvent.loginOk);
    await pass(10);
    expect([served, script.mock.calls.length]).toEqual([[['shop', 1, 3], 2], 1]);
    moduleMgr.loadModule('shop', () => served.push('at once'));
    expect(served.at(-1)).toBe('at once');
    Logics.execute(WorldEvent.loginOk);
    Logics.execute(WorldEvent.loginOk);
    // The change of the hour leaves no entry in the calls expected below; midnight leaves two, its
    // own and the day's.
    Logics.execute(WorldEvent.timeHoursChange);
    Logics.execute(WorldEvent.midNight);
    const again = ['login, known before: true', 'day'];
    expect(feature.calls).toEqual(['init', 'login, known before: false', 'day', ...again, ...again, 'midnight', 'day']);
  });

  test('stay away where the feature has nothing for the player, and its functions count as missing', async () => {
    Common.moduleMgr.setSources({ shop: { script, opens: { functions: [5000], isHere: () => false } } });
    const ready = vi.fn();
    // The callback is expected to run once although no script was fetched: whoever waits for the
    // function must not hang on a feature that is not here.
    Common.moduleMgr.functionOpened(5000, ready);
    DialogUtils.openDialogBySystmeId(5000);
    await pass(10);
    expect([script.mock.calls.length, ready.mock.calls.length, Common.moduleMgr.featuresOf(5000)]).toEqual([0, 1, []]);
  });

  test('that do not arrive are asked for again, and once more at the next opening', async () => {
    // The first request uses up three of the four failures and gives up. The second meets the
    // fourth, then succeeds, which makes five calls. `opened` was handed in twice but runs once,
    // so the request that was given up is not served afterwards.
    fails = 4;
    const opened = vi.fn();
    Common.moduleMgr.loadModule('shop', opened);
    for (let second = 0; second < 8; second++) await pass(1000);
    expect([script.mock.calls.length, opened.mock.calls.length]).toEqual([3, 0]);
    Common.moduleMgr.loadModule('shop', opened);
    for (let second = 0; second < 3; second++) await pass(1000);
    expect([script.mock.calls.length, opened.mock.calls.length]).toEqual([5, 1]);
  });

  test('come by themselves once the line is back, however long it was away, and then their function is announced', async () => {
    // Seven failures are more than the three tries a plain `loadModule` makes in the test before.
    // An opened function keeps asking beyond that, and the eighth call brings the script.
    fails = 7;
    const announce = vi.fn();
    Common.moduleMgr.functionOpened(5000, announce);
    for (let second = 0; second < 80; second++) await pass(1000);
    expect([script.mock.calls.length, feature.calls[0], announce.mock.calls.length]).toEqual([8, 'init', 1]);
  });

  test('a click on an open function opens its dialog when the script has come', async () => {
    const [calls, told]: [unknown[], unknown[]] = [[], []];
    // Set on the instance, this hides the recording method of the class. The handler exists only
    // once the module has started, so the click has to be kept until then.
    feature.initModule = () => DialogUtils.registerFunc(5000, null, (request) => calls.push(request));
    Common.evtMgr.listen(ModuleEvent.funid, told, (id) => told.push(id));
    DialogUtils.openDialogBySystmeId(5000, 'page 2');
    expect(calls).toEqual([]);
    await pass(10);
    expect([calls, told]).toEqual([[['page 2', true]], [5000]]);
  });

  test.each([
    { name: 'over', level: 20, tip: 'Hoạt động đã kết thúc!' },
    { name: 'not yet for the player', level: 19, tip: 'Cấp 20 mở' },
  ])('an event whose icon is away is $name', ({ level, tip }) => {
    // The level decides between the two tips: with an `openparam` of 20, a player of level 20
    // could take part and hears that the event is over, while one of level 19 gets the row's own
    // `error` text.
    Common.moduleMgr.setSources({ shop: { script, opens: { activities: [F.OPSTARTACT] } } });
    openFunctions([F.OPSTARTACT]);
    Object.assign(functionTable.row(F.OPSTARTACT)!, { openparam: 20, error: 'Cấp 20 mở' });
    Game.player.level = level;
    Object.assign(Logics.mainScreenLogic, { registerIcon: () => ({ isShow: false }) });
    const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
    DialogUtils.openDialogBySystmeId(F.OPSTARTACT);
    expect(told.mock.calls).toEqual([[tip]]);
  });

  test('whoever wants a page that another feature shows waits for both', async () => {
    const calls: unknown[] = [];
    openFunctions([5002, 6002]);
    class Window extends ModuleBase {
      override initModule(): void { DialogUtils.registerFunc(5002, null, ([page]) => calls.push(page)); }
    }
    // `gear` owns function 5002 and lends a page to 6002, which belongs to `panel`; the handler
    // for 5002 is registered by the module of `panel`. Loading `gear` alone would leave the click
    // without a handler.
    Common.moduleMgr.setSources({
      gear: { script: async () => ({ module: new ModuleBase() }), opens: { functions: [5002], pages: { 6002: [{ fun: 5002, name: 'Valdor' }] } } },
      panel: { script: async () => ({ module: new Window() }), opens: { functions: [6002] } },
    });
    // What opens by itself waits as long.
    const { moduleMgr } = Common;
    // Checks at the moment of the callback that both modules are there, so a callback after the
    // first of them would record false.
    DialogUtils.whenLoaded(5002, () => calls.push(['gear', 'panel'].every((name) => moduleMgr.hasModule(name))));
    await pass(10);
    DialogUtils.openDialogBySystmeId(5002, 'slot 3');
    await pass(10);
    expect(calls).toEqual([true, 'slot 3']);
  });

  test('a dialog opened by name brings its screens first', async () => {
    Common.moduleMgr.setSources({ market: { script, screens: async () => ({ ShopDialog }) } });
    // The class is not there yet, so nothing can be returned. The request with its data 7 is kept,
    // and the dialog opens when the screens arrive.
    expect(Common.dlgMgr.openByName('market' as never, 'ShopDialog' as never, 7)).toBeNull();
    await pass(10);
    expect(Common.dlgMgr.getDialogByName('market' as never, 'ShopDialog' as never)).toMatchObject({ isPopup: true, data: 7 });
    Common.dlgMgr.closeAll();
  });
});

test("of a task's links the first one that leads somewhere is followed: not to what is closed to him, nor to an event that is over", () => {
  // Each number stands for one case: CLOSED is not among the open functions, OVER is open but its
  // notify data says `isShow: false`, HERE has no notify data and passes, and LAST would work too
  // but must not be reached.
  const [CLOSED, OVER, HERE, LAST] = [5031, 5032, 5033, 5034];
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(undefined as never);
  openFunctions([OVER, HERE, LAST]);
  Object.assign(Logics.mainScreenLogic, { getRegisterNotifyData: (fun: number) => (fun === OVER ? { isShow: false } : undefined) });
  const [accept, accept1, accept2, accept3] = [CLOSED, OVER, HERE, LAST].map((fun) => `dialog|${fun}|2`);
  TextLinkUtils.execTextLink({ id: 1, accept, accept1, accept2, accept3 });
  // The parameter arrives as the text '2', since links are split and only the function id is made
  // a number.
  expect(opened.mock.calls).toEqual([[HERE, '2', false]]);
  opened.mockRestore();
});

test('screens that nobody has opened yet come one after the other, never while another script is on its way', async () => {
  const asked: string[] = [];
  // Holds the resolver of the screens asked for last, so the test decides when they arrive. Until
  // it is called, that promise stays open and `shop` has to wait, even over ten seconds.
  let come = (): void => {};
  const screensOf = (name: string) => () => new Promise<Record<string, unknown>>((done) => {
    asked.push(name);
    come = () => done({});
  });
  const { moduleMgr } = Common;
  moduleMgr.setSources(
    Object.fromEntries(['mail', 'shop'].map((name) => [name, { script: async () => ({ module: new ModuleBase() }), screens: screensOf(name) }])),
  );
  for (const name of ['mail', 'shop']) moduleMgr.loadModule(name);
  for (let second = 0; second < 10; second++) await pass(1000);
  expect(asked).toEqual(['mail']);
  come();
  for (let second = 0; second < 3; second++) await pass(1000);
  expect(asked).toEqual(['mail', 'shop']);
});

test('the player sees that a window is still coming, and that it does not come', async () => {
  const told: string[] = [];
  openFunctions([5010]);
  Logics.messageLogic.showSystemTips = (text) => void told.push(text);
  // The screens take 1000 ms. That leaves the check at 500 ms in the middle of the wait, and the
  // next one after their arrival.
  const screens = vi.fn(() => new Promise<{ ShopDialog: typeof ShopDialog }>((come) => { setTimeout(come, 1000, { ShopDialog }); }));
  Common.moduleMgr.setSources({
    bazaar: { script, screens },
    gone: {
      script: async () => {
        throw new Error('no connection');
      },
      opens: { functions: [5010] },
    },
  });
  // Makes the request count as the player's own press at this moment. It is set anew before each
  // request that is expected to tell him something.
  stage.pressedAtMs = frames.time;
  Common.dlgMgr.openByName('bazaar' as never, 'ShopDialog' as never);
  await pass(500);
  expect(told).toEqual(['Đang mở, chờ một chút…']);
  await pass(1000);
  // The screens are here by now, so opening again adds no second notice.
  Common.dlgMgr.openByName('bazaar' as never, 'ShopDialog' as never);
  await pass(1000);
  expect(told).toHaveLength(1);
  stage.pressedAtMs = frames.time;
  DialogUtils.openDialogBySystmeId(5010);
  for (let second = 0; second < 8; second++) await pass(1000);
  // `splice(1)` returns the notices since the first and also removes them, so what the last check
  // finds at the end of the list must come from the request that follows.
  expect(told.splice(1)).toEqual(['Đang mở, chờ một chút…', 'Chưa mở được. Hãy thử lại lần nữa.']);
  stage.pressedAtMs = frames.time;
  Common.dlgMgr.openByName('gone' as never, 'ShopDialog' as never);
  for (let second = 0; second < 8; second++) await pass(1000);
  expect(told.at(-1)).toBe('Chưa mở được. Hãy thử lại lần nữa.');
  Common.dlgMgr.closeAll();
});

test.each([
  { name: 'opens after one that came by itself', shop: 5021, pressesAgain: false, opened: ['offer', 'shop'] },
  { name: 'stays away once the player has gone on to another one', shop: 5022, pressesAgain: true, opened: ['offer'] },
])('a window whose script is on its way $name', async ({ shop, pressesAgain, opened }) => {
  const calls: string[] = [];
  openFunctions([shop]);
  feature.initModule = () => DialogUtils.registerFunc(shop, null, () => calls.push('shop'));
  // This handler is there from the start, so 'offer' opens at once and comes before 'shop' in the
  // expected list.
  DialogUtils.registerFunc(shop + 10, null, () => calls.push('offer'));
  Common.moduleMgr.setSources({ shop: { script, opens: { functions: [shop] } } });
  await pass(100);
  stage.pressedAtMs = frames.time;
  DialogUtils.openDialogBySystmeId(shop);
  expect(isOpening()).toBe(true);
  // One millisecond later is enough to count as a new press. The window asked for by the earlier
  // press is then dropped when its script comes, while an offer opening without a press leaves it
  // its turn.
  if (pressesAgain) stage.pressedAtMs += 1;
  DialogUtils.openDialogBySystmeId(shop + 10);
  await pass(10);
  // Nothing is left opening in either case: a dropped request must end the wait just as a served
  // one does.
  expect([calls, isOpening()]).toEqual([opened, false]);
});

test('what is asked for several times while its script is still on its way comes once, as it was asked for last', async () => {
  const { dlgMgr, moduleMgr } = Common;
  class Form extends Sprite { kind = 0; }
  const handled: unknown[] = [];
  openFunctions([5001]);
  feature.initModule = () => DialogUtils.registerFunc(5001, null, ([parameter]) => handled.push(parameter));
  moduleMgr.setSources({
    shop: { script, opens: { functions: [5001] } },
    forms: { script: async () => ({ module: new ModuleBase() }), screens: async () => ({ Form, ShopDialog }) },
  });
  const layer = new Sprite();
  // Two views of the same class share the layer. `closed` is closed before the script arrives and
  // must add nothing, so the one child expected is that of `form`.
  const form = new SingleView<Form>('forms' as never, 'Form' as never, (view) => layer.addChild(view));
  const closed = new SingleView<Form>('forms' as never, 'Form' as never, (view) => layer.addChild(view));
  // Four kinds of request are made twice before anything has loaded. Only the second round may
  // count, hence a single 2 in the layer, in `handled` and as the dialog's data.
  for (const kind of [1, 2]) {
    form.show({ kind });
    closed.show();
    dlgMgr.openByName('forms' as never, 'ShopDialog' as never, kind, true);
    DialogUtils.openDialogBySystmeId(5001, kind);
  }
  closed.close();
  await pass(10);
  expect([layer.children.map((view) => (view as Form).kind), form.shown?.kind, handled]).toEqual([[2], 2, [2]]);
  expect(dlgMgr.getDialogByName('forms' as never, 'ShopDialog' as never)).toMatchObject({ isPopup: true, data: 2 });
  // With the class loaded, the new data shows without waiting, and the layer still holds one view
  // rather than one for each call.
  form.show({ kind: 3 });
  expect(layer.children.map((view) => (view as Form).kind)).toEqual([3]);
  form.close();
  expect([layer.numChildren, form.shown]).toEqual([0, undefined]);
  dlgMgr.closeAll();
});

test.each([
  { name: 'four seasons, below level 150', id: 1, level: 149, hour: 3, opens: true },
  { name: 'four seasons, at night', id: 1, level: 150, hour: 0, opens: false },
  { name: 'another shared server, just after midnight', id: 2, level: 150, hour: 0, opens: true },
  { name: 'another shared server, at night', id: 2, level: 100, hour: 1, opens: false },
  { name: 'another shared server, in the morning', id: 2, level: 100, hour: 8, opens: true },
  { name: 'an own function, at night', id: 3, level: 100, hour: 3, opens: true },
  { name: 'one filed with both kinds, just after midnight', id: 4, level: 150, hour: 0, opens: false },
])('$name: $opens', ({ id, level, hour, opens }) => {
  // The function ids are in the rows, not in the keys. So 3 is listed nowhere and stays open at
  // night, while 4 has a row of either type: just after midnight type 2 alone would open, as id 2
  // shows, but the rule of type 1 closes it.
  Object.assign(Game.jsons, { crossserverbossfunctionid: { 3: { id: 1, type: 1 }, 4: { id: 2, type: 2 }, 5: { id: 4, type: 2 }, 6: { id: 4, type: 1 } } });
  Game.player.level = level;
  TimerManager.Inst().serverTimeZone = 420;
  // The zone is 420 minutes, or 7 hours, ahead of UTC, so `hour - 7` makes `hour` the server's
  // local hour. Hour 0 becomes -7, which `Date.UTC` carries back to 17:30 of the day before: 00:30
  // on the server.
  TimerManager.Inst().serverTime = Date.UTC(2026, 2, 1, hour - 7, 30);
  expect(DialogUtils.specialCrossServer(id, false)).toBe(opens);
});
