/*
 * Opens windows built from hubs and checks which tabs they offer, which page is in view and what
 * data it gets. A hub lists the tabs, a small dialog class holds that hub, and the dialog manager
 * opens the dialog with the wish that decides its first page. Pages given as classes stand at
 * once, while pages given by name come from the module manager's sources and need `passAll` to let
 * the fake time run. The tests share the game's global managers, player and tables, so the common
 * setup has to run before each one. Later tests build smaller hubs of their own for a single rule.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { CoreEName } from '#core/EName';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { Occasion } from '#game/activity/Occasion';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { heard, openFunctions } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { onResize } from '#game/main/layers';
import { hub, waitsIn } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleManager } from '#game/module/ModuleManager';
import { MissingPage, PageHost } from '#game/module/PageHost';
import { ModuleEvent } from '#game/ModuleEvent';
import { HubDialogBase } from './HubDialogBase';
import type { HubTabRender } from './HubTabRender';
import { beyondScreen, holdPhone } from './phoneSizes';
import { testScreens } from './testScreens';
import { beforeEach, test } from '#tests/play/inOrder';

// Loading, flights and dots are waited for with `passAll`, which needs a clock that moves only
// when told. The fixed start also settles which offers run: an end time of 1 is long past,
// Infinity never comes.
vi.useFakeTimers({ now: Date.UTC(2026, 2, 1) });
afterAll(() => void vi.useRealTimers());

/**
 * Names and numbers are paired by position, so one inserted in the middle shifts all that follow.
 * 7013 and 7014 are left out because hubs further down use them directly.
 */
const [HALL, VASE, ALTAR, SHOP, TREE, LATER, CLOSED, LINE, PORCH, GUEST, GUEST_STAR, WAITING, GREY] = [
  7001, 7002, 7003, 7004, 7005, 7006, 7007, 7008, 7009, 7010, 7011, 7012, 7015,
];
/**
 * The two halves of a talk with a feature: the window asks with the first event once the tab is
 * chosen, and the feature hands over a page with the second.
 */
const [askLine, showLine] = [CoreEName.getNext<[scene: unknown]>(), CoreEName.getNext<[page: Sprite]>()];

class VaseView extends Sprite { data?: unknown; }
class AltarView extends Sprite {}
class TreeView extends Sprite {}
class LateView extends Sprite {}

/**
 * Read when the screens are asked for, not when the source is set, so a test can let one attempt
 * fail and the next succeed. The throw inside the async function becomes a rejected promise.
 */
let arrives = true;
const script = async () => ({ module: new ModuleBase() });
const lateScreens = async () => {
  if (!arrives) throw new Error('no connection');
  return { LateView };
};

const roots = { deep: true };
/**
 * Of these eight entries five become tabs under the common setup. 'Đóng' is not among the opened
 * functions, no source delivers 'unbuilt', and 'Mùa' wants a level above 50 while the player has
 * 10. The tests select by what is left: 0 'Bình', 1 'Cửa hàng', 2 'Cây', 3 'Đàn', 4 'Trang bị'. A
 * new entry, or another level, moves these indices.
 */
const hall = hub(HALL, [
  { fun: VASE, name: 'Bình', page: 'vase.VaseView' as never, data: 'usual' },
  { fun: CLOSED, name: 'Đóng', page: AltarView },
  { fun: SHOP, name: 'Cửa hàng' },
  { name: 'Cây', pages: [{ name: 'Lá', page: AltarView }, { fun: TREE, name: 'Rễ', page: TreeView, data: roots }] },
  { fun: ALTAR, name: 'Đàn', page: 'late.LateView' as never },
  { fun: LATER, name: 'Sau này', page: 'unbuilt.View' as never },
  { name: 'Mùa', page: AltarView, when: () => Game.player.level > 50 },
  { fun: LINE, name: 'Trang bị', page: { feature: 'vase' as never, open: askLine, show: showLine } },
]);
class HallDialog extends HubDialogBase {
  /**
   * Set only after the base constructor has run. That is early enough because the base reads it on
   * first use of `pages`.
   */
  override readonly hub = hall;
}

const open = (data?: unknown): HallDialog => Common.dlgMgr.open(HallDialog, data);
const tabs = (dialog: HallDialog): string[] => (dialog.__tabList.array as unknown as { name: string }[]).map(({ name }) => name);

beforeAll(() => testScreens());

beforeEach(() => {
  // A window left open by the test before would otherwise be opened again instead of made anew,
  // and keep its old page.
  Common.dlgMgr.closeAll();
  arrives = true;
  Game.player.level = 10;
  openFunctions([HALL, VASE, ALTAR, SHOP, TREE, LATER, LINE]);
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // A new manager has loaded nothing yet, so named pages have to arrive again in each test,
  // whatever an earlier one has fetched.
  Common.moduleMgr = new ModuleManager();
  Common.moduleMgr.setSources({ vase: { script, screens: async () => ({ VaseView }) }, late: { script, screens: lateScreens } });
  hall.register(HallDialog);
});

test('tabs are there for open functions that somebody delivers; a page comes with its script, and only for the tab that still waits', async () => {
  const dialog = open();
  expect([tabs(dialog), dialog.pages.shown]).toEqual([['Bình', 'Cửa hàng', 'Cây', 'Đàn', 'Trang bị'], null]);
  // Chosen while the vase of tab 0 is still on its way. The pages within 'Cây' are classes at
  // hand, so the vase arrives to a tab that no longer waits for it.
  dialog.__tabList.selectedIndex = 2;
  await passAll(100);
  // Its inner tabs have come instead, and the late vase is not shown.
  expect([dialog.pages.shown, dialog.__innerTabs.visible]).toEqual([expect.any(AltarView), true]);
  // No waiting this time: the vase has been delivered meanwhile, and its page must stand in the
  // same step.
  dialog.__tabList.selectedIndex = 0;
  expect([dialog.pages.shown, dialog.__innerTabs.visible]).toEqual([expect.objectContaining({ data: 'usual' }), false]);
  // Kept before closing, since `shown` is null afterwards and the page could not be asked whether
  // it was destroyed.
  const page = dialog.pages.shown!;
  dialog.close();
  // Leaves ample time for a closing flight, which takes 300 ms, before the page is looked at.
  await passAll(700);
  expect([page.destroyed, dialog.pages.shown]).toEqual([true, null]);
});

test('a page\'s function opens the hall there, with what it was opened with', async () => {
  DialogUtils.openDialogBySystmeId(VASE, 'slot 3');
  await passAll(100);
  const dialog = Common.dlgMgr.getDialog(HallDialog)!;
  expect(dialog.pages.shown).toMatchObject({ data: 'slot 3' });
  // The window is already open, so this goes through `reOpen`. The 3 does not replace the page's
  // own data, as 'slot 3' did for the vase.
  DialogUtils.openDialogBySystmeId(TREE, 3);
  expect(dialog.pages.shown).toMatchObject({ data: roots });
  // 0 counts as no wish: the vase falls back to its own 'usual' and does not keep 'slot 3' from
  // the first opening.
  DialogUtils.openDialogBySystmeId(VASE, 0);
  expect(dialog.pages.shown).toMatchObject({ data: 'usual' });
});

test.each([
  { name: 'the tab that it has lit itself', first: { dot: () => false }, second: { dot: () => true }, begins: AltarView },
  { name: 'the first that he has not outgrown', first: { serves: () => false }, second: { serves: () => true }, begins: AltarView },
  { name: 'the first where he has outgrown all', first: { serves: () => false }, second: { serves: () => false }, begins: TreeView },
])('opened without a wish, a window begins at $name', ({ first, second, begins }) => {
  // The first tab holds TreeView, the second AltarView, so the class in view tells which tab was
  // taken. With `dot` false and true the second wins; with `serves` false for both it falls back
  // to the first.
  const tabbed = hub(7013, [{ name: 'Một', page: TreeView, ...first }, { name: 'Hai', page: AltarView, ...second }]);
  class TabbedDialog extends HubDialogBase {
    override readonly hub = tabbed;
  }
  expect(Common.dlgMgr.open(TabbedDialog).pages.shown).toBeInstanceOf(begins);
});

test('an icon and the growth hint lead to what waits, a link to the page whose function it names', () => {
  const HERE = 7016;
  openFunctions([HERE, GameFunNumber.HINTMINI]);
  Game.jsons.liftset = { [HERE]: { id: HERE, name: 'Nâng', gives: '' } };
  // The first tab bears the hub's own number, so one number can mean the window or that page. Only
  // the second tab has something waiting, which keeps the two meanings apart.
  const tabbed = hub(HERE, [{ fun: HERE, name: 'Một', page: TreeView, dot: () => false }, { name: 'Hai', page: AltarView, dot: () => true }]);
  class TabbedDialog extends HubDialogBase {
    override readonly hub = tabbed;
  }
  tabbed.register(TabbedDialog);
  Common.evtMgr.dispatch(ModuleEvent.updateHintInfo, HERE, true);
  const { hintMiniLogic } = Logics;
  // The order matters, as the window stays open between the ways. The link in the middle moves it
  // back to TreeView, so the AltarView after the hint cannot be a leftover of the icon.
  const ways = [() => DialogUtils.openDialogBySystmeId(HERE), () => DialogUtils.show(HERE), () => hintMiniLogic.onHintTrigger(hintMiniLogic.getData()[0])];
  const shown = ways.map((go) => {
    go();
    return Common.dlgMgr.getDialog(TabbedDialog)!.pages.shown;
  });
  expect(shown).toEqual([expect.any(AltarView), expect.any(TreeView), expect.any(AltarView)]);
});

test('a tab without a page opens its function\'s own window, and the page in view stays', async () => {
  const opened: unknown[] = [];
  DialogUtils.registerFunc(SHOP, null, (request) => opened.push(request));
  const dialog = open(TREE);
  // 'Cửa hàng' has neither a page nor tabs within. Its function's window opens instead, and the
  // selection returns to 2, where `open(TREE)` had put it.
  dialog.__tabList.selectedIndex = 1;
  expect([opened, dialog.__tabList.selectedIndex, dialog.pages.shown]).toEqual([[[null, false]], 2, expect.any(TreeView)]);
});

test('a tab of which all tabs within are still closed says why, and the page in view stays', () => {
  // The function is never opened, but its row gives the text that the tab has to show. The spread
  // keeps the other rows of the table for whoever reads them.
  Game.jsons.distribute = { ...Game.jsons.distribute, [GREY]: { id: GREY, name: 'Đóng', opentype: 1, openparam: 50, viewparam: 1, error: 'Cấp 50 mở' } };
  const early = hub(7014, [{ name: 'Trước', pages: [{ fun: GREY, name: 'Đóng', page: AltarView }] }, { name: 'Cây', page: TreeView }]);
  class EarlyDialog extends HubDialogBase { override readonly hub = early; }
  const dialog = Common.dlgMgr.open(EarlyDialog);
  // Spying on a method that is already spied on gives back the same spy with its old calls.
  // Clearing it after the window has opened leaves just the tip that the click causes.
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockClear();
  dialog.__tabList.selectedIndex = 0;
  expect([tips.mock.calls, dialog.__tabList.selectedIndex, dialog.pages.shown]).toEqual([[['Cấp 50 mở']], 1, expect.any(TreeView)]);
});

test('a feature hands over further pages while its tab is chosen; a page gives its place to another', () => {
  const owner = {};
  // Plays the feature: each request is answered with a new page, as long as this listener stands.
  Common.evtMgr.listen(askLine, owner, () => Common.evtMgr.dispatch(showLine, new VaseView()));
  const dialog = open(LINE);
  return passAll(100).then(() => {
    expect(dialog.pages.shown).toBeInstanceOf(VaseView);
    Common.evtMgr.dispatch(showLine, new TreeView());
    expect(dialog.pages.shown).toBeInstanceOf(TreeView);
    PageHost.replace(dialog.pages.shown!, new AltarView());
    expect(dialog.pages.shown).toBeInstanceOf(AltarView);
    // With another tab chosen, a page that the feature still hands over must not push out the one
    // in view.
    dialog.__tabList.selectedIndex = 2;
    Common.evtMgr.dispatch(showLine, new VaseView());
    expect(dialog.pages.shown).not.toBeInstanceOf(VaseView);
  });
});

test('features lend pages to a hall: one is opened at its sub-page too, one says why it must wait', async () => {
  // The page asks through a function, so a change of this variable counts at the next click
  // without a new hub.
  let refusal: string | undefined = 'Chưa đủ 8 món';
  const pages = { [PORCH]: [
    { fun: WAITING, name: 'Lôi', page: TreeView, refusal: () => refusal },
    { fun: GUEST, name: 'Khách', page: 'vase.VaseView' as never, subs: [GUEST_STAR] },
  ] };
  openFunctions([PORCH, GUEST, GUEST_STAR, WAITING]);
  Common.moduleMgr.setSources({ vase: { script, screens: async () => ({ VaseView }), opens: { pages } } });
  // Receives the pages lent under the hub's number and decides their order. Lent as 'Lôi',
  // 'Khách', they stand as 'Khách', 'Lôi'.
  const porch = hub(PORCH, (lent) => [...lent].reverse());
  class PorchDialog extends HubDialogBase { override readonly hub = porch; }
  porch.register(PorchDialog);
  // The number belongs to no tab but to a sub-page of 'Khách'. That tab opens, and its data
  // carries both the sub-page and the wish: `{ sub: 7011, slot: 3 }`.
  DialogUtils.openDialogBySystmeId(GUEST_STAR, 3);
  const dialog = Common.dlgMgr.getDialog(PorchDialog)!;
  await passAll(100);
  expect((dialog.__tabList.array as unknown as { name: string }[]).map(({ name }) => name)).toEqual(['Khách', 'Lôi']);
  expect(dialog.pages.shown).toMatchObject({ data: { sub: GUEST_STAR, slot: 3 } });
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  dialog.__tabList.selectedIndex = 1;
  expect([tips.mock.lastCall, dialog.__tabList.selectedIndex]).toEqual([[refusal], 0]);
  refusal = undefined;
  dialog.__tabList.selectedIndex = 1;
  expect(dialog.pages.shown).toBeInstanceOf(TreeView);
});

test('a page that does not arrive says so, and comes when it is chosen again', async () => {
  arrives = false;
  const dialog = open(ALTAR);
  await passAll(7000);
  expect(dialog.pages.shown).toBeInstanceOf(MissingPage);
  arrives = true;
  // Asks for the same page again, as the window still holds ALTAR as its data. The substitute page
  // must not count as arrived, or nothing would be fetched.
  dialog.reOpen();
  await passAll(100);
  expect(dialog.pages.shown).toBeInstanceOf(LateView);
});

test('dots of the tabs and of the hall follow what waits in the pages\' functions, and the hall\'s growth hint with them', async () => {
  const hints = heard(ModuleEvent.updateHintInfo);
  const dialog = open();
  // Marks a function two levels down: 'Rễ' within 'Cây'. The dot has to climb to the outer tab,
  // cell 2, and on to the hall.
  Logics.dotLogic.mark(TREE, true);
  await passAll(200);
  const cell = dialog.__tabList.getCell(2) as unknown as HubTabRender;
  expect([Logics.dotLogic.waits(HALL), cell.__tisp.visible]).toEqual([true, true]);
  Logics.dotLogic.mark(TREE, false);
  await passAll(200);
  expect([Logics.dotLogic.waits(HALL), cell.__tisp.visible]).toEqual([false, false]);
  // Compares the whole list, so a hint repeated without a change fails as well as a missing one.
  expect(hints.filter(([fun]) => fun === HALL)).toEqual([[HALL, true], [HALL, false]]);
});

test('a tab has no dot for what waits in an inner one that is away', () => {
  // The inner tab's dot says true both times; only its being there differs.
  const waits = [false, true].map((isThere) => waitsIn({ name: 'Cây', pages: [{ name: 'Lá', page: AltarView, when: () => isThere, dot: () => true }] }));
  expect(waits).toEqual([false, true]);
});

test('on a narrow phone, tabs that come while their window is open find room beside it', async () => {
  const offer = { isOpen: false };
  const row = new Occasion({ fun: GUEST_STAR, panel: TreeView, window: () => ({ startTime: 0, endTime: offer.isOpen ? Infinity : 1 }), lines: () => [] });
  openFunctions([GUEST_STAR]);
  Logics.funnyActLogic.join(row);
  const fair = hub(7017, [{ name: 'Đàn', page: AltarView }, { fun: GUEST_STAR, name: 'Quà', page: TreeView, lists: true }]);
  class FairDialog extends HubDialogBase { override readonly hub = fair; }
  // Phone and stage size must stand before `onResize` works out the layers from them. Both are
  // global and not part of the common setup, hence the `finally`.
  holdPhone(true);
  stage.size(1280, 720);
  onResize();
  try {
    const { __tabList: list } = Common.dlgMgr.open(FairDialog);
    await passAll(700);
    offer.isOpen = true;
    row.dataChanged();
    await passAll(300);
    // Rounding down forgives an overhang of less than a pixel. Visibility is checked along with
    // it, because a hidden list would prove nothing about room.
    expect([list.visible, Math.floor(beyondScreen(list))]).toEqual([true, 0]);
  } finally {
    holdPhone(false);
    onResize();
  }
});

test('a page goes when what it offers is over, and the first one takes its place', async () => {
  let endTime = Infinity;
  const offer = new Occasion({ fun: GUEST, panel: TreeView, window: () => ({ startTime: 0, endTime }), lines: () => [] });
  openFunctions([GUEST]);
  Logics.funnyActLogic.join(offer);
  const fair = hub(7016, [{ name: 'Đàn', page: AltarView }, { fun: GUEST, name: 'Quà', page: TreeView, lists: true }]);
  class FairDialog extends HubDialogBase { override readonly hub = fair; }
  const dialog = Common.dlgMgr.open(FairDialog, GUEST);
  expect(dialog.pages.shown).toBeInstanceOf(TreeView);
  // The offer reads this variable through `window`, but nobody looks again until `dataChanged`
  // announces it.
  endTime = 1;
  offer.dataChanged();
  await passAll(300);
  expect([dialog.pages.shown, tabs(dialog as never)]).toEqual([expect.any(AltarView), ['Đàn']]);
});

test('tabs that come and go beside it leave him on his page', async () => {
  let endTime = 1;
  const offer = new Occasion({ fun: WAITING, panel: TreeView, window: () => ({ startTime: 0, endTime }), lines: () => [] });
  openFunctions([WAITING]);
  Logics.funnyActLogic.join(offer);
  const fair = hub(7018, [{ name: 'Đàn', page: AltarView }, { fun: WAITING, name: 'Quà', page: TreeView, lists: true }, { name: 'Cây', page: TreeView }]);
  class FairDialog extends HubDialogBase { override readonly hub = fair; }
  const dialog = Common.dlgMgr.open(FairDialog);
  // 'Quà' is still away, so index 1 is 'Cây'. When 'Quà' comes in between, the same page has to be
  // found at 2, and at 1 again once it has gone.
  dialog.__tabList.selectedIndex = 1;
  const page = dialog.pages.shown;
  const stood: unknown[] = [];
  for (const end of [Infinity, 1]) {
    endTime = end;
    offer.dataChanged();
    await passAll(300);
    // Compares the very instance: a page built anew would look alike but lose what the player did
    // on it.
    stood.push([tabs(dialog as never), dialog.__tabList.selectedIndex, dialog.pages.shown === page]);
  }
  expect(stood).toEqual([[['Đàn', 'Quà', 'Cây'], 2, true], [['Đàn', 'Cây'], 1, true]]);
});
