/*
 * Puts the pack's windows and smaller views on the stage over small tables and checks what the
 * player sees and what a click sets off. Each test first calls `testScreens` with its rows, then
 * opens a dialog through `Common.dlgMgr` or adds a view to the stage by hand. After that it
 * changes an item or a field of `Logics`, dispatches the event that tells of it and lets time pass
 * until the view has followed. Nothing is set up in common beyond the fake clock, so spies,
 * windows and changed globals last until a test puts them back.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { pointer } from '#engine/pointer';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { STACKABLE } from '#game/items/ItemStores';
import { MEDECINE } from '#game/items/MEDECINE';
import { PackStringTable } from '#game/items/PackStringTable';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { wear } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { sources } from '#game/module/sources';
import { ModuleEvent } from '#game/ModuleEvent';
import { ShopBuyDialog } from '#game/ui/buy/ShopBuyDialog';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { testScreens } from '#game/ui/testScreens';
import { ProfilePropertyView } from '#modules/profile/ui/ProfilePropertyView';
import { inPack } from '../itemActions';
import { packageModule, packDots } from '../PackageModule';
import { inPackOrder } from '../packOrder';
import { AutoLiBaoSelectRender } from './AutoLiBaoSelectRender';
import { AutoLiBaoShowDialog } from './AutoLiBaoShowDialog';
import { FastUseView } from './FastUseView';
import { GetAndUseView } from './GetAndUseView';
import { GiftChoiceDialog } from './GiftChoiceDialog';
import { ItemGuideDialog } from './ItemGuideDialog';
import { ItemGuideRender } from './ItemGuideRender';
import { PackageDialog } from './PackageDialog';
import { PackTabRender } from './PackTabRender';
import { StorageDialog } from './StorageDialog';

vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
// Some tests leave their views standing. They are taken off while the clock is still faked, before
// real timers can run for them.
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

const [GIFT, SWORD] = [970000001, 110701001];
/**
 * The base rows. Tests that need more spread a row and override single fields, so these objects
 * themselves are never changed.
 */
const tables = {
  itemtype: {
    [GIFT]: { id: GIFT, name: 'Quà', sort: 2, rid: '1', batch: '1|1|0|9999' },
    [SWORD]: { id: SWORD, name: 'Kiếm', sort: 1, rid: '2', equipposition: P.ITEMPOSITION_WEAPON },
  },
};

test('a stack of two can be used up and taken apart, a single thing cannot', () => {
  testScreens({ itemtype: { [GIFT]: { ...tables.itemtype[GIFT], flag: STACKABLE } } });
  // Builds the menu of the same gift with amount 1 and with amount 2, so that any difference comes
  // from the amount alone.
  const choices = [1, 2].map((amount) => inPack({ data: Object.assign(Item.fromTypeId(GIFT), { amount }) }).map(({ name }) => name));
  const { useAll, split } = PackStringTable.ACTIONS;
  // Comparing just the added names keeps the test independent of the other entries in the menu.
  expect(choices[1].filter((name) => !choices[0].includes(name))).toEqual([useAll, split]);
});

test('what is offered for use counts along as more of it comes', () => {
  testScreens(tables);
  const item = Object.assign(Item.fromTypeId(GIFT), { id: 5, amount: 3 });
  // The offer is put straight into the queue, from which the view takes it. It has to be there
  // before the view is added.
  Logics.fastUseLogic.fastUseItemInfoArr.push({ itemLongId: 5, data: { item, use() {}, autotime: 0 } });
  const view = Game.uiSprite.addChild(new FastUseView());
  pass(100);
  const before = view.__icon.__font.text;
  // The item is the same object that the offer holds, so the event is needed only to make the view
  // read the amount again.
  item.amount = 8;
  Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, item);
  pass(100);
  expect([before, view.__icon.__font.text]).toEqual(['3', '8']);
  // Else the next offer waits behind it.
  view.destroy();
});

test('what is used by itself waits until the player has seen the offer', () => {
  testScreens(tables);
  const use = vi.fn();
  // Replaces the whole content of the queue in place, so everyone who holds the array sees one
  // offer and nothing left over from before.
  Logics.fastUseLogic.fastUseItemInfoArr.splice(0, Infinity, {
    itemLongId: 5,
    data: { item: Object.assign(Item.fromTypeId(GIFT), { id: 5, amount: 1 }), use, autotime: 3 },
  });
  Game.uiSprite.addChild(new FastUseView());
  // The place in the corner may still be empty after another one.
  pass(500);
  // Returns the calls so far, not those of this round. Five seconds are enough for the `autotime`
  // of 3 to run out.
  const after = (isSeen: boolean): number => {
    Game.uiSprite.visible = isSeen;
    for (let second = 0; second < 5; second++) pass(1000);
    return use.mock.calls.length;
  };
  // The hidden round has to go first. It proves that the countdown does not run unseen; the second
  // round proves that it then fires once and not again.
  expect([after(false), after(true)]).toEqual([0, 1]);
});

test('what has just come is used one after the other, and the offer goes by itself', () => {
  testScreens(tables);
  const item = Object.assign(Item.fromTypeId(GIFT), { id: 5, amount: 2 });
  const use = vi.spyOn(Logics.itemLogic, 'useItem').mockReturnValue(undefined);
  // The item is assigned before the view reaches the stage, so the view has it from the start.
  const offer = (): GetAndUseView => Game.uiSprite.addChild(Object.assign(new GetAndUseView(), { item }));
  const view = offer();
  view.__btnUse.event(Events.click);
  const seconds = (count: number): void => { for (let i = 0; i < count; i++) pass(1000); };
  // Eleven seconds are just short of the time after which the offer goes.
  seconds(11);
  // One of two was used. The change starts the waiting time anew: after 11 + 11 = 22 seconds the
  // view still stands, and 2 more, 13 since the change, end it.
  item.amount = 1;
  Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, item);
  seconds(11);
  // The only use is the one that was clicked; waiting does not use the second gift.
  expect([use.mock.calls, view.destroyed]).toEqual([[[item]], false]);
  seconds(2);
  expect(view.destroyed).toBe(true);
  const next = offer();
  // Once the thing itself is gone the offer closes during the event, without any time passing.
  Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_DROPED, item);
  expect(next.destroyed).toBe(true);
  use.mockRestore();
});

test('what comes while the player looks at another thing takes its place when that has gone, if he can still use it; of several the last', () => {
  // A gift with a `batch` is not offered by the module, so the row loses it here.
  testScreens({ itemtype: { [GIFT]: { ...tables.itemtype[GIFT], batch: undefined } } });
  // These two replace the way a view normally gets to the screen: the class is handed over at once
  // and the view is added directly.
  Common.moduleMgr.getScreen = (_feature, _screen, use) => use(GetAndUseView);
  Logics.mainScreenLogic.addView = (view) => void Game.uiSprite.addChild(view);
  const items = [5, 6, 7].map((id) => Object.assign(Item.fromTypeId(GIFT), { id }));
  // 5 is shown at once. 6 and 7 come while it stands, and 7 takes the waiting place from 6.
  for (const item of items) {
    Logics.itemLogic.itemPack.put(item);
    packageModule['offer'](item);
    pass(1000);
  }
  const offered = (): unknown => packageModule['got'].shown?.item?.id;
  const first = offered();
  // The short wait after the click lets the next offer appear.
  const close = (): void => {
    packageModule['got'].shown!.__btnClose.event(Events.click);
    pass(50);
  };
  close();
  const second = offered();
  pass(1000);
  // 5 now waits behind 7, and at this moment it could still be used.
  packageModule['offer'](items[0]);
  // Meanwhile it has been opened as often as he may today.
  const spent = vi.spyOn(Logics.itemLogic, 'isOpenedToday').mockReturnValue(true);
  // Whether a waiting thing can be used is asked when its turn comes, not only when it arrived, so
  // nothing follows 7.
  close();
  expect([first, second, offered()]).toEqual([5, 7, undefined]);
  spent.mockRestore();
});

test('a box that opens once a day is offered until it has', () => {
  testScreens(tables);
  const { itemLogic } = Logics;
  // Any type from the list of limited boxes will do; the first is taken.
  const [itemTypeId] = itemLogic.limitBoxItemTypeId;
  const view = Game.uiSprite.addChild(Object.assign(new GetAndUseView(), { item: Item.fromTypeId(itemTypeId, 2) }));
  const opened = (todayOpenTimes: number): boolean => {
    // The data is replaced before the event, as the view reads it while handling that. Three
    // openings in all do not end the offer; one opening today does, although two boxes are held.
    itemLogic.limitBoxDataInfo[0] = { itemTypeID: itemTypeId, allOpenTimes: 3, todayOpenTimes };
    Common.evtMgr.dispatch(ModuleEvent.refreshPack);
    return view.destroyed;
  };
  expect([opened(0), opened(1)]).toEqual([false, true]);
});

test('a gift of gear counts the parts for what is worn in its place, and none for an empty one', () => {
  // The sword needs 3 of the gift for its next step, which gives the 3 in the texts below.
  testScreens({
    ...tables,
    treasurechestiteminformation: { [P.ITEMPOSITION_WEAPON]: { id: P.ITEMPOSITION_WEAPON, type: 2 } },
    publicequipuplevel: { [SWORD]: { id: SWORD, item1: GIFT, num1: 3, targetequip: SWORD + 1 } },
  });
  const cell = stage.addChild(new AutoLiBaoSelectRender());
  cell.dataSource = { item: Item.fromTypeId(SWORD), isSelected: false };
  // Drawn by hand to get the text at once. With nothing worn in the weapon's place it stays empty,
  // not 0/3.
  cell.draw();
  const empty = cell.__desc.text;
  wear(SWORD);
  cell.draw();
  const none = cell.__desc.text;
  // Nobody calls `draw` this time: the two parts put into the pack have to reach the cell by
  // themselves within 20 ms.
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(GIFT, 2), { id: 9 }));
  pass(20);
  expect([empty, none, cell.__desc.text]).toEqual(['', 'Mảnh: 0/3', 'Mảnh: 2/3']);
  cell.destroy();
});

test('the tab of medicines has a dot for what can be taken, not for gear to melt', () => {
  testScreens(tables);
  const tab = stage.addChild(new PackTabRender());
  // Lets exactly one named dot be lit, draws the tab and takes the mock off again, so the names
  // are tried independently of each other.
  const dot = (waits: string): boolean => {
    const has = vi.spyOn(packageModule.dots, 'has').mockImplementation((name) => name === waits);
    tab.dataSource = { name: '', index: 6 };
    tab.draw();
    has.mockRestore();
    return tab.__redPoint.visible;
  };
  expect(['medicines', 'exp', 'melting'].map(dot)).toEqual([true, true, false]);
  tab.destroy();
});

test('who opens another gift meanwhile chooses among its things', () => {
  // Rewards are written as type*amount, separated by commas. The two gifts hold the same types in
  // opposite order and with other amounts, so a list left from the first gift cannot pass for the
  // second.
  testScreens({ ...tables, optionalgifttable: { [GIFT]: { rewards: `${SWORD}*1,${GIFT}*2` }, [SWORD]: { rewards: `${GIFT}*3,${SWORD}*4` } } });
  const dialog = new GiftChoiceDialog();
  dialog.data = Item.fromTypeId(GIFT, 1);
  Game.uiSprite.addChild(dialog);
  // Choosing the second thing before the gift changes shows that the choice goes back to the first
  // one too.
  dialog['choices'].selectedIndex = 1;
  dialog.data = Item.fromTypeId(SWORD, 1);
  dialog.reOpen();
  expect([dialog['choices'].array.map(({ item, isSelected }) => [item.itemTypeId, item.amount, isSelected]), dialog['choices'].selectedIndex]).toEqual([
    [[GIFT, 3, true], [SWORD, 4, false]],
    0,
  ]);
  dialog['choices'].selectedIndex = 1;
  const use = vi.spyOn(Logics.itemLogic, 'useItem').mockReturnValue();
  // Says there is room, so the click goes through to `useItem`.
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  dialog.__btnOk.event(Events.click);
  // The choice is sent counted from one: selected index 1 becomes 2.
  expect(use.mock.calls).toEqual([[dialog.data, 0, 2]]);
  vi.restoreAllMocks();
  // So does the window that shows all of them.
  const contents = Common.dlgMgr.open(AutoLiBaoShowDialog, GIFT);
  // The window is already open, so the second gift is added below the first instead of replacing
  // it, and `contents` still refers to the right window.
  Common.dlgMgr.open(AutoLiBaoShowDialog, SWORD);
  expect(contents.__listaward.array.map(({ id }) => id)).toEqual([GIFT, SWORD]);
});

test('who opens one gift after the other reads on the button how many are left', () => {
  testScreens(tables);
  const gifts = Item.fromTypeId(GIFT, 3);
  const { __btnOk } = Common.dlgMgr.open(GiftChoiceDialog, gifts);
  // The number is told only while more than one is left; for the last gift the label is the bare
  // word.
  const labels = [3, 2, 1].map((amount) => {
    gifts.amount = amount;
    Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, gifts);
    return __btnOk.label;
  });
  expect(labels).toEqual(['Nhận (còn 3)', 'Nhận (còn 2)', 'Nhận']);
  Common.dlgMgr.closeAll();
});

test('who wants more cells can buy them, and sees beside that where to get keys', () => {
  const CELLS = 19_600_002_990;
  testScreens({ ...tables, shoppingmall: { [CELLS]: { id: CELLS, type: 1, itemtype: GIFT, costtype: 1, realprice: 10 } } });
  const screens: Record<string, unknown> = { 'common.ShopBuyDialog': ShopBuyDialog, 'package.ItemGuideDialog': ItemGuideDialog };
  // Both lookups go through one map. `getScreen` gets module and name apart and joins them with a
  // dot to the key that `getClass` takes whole.
  Object.assign(Common.moduleMgr, {
    getClass: (name: string) => screens[name],
    getScreen: (module: string, name: string, use: (screen: unknown) => void) => use(screens[`${module}.${name}`]),
  });
  // One click opens both windows, the shop for the cells and the guide for the key.
  Common.dlgMgr.open(PackageDialog).__btnAddPackage.event(Events.click);
  pass(1000);
  const [shop, guide] = [Common.dlgMgr.getDialog(ShopBuyDialog)!, Common.dlgMgr.getDialog(ItemGuideDialog)!];
  // The guide has to start at or beyond the right edge of the shop, so neither covers the other.
  expect([shop.isPopup, guide.data, guide.x >= shop.x + shop.width]).toEqual([true, SPECIALITEM.PACKAGE_YAOSHI, true]);
  // Phones show windows larger than they are made.
  const { scaleWidth, scaleHeight } = Game;
  // The screen size is changed first, because `center` works out scale and place from it.
  Object.assign(Game, { scaleWidth: 1480, scaleHeight: 720 });
  stage.onMobile = true;
  for (const dialog of [shop, guide]) dialog.center();
  // Positions are in screen units and widths are not, so the width has to be multiplied by the
  // scale to find the right edge.
  const [itsEnd, end] = [shop, guide].map(({ x, width, lastingScale }) => x + width * lastingScale);
  expect([shop.lastingScale > 1, shop.x >= 0, itsEnd <= guide.x, end <= 1480]).toEqual([true, true, true, true]);
  // `Game` and `stage` are shared with the tests below, which count on the old size.
  Object.assign(Game, { scaleWidth, scaleHeight });
  stage.onMobile = false;
  Common.dlgMgr.closeAll();
});

test('all ways to an item are in view, however many there are', () => {
  // Seven ways are more than the list need hold at its normal size, so it may have to shrink.
  testScreens({ ...tables, itemresource: { [GIFT]: { linktype: '1|2|3|4|5|6|7' } } });
  const guide = Common.dlgMgr.open(ItemGuideDialog, GIFT);
  pass(100);
  const { shownCells, x, scaleX } = guide.__list;
  const last = shownCells.at(-1)!;
  // The last cell at height 0 means that all seven stand in one row. Its right edge is turned into
  // the dialog's coordinates by the list's own scale before it is compared with the width.
  expect([shownCells.length, last.y, x + scaleX * (last.x + last.width) <= guide.width]).toEqual([7, 0, true]);
  Common.dlgMgr.closeAll();
});

test('where no way leads to an item, its own words tell where it comes from', () => {
  const desc = 'Nở trong @{[lễ hội]-#6bff1b||COLOR}.';
  // Only the sword has a way, so just the gift has to fall back on its description.
  testScreens({ itemtype: { ...tables.itemtype, [GIFT]: { ...tables.itemtype[GIFT], desc } }, itemresource: { [SWORD]: { linktype: '1' } } });
  const told = [GIFT, SWORD].map((type) => {
    const { __txtNone } = Common.dlgMgr.open(ItemGuideDialog, type);
    pass(100);
    // Gives false when the text is hidden, so a leftover text that nobody sees does not count.
    return __txtNone.visible && __txtNone.text;
  });
  // The description is shown as plain words: the link marks and the colour are gone, and the words
  // inside them stay.
  expect(told).toEqual(['Nở trong lễ hội.', false]);
  Common.dlgMgr.closeAll();
});

test('in the open pack nothing moves under the pointer: what comes takes a free cell, and its own place once he has let go', () => {
  const ids = [GIFT, GIFT + 1, GIFT + 2];
  testScreens({ itemtype: Object.fromEntries(ids.map((id) => [id, { ...tables.itemtype[GIFT], id }])) });
  vi.spyOn(Game.player, 'packageCount', 'get').mockReturnValue(45);
  const { itemPack } = Logics.itemLogic;
  // Goes the way of a real gain: into the store first, then the event with a gain of 1, then time
  // for the window to follow.
  const gain = (type: number): void => {
    const item = Object.assign(Item.fromTypeId(type, 1), { id: type, position: P.ITEMPOSITION_NORMALPACK });
    itemPack.put(item);
    Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_ADDED, item, 1);
    pass(100);
  };
  // The two later types come first, so the third gain sorts before them and has a reason to move
  // them.
  gain(ids[1]);
  gain(ids[2]);
  const pack = Common.dlgMgr.open(PackageDialog);
  pass(1000);
  const seen = (): unknown[] => pack['_list'].array.slice(0, 3).map(({ id }) => id);
  const before = seen();
  const middle = pack.localToGlobal({ x: pack.width / 2, y: pack.height / 2 });
  // The pointer rests on the middle of the window for the whole next step.
  pointer.move(middle.x, middle.y);
  gain(ids[0]);
  // Even twenty seconds do not bring the new order while the pointer stays: the newcomer keeps the
  // free third cell.
  pass(20_000);
  const during = seen();
  // Once the pointer has left, seven seconds are enough for the pack to take its proper order.
  pointer.leave();
  pass(7000);
  expect([during, seen()]).toEqual([[...before.slice(0, 2), ids[0]], inPackOrder(Object.values(itemPack.container)).map(({ itemTypeId }) => itemTypeId)]);
  // Without this the test would also pass if the order had been right from the start and nothing
  // had to wait.
  expect(seen()).not.toEqual(during);
  Common.dlgMgr.closeAll();
});

test('the free cells of the open pack are for what is new in it: not for worn gear that is told again, nor for what lies on another page', () => {
  // 46 types, one more than the 45 cells of a page, so exactly one thing lies on the second page.
  const types = Array.from({ length: 46 }, (_, i) => GIFT + i);
  testScreens({ itemtype: { ...tables.itemtype, ...Object.fromEntries(types.map((id) => [id, { ...tables.itemtype[GIFT], id }])) } });
  vi.spyOn(Game.player, 'packageCount', 'get').mockReturnValue(90);
  const items = types.map((type) => Object.assign(Item.fromTypeId(type, 1), { id: type, position: P.ITEMPOSITION_NORMALPACK }));
  for (const item of items) Logics.itemLogic.itemPack.put(item);
  const pack = Common.dlgMgr.open(PackageDialog);
  pack.__btnPageTurn.btnNext.event(Events.click);
  pass(1000);
  // All are told with a gain of 0, as when known things are sent again. The second page has many
  // free cells, but neither the worn sword nor the 45 things of the first page may take one.
  for (const item of [wear(SWORD), ...items]) Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_ADDED, item, 0);
  expect(pack['_list'].array.filter(({ data }) => data)).toHaveLength(1);
  Common.dlgMgr.closeAll();
});

test('another kind of things begins on its first page', () => {
  testScreens(tables);
  // 90 cells make two pages; with one there would be nothing to turn.
  vi.spyOn(Game.player, 'packageCount', 'get').mockReturnValue(90);
  const pack = Common.dlgMgr.open(PackageDialog);
  pack.__btnPageTurn.btnNext.event(Events.click);
  // Copied out before the tab changes, as the page turner itself goes back to 1 then.
  const { currentPage } = pack.__btnPageTurn;
  pack['tabs'].selectedIndex = 1;
  expect([currentPage, pack.__btnPageTurn.currentPage]).toEqual([2, 1]);
  Common.dlgMgr.closeAll();
});

test('a gift that waits for a recharge calls as soon as he has paid, in the open pack too, and its tab with it', () => {
  const PAID = SPECIALITEM.SHOUCHONGDALI_REDPACK;
  // The gift asks for a recharge of 100, and `sort1` 2 puts it under the tab with index 2.
  testScreens({ itemtype: { [PAID]: { ...tables.itemtype[GIFT], id: PAID, sort1: 2 } }, configuregiftbag: { [PAID]: { id: PAID, recharge: 100 } } });
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(PAID, 1), { id: 5, position: P.ITEMPOSITION_NORMALPACK }));
  const pack = Common.dlgMgr.open(PackageDialog);
  const calls = (): boolean[] => {
    pass(100);
    return [
      (pack['_list'].getCell(0) as ItemIconRender)['partIfMade']('__bubble')?.visible ?? false,
      (pack['tabs'].getCell(2) as PackTabRender).__redPoint.visible,
    ];
  };
  const before = calls();
  // The sum is set before the event, since the event only tells that it is time to look again. 100
  // just reaches the threshold.
  Logics.commonLogic.totalrecharge = 100;
  Common.evtMgr.dispatch(ModuleEvent.dailyRecharge);
  expect([before, calls()]).toEqual([[false, false], [true, true]]);
  Common.dlgMgr.closeAll();
});

test('where a tab has a dot, the cells below it show what for', () => {
  const FOOD = GIFT + 1;
  const row = { ...tables.itemtype[GIFT], sort1: 2 };
  // Both things belong under the same tab; only the gift has a `sort` that makes it usable, so
  // only it explains the dot.
  testScreens({ itemtype: { [GIFT]: row, [FOOD]: { ...row, id: FOOD, sort: 0 } } });
  for (const [i, type] of [GIFT, FOOD].entries())
    Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(type, 1), { id: 5 + i, position: P.ITEMPOSITION_NORMALPACK }));
  // The second argument opens the pack on the tab of that kind, so the cells read below are those
  // under the dot.
  const pack = Common.dlgMgr.open(PackageDialog, row.sort1);
  pass(100);
  const marked = pack['_list'].array
    .filter((_, i) => (pack['_list'].getCell(i) as ItemIconRender | null)?.['partIfMade']('__bubble')?.visible)
    .map(({ id }) => id);
  expect([(pack['tabs'].getCell(pack['tabs'].selectedIndex) as PackTabRender).__redPoint.visible, marked]).toEqual([true, [GIFT]]);
  Common.dlgMgr.closeAll();
});

test('experience in the open pack is marked as soon as it brings the next level, and no longer', () => {
  testScreens({ itemtype: { [MEDECINE.EXPPOINT_START]: { ...tables.itemtype[GIFT], id: MEDECINE.EXPPOINT_START, sort1: 6 } } });
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(MEDECINE.EXPPOINT_START, 1), { id: 5, position: P.ITEMPOSITION_NORMALPACK }));
  // Every dot answers the same here. The mock stands before the pack opens, so the first drawing
  // sees no dot.
  const dots = vi.spyOn(packageModule.dots, 'has').mockReturnValue(false);
  const pack = Common.dlgMgr.open(PackageDialog, 6);
  // The last false matters as much as the true: a bubble that has been made has to go again.
  const marked = [false, true, false].map((brings) => {
    dots.mockReturnValue(brings);
    Common.evtMgr.dispatch(packDots);
    pass(100);
    return (pack['_list'].getCell(0) as ItemIconRender)['partIfMade']('__bubble')?.visible ?? false;
  });
  expect(marked).toEqual([false, true, false]);
  dots.mockRestore();
  Common.dlgMgr.closeAll();
});

test('in the storage, too, the arrow goes from a piece as soon as a better one is worn', () => {
  const BETTER = SWORD + 1;
  // The same piece with attack 100, so it beats the stored one in the same place.
  testScreens({ itemtype: { ...tables.itemtype, [BETTER]: { ...tables.itemtype[SWORD], id: BETTER, atk: 100 } } });
  Logics.itemLogic.itemStorage.put(Object.assign(Item.fromTypeId(SWORD, 1), { id: 5 }));
  const storage = Game.uiSprite.addChild(new StorageDialog());
  // The tag is read from the record, which is updated only after some time has passed.
  const arrow = (): boolean => {
    pass(100);
    return storage['_list'].recordOf(5)!.isShowUpTag;
  };
  const before = arrow();
  // The argument is evaluated first, so the better piece is already worn when the storage hears of
  // it.
  Common.evtMgr.dispatch(ItemEvents.ITEM_EQUIP, wear(BETTER));
  expect([before, arrow()]).toEqual([true, false]);
});

test('a worn piece can be dragged away, an empty place cannot', () => {
  testScreens(tables);
  wear(SWORD);
  const view = Game.uiSprite.addChild(new ProfilePropertyView());
  pass(100);
  // The cast to 1 satisfies the type of the numbered fields; at run time it reads all twelve
  // places.
  const cells = Array.from({ length: 12 }, (_, i) => view[`__item${(i + 1) as 1}`].dataSource);
  expect(cells.filter(({ allowDragDrop }) => allowDragDrop).map(({ id }) => id)).toEqual([SWORD]);
});

test('the mall opens where what he lacks stands; what it sells only to who lacks it is offered at once', () => {
  const [SHELVED, MERITED, LACKED] = [980000011, 980000013, 980000012];
  const goods = { costtype: 1, realprice: 10 };
  // One way leads to the mall for all three things. What differs is the shop row that sells them:
  // type 1, 3 or 7.
  testScreens({
    ...tables, consumerguideresource: { 1: { id: 1, jointype: String(Fun.SHOP) } },
    shoppingmall: {
      1: { ...goods, id: 1, type: 1, itemtype: SHELVED },
      3: { ...goods, id: 3, type: 3, itemtype: MERITED },
      [`7${LACKED}0`]: { ...goods, id: Number(`7${LACKED}0`), type: 7, itemtype: LACKED },
    },
  });
  // With everything open, the result depends on the shop row alone.
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  const offered = vi.spyOn(Logics.shopLogic, 'open').mockReturnValue(undefined);
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(undefined as never);
  const way = Game.uiSprite.addChild(new ItemGuideRender());
  for (const typeId of [SHELVED, MERITED, LACKED]) {
    way.dataSource = { way: sources.row(1)!, typeId };
    way.__btn.event(Events.click);
  }
  // Types 1 and 3 open the mall on their own page, with the thing passed along. Type 7 skips the
  // mall and goes directly to the offer.
  expect([opened.mock.calls, offered.mock.calls.map(([what]) => (what as { itemTypeId: number }).itemTypeId)]).toEqual([
    [
      [Fun.SHOP, { page: Fun.YBSHOP, data: SHELVED }, false],
      [Fun.SHOP, { page: Fun.JGSHOP, data: MERITED }, false],
    ],
    [LACKED],
  ]);
  vi.restoreAllMocks();
});

test('each way to a thing opens what it names; where that is closed he reads so', () => {
  testScreens(tables);
  const open = vi.spyOn(Logics.distributeLogic, 'isFunctionOpen');
  // `isOpen` is declared further down. The mocks read it when they are called, so they follow each
  // later change.
  vi.spyOn(Logics.itemLogic, 'mozunDivinationIsOpenTime').mockImplementation(() => isOpen);
  vi.spyOn(DialogUtils, 'xunHunActIsOpen').mockImplementation(() => isOpen);
  // Openings and tips go into the same list, so its first entry tells what the click led to,
  // whichever it was.
  const come: unknown[] = [];
  vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockImplementation((fun, parameter) => void come.push([fun, parameter]) as never);
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation((text) => void come.push(text));
  const cell = Game.uiSprite.addChild(new ItemGuideRender());
  let isOpen = true;
  // Returns undefined when the click led to neither an opening nor a tip.
  const follow = (jointype: string | number): unknown => {
    come.length = 0;
    cell.dataSource = { way: { id: 1, jointype: String(jointype) } as never, typeId: SWORD };
    cell.__btn.event(Events.click);
    return come[0];
  };
  const [undeveloped, over] = ['Tính năng tạm thời chưa mở!', 'Hoạt động chưa mở'];
  // Each row holds the way, the result when it is open and the result when it is closed. A way
  // without a parameter passes 0, one parameter is passed as a number and several as an array;
  // synthesis gets the type of the thing looked for.
  const ways: [way: string | number, open: unknown, closed: unknown][] = [
    [`${Fun.SHOP}|3`, [Fun.SHOP, 3], undeveloped],
    [Fun.BWTREASURE, [Fun.BWTREASURE, 0], over],
    [Fun.MOZUNDIVINATION, [Fun.MOZUNDIVINATION, 0], over],
    [Fun.FORGE_BASE, [Fun.FORGE_BASE, 0], undefined],
    // These say so themselves.
    [Fun.EQUIP_SYNTHESIS, [Fun.EQUIP_SYNTHESIS, SWORD], [Fun.EQUIP_SYNTHESIS, SWORD]],
    [`${Fun.FORGE_BASE}|1|2`, [Fun.FORGE_BASE, [1, 2]], [Fun.FORGE_BASE, [1, 2]]],
    ['', undeveloped, undeveloped],
  ];
  const found = [true, false].map((is) => {
    isOpen = is;
    // The general check and the two special ones are switched together, so a way is open or closed
    // whichever of them it asks.
    open.mockReturnValue(is);
    return ways.map(([way]) => follow(way));
  });
  // The rows are read by column: the first round against the second entries, the second round
  // against the third.
  expect(found).toEqual([ways.map(([, whenOpen]) => whenOpen), ways.map(([, , whenClosed]) => whenClosed)]);
  vi.restoreAllMocks();
});
