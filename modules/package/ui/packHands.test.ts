/*
 * Plays a player's hands on the pack and storage windows: presses, double clicks, drops, tidying
 * and a key, mostly checked by the requests that result. Rows of a small item table become items
 * lying in the stores of `Logics.itemLogic`, and the windows show those stores. A change in a
 * store is followed by an event on `Common.evtMgr`, which is how an open window learns of it.
 * Requests gather in the shared array `asked`, so a test empties it just before the step it
 * watches. The clock is faked, and `pass` has to move it before delayed work shows.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { pointer } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { asked, wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { STACKABLE } from '#game/items/ItemStores';
import { BOUND } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { PackOpenView } from '#game/ui/PackOpenView';
import { testScreens } from '#game/ui/testScreens';
import { packageModule } from '../PackageModule';
import { inPackOrder } from '../packOrder';
import { PackageDialog } from './PackageDialog';
import { StorageDialog } from './StorageDialog';

// Naming the functions limits the faking to them: promises and other timers stay real, while
// `performance` and `Date` move together with the timeouts.
vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
afterAll(() => { vi.useRealTimers(); });

const [SWORD, STONE, GIFT, TICKET, GEM] = [110701001, 980000715, 970000001, 980000800, 950000001];
/**
 * One bit of a row's `flag`. In the tidying test it is what sets the ticket that stays apart from
 * the one that is thrown away.
 */
const KEPT_WHEN_EXPIRED = 128;
/**
 * The limits matter to the stacking tests: a stone stacks up to 100, a gem stacks but names no
 * limit, a gift does not stack. The two tickets have the same duration and differ in the flag.
 */
const itemtype = {
  [SWORD]: { id: SWORD, name: 'Kiếm', sort: 1, sort1: 1, equipposition: P.ITEMPOSITION_WEAPON },
  [STONE]: { id: STONE, name: 'Đá', flag: STACKABLE, sort1: 3, overlapamount: 100 },
  [GEM]: { id: GEM, name: 'Ngọc', flag: STACKABLE, sort1: 4 },
  [GIFT]: { id: GIFT, name: 'Quà', sort: 2, sort1: 2 },
  [TICKET]: { id: TICKET, name: 'Vé', duration: 60, sort1: 2 },
  [TICKET + 1]: { id: TICKET + 1, name: 'Vé cũ', duration: 60, sort1: 2, flag: KEPT_WHEN_EXPIRED },
};

// Runs before every test, so a test may restore all mocks at its end and the next one still finds
// 45 cells in the pack and 20 in the storage.
beforeEach(() => {
  testScreens({ itemtype });
  packageModule.initModule();
  vi.spyOn(Game.player, 'packageCount', 'get').mockReturnValue(45);
  vi.spyOn(Game.player, 'storageCount', 'get').mockReturnValue(20);
});

/**
 * Puts a thing into a store without telling anyone; a test with an open window dispatches the
 * event itself. `more` is assigned last and can therefore replace a method of this one item as
 * well as its fields. The default store is looked up at each call.
 */
const hold = (id: number, type: number, more: Partial<Item> = {}, store = Logics.itemLogic.itemPack): Item => {
  const item = Object.assign(Item.fromTypeId(type, 1), { id, position: P.ITEMPOSITION_NORMALPACK }, more);
  store.put(item);
  return item;
};
/**
 * The record of an item carries its cell number in `param1`, so this works only for a thing the
 * window currently shows. Both branches read the same field; narrowing to one class first is what
 * lets TypeScript reach a non-public member of the union.
 */
const cellOf = (dialog: PackageDialog | StorageDialog, item: Item): ItemIconRender => {
  const list = dialog instanceof PackageDialog ? dialog['_list'] : dialog['_list'];
  return list.getCell(Number(list.recordOf(item.id)!.param1)) as ItemIconRender;
};
/**
 * Hits the middle of the node in stage coordinates. The 400 ms afterwards keep the next press from
 * counting as the second half of a double click.
 */
const press = (node: Sprite): void => {
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pass(50);
  pointer.up(x, y);
  pass(400);
};
/**
 * Searches the whole stage depth first, as the menu need not be a child of the window it was
 * opened from. The result is undefined while no menu is open.
 */
const menu = (): PackOpenView | undefined => {
  const find = (node: Sprite): PackOpenView | undefined => (node instanceof PackOpenView ? node : node.children.map(find).find(Boolean));
  return find(stage);
};
const names = (): string[] | undefined => menu()?.['actions'].map(({ name }) => name);

test('the menu of a cell stays under the finger that chooses from it, and goes with a press beside it', () => {
  // The mock keeps the gift in the pack, so its cell can be pressed a second time below.
  const use = vi.spyOn(Logics.itemLogic, 'useItem').mockReturnValue(undefined);
  const gift = hold(5, GIFT);
  const pack = Common.dlgMgr.open(PackageDialog);
  pass(1000);
  press(cellOf(pack, gift));
  // The first entry uses the gift. Had the press closed the menu before the choice arrived,
  // `useItem` would have no call.
  press(menu()!['list'].getCell(0)!);
  expect([use.mock.calls, menu()]).toEqual([[[gift]], undefined]);
  press(cellOf(pack, gift));
  // Read before the next press; otherwise a menu that never opened would look the same as one that
  // was closed.
  const stood = menu() !== undefined;
  press(pack.__packCapacityText);
  expect([stood, menu()]).toEqual([true, undefined]);
  use.mockRestore();
  Common.dlgMgr.closeAll();
});

test('the storage beside it: a double click puts away and takes out, menus offer the same, a cell that is still locked asks for a key', () => {
  const { itemLogic } = Logics;
  const stone = hold(5, STONE, { amount: 30 });
  const pack = Common.dlgMgr.open(PackageDialog);
  pass(1000);
  press(cellOf(pack, stone));
  // Taken while the storage is still closed, to compare with the menu once both windows stand side
  // by side.
  const before = names()!;
  // Both lookups answer with `PackageDialog` whatever name they are given.
  Object.assign(Common.moduleMgr, { getClass: () => PackageDialog, getScreen: (_: string, __: string, use: (screen: unknown) => void) => use(PackageDialog) });
  const lying = hold(6, GIFT, {}, itemLogic.itemStorage as never);
  const storage = Common.dlgMgr.open(StorageDialog);
  pass(1000);
  press(cellOf(pack, stone));
  const beside = names()!;
  press(cellOf(storage, lying));
  const there = names();
  // With the storage open the menu gains exactly one entry, and it stands first; the rest keeps
  // its order. A thing in the storage has a single entry.
  expect([beside.slice(1), beside.length - before.length, there?.length]).toEqual([before, 1, 1]);
  asked.length = 0;
  // Two presses with no time between them make the double click, and the 500 ms after them let it
  // settle before the next node is tried.
  const twice = (node: Sprite): void => {
    const at = node.localToGlobal({ x: 30, y: 30 });
    for (let i = 0; i < 2; i++) { pointer.down(at.x, at.y); pointer.up(at.x, at.y); }
    pass(500);
  };
  twice(cellOf(pack, stone));
  twice(cellOf(storage, lying));
  const key = vi.spyOn(itemLogic, 'openMasterKey').mockReturnValue(undefined as never);
  // Cells 0 to 19 are open, so index 21 is the second locked one and `openMasterKey` gets 2.
  press(storage['_list'].getCell(20 + 1)!);
  // Just the name and the last value of each request are compared: 5 goes into the storage, 6
  // comes out of it.
  expect([asked.map(([name, ...values]) => [name, values.at(-1)]), key.mock.calls]).toEqual([[['sendCheckIn', 5], ['sendCheckOut', 6]], [[2]]]);
  Common.dlgMgr.closeAll();
});

test('what is dropped on a cell of the pack: a stack joins its like, worn gear comes off, the storage gives back', () => {
  const { itemLogic } = Logics;
  // Gives the stacks the ids 10 to 13 in this order; a pair without a second value gets flag 0.
  const [some, more, bound, full] = [[30], [40], [20, BOUND], [100]].map(([amount, flag = 0], i) => hold(10 + i, STONE, { amount, flag }));
  const [gift, another, gem] = [hold(20, GIFT), hold(21, GIFT), hold(22, GEM)];
  const sword = Object.assign(wear(SWORD), { id: 30 });
  const lying = hold(31, GIFT, {}, itemLogic.itemStorage as never);
  const pack = Common.dlgMgr.open(PackageDialog);
  // Hands a drop straight to the pack's handler. The result starts with the handler's own answer,
  // true where it leaves the drop alone, followed by the requests made. No `onto` means an empty
  // cell.
  const drop = (from: Item, onto?: Item): unknown[] => {
    asked.length = 0;
    const goesOn = pack['_acceptDrop']({ dataSource: { data: from } } as never, { dataSource: { data: onto } } as never);
    // For a window that is asked for, just its name is kept, so a question shows up as
    // 'MessageBoxDialog'.
    return [goesOn, ...asked.map((one) => (one[0] === 'getScreen' ? one[2] : one))];
  };
  // 30 and 40 make 70, which fits into 100, so the first pair is joined, with the target's id
  // before the dragged one. The other seven ask for nothing: the thing itself, another type, a
  // full stack on either side, things that do not stack, an empty cell.
  expect([drop(some, more), drop(some, some), drop(some, gift), drop(some, gem), drop(some, full), drop(full, some), drop(gift, another), drop(some)]).toEqual([
    [false, ['overDrapItem', 11, 10]],
    ...Array<unknown>(7).fill([true]),
  ]);
  // Joining a free stack with a bound one brings a question first instead of the request.
  expect([drop(some, bound), drop(sword)[1], drop(lying)[1]]).toEqual([
    [false, 'MessageBoxDialog'],
    ['unEquip', Game.player.id, P.ITEMPOSITION_WEAPON],
    expect.arrayContaining(['sendCheckOut', 31]),
  ]);
  Common.dlgMgr.closeAll();
});

test('tidying joins stacks and throws away what has expired, but for what keeps its place', () => {
  // Assigned to single items, this hides the method of the class, so expiry does not depend on the
  // clock.
  const over = { checkHasOutTime: () => true };
  hold(1, STONE, { amount: 60 });
  hold(2, STONE, { amount: 30 });
  hold(3, TICKET, over);
  hold(4, TICKET);
  hold(5, TICKET + 1, over);
  hold(6, GIFT, over);
  const pack = Common.dlgMgr.open(PackageDialog);
  asked.length = 0;
  pack.__arrangeBtn.event(Events.click);
  // Item 3 goes before 60 and 30 are joined to 90 in stack 1. Ticket 4 has not expired, 5 has the
  // keeping flag, and gift 6 has no duration in its row, so these three stay.
  expect(asked).toEqual([['dropItem', 3], ['overDrapItem', 1, 2]]);
  Common.dlgMgr.closeAll();
});

test('what comes new and can be used is offered at once, unless the pack is open or somebody else looks after it', () => {
  const { itemLogic } = Logics;
  const shown = vi.spyOn(packageModule['got'], 'show').mockReturnValue(undefined as never);
  // True if the event led to an offer. The mock is cleared first, so an earlier offer cannot count
  // for this item.
  const offers = (item: Item, gained = 1): boolean => {
    shown.mockClear();
    Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_ADDED, item, gained);
    return shown.mock.calls.length > 0;
  };
  const gift = hold(5, GIFT);
  // Gets a copy of the row with a `batch`, which leaves the shared row as it is for the other
  // gift.
  const batch = Object.assign(hold(6, GIFT), { typeData: { ...itemtype[GIFT], batch: '1|1|0|9999' } });
  // A gain of 0 means that a known thing is told again, which is no reason to offer it.
  expect([offers(gift), offers(gift, 0), offers(hold(7, SWORD)), offers(hold(8, STONE)), offers(batch)]).toEqual([true, false, false, false, false]);
  const today = vi.spyOn(itemLogic, 'isOpenedToday').mockReturnValue(true);
  expect(offers(gift)).toBe(false);
  today.mockRestore();
  // Whatever dialog is asked for now counts as open, the pack included.
  vi.spyOn(Common.dlgMgr, 'getDialogByName').mockReturnValue({ isPopup: true } as never);
  expect(offers(gift)).toBe(false);
  vi.restoreAllMocks();
});

test('the pack has one order: better gear, then by colour and place; things by kind, use, their own order, colour and number', () => {
  // Each row wins or loses by one rule: `usable` has colour 9 yet follows `dull`, because use goes
  // before colour, and `third` has colour 7 yet follows `second`, because their own order does
  // too.
  const types = {
    better: { sort1: 1, equipposition: P.ITEMPOSITION_CLOTH, color: 1, atk: 5 },
    violet: { sort1: 1, equipposition: P.ITEMPOSITION_WEAPON, color: 3 },
    helmet: { sort1: 1, equipposition: P.ITEMPOSITION_HELMET, color: 2 },
    sword: { sort1: 1, equipposition: P.ITEMPOSITION_WEAPON, color: 2 },
    pill: { sort1: 6 },
    dull: { sort1: 2, color: 2 },
    bright: { sort1: 2, color: 5 },
    usable: { sort1: 2, sort: 2, color: 9 },
    first: { sort1: 3, system: '1|9' },
    second: { sort1: 3, system: '2|1' },
    third: { sort1: 3, system: '2|3', color: 7 },
    gem: { sort1: 4 },
    gem2: { sort1: 4 },
    task: { sort1: 5 },
  };
  // Plain pieces are worn as weapon and helmet. The cloth with attack 5 comes first in spite of
  // its low colour, while the weapon and helmet in the list are ordered by colour and then place.
  for (const [id, equipposition] of [P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_HELMET].entries()) {
    Game.jsons.itemtype = { ...Game.jsons.itemtype, [id + 1]: { id: id + 1, name: '', equipposition } } as never;
    wear(id + 1);
  }
  const all = Object.entries(types).map(([name, row], i) =>
    Object.assign(Item.fromTypeId(GIFT), { itemTypeId: 100 + i, id: i, typeData: { id: 100 + i, name, ...row } }),
  );
  // Sorting starts from the reversed list, so the two gems, equal but for their numbers, come in
  // as 12 and 11 and have to be turned round.
  expect(inPackOrder([...all].reverse()).map(({ typeData }) => typeData.name))
    .toEqual(['better', 'violet', 'helmet', 'sword', 'pill', 'bright', 'dull', 'usable', 'first', 'second', 'third', 'gem', 'gem2', 'task']);
});

test('in the open pack amounts follow, what goes leaves its gap until the pack is tidied, and new cells are told', () => {
  const count = vi.spyOn(Game.player, 'packageCount', 'get').mockReturnValue(45);
  const stone = hold(2, STONE, { amount: 60 });
  hold(3, STONE, { amount: 30 });
  hold(1, GEM, { amount: 9 });
  const pack = Common.dlgMgr.open(PackageDialog);
  pass(1000);
  const cells = (): unknown[] => pack['_list'].array.slice(0, 4).map(({ data }) => (data as Item | undefined)?.id);
  const before = cells();
  // The new amount alone changes nothing on the screen; the cell follows the event.
  stone.amount = 58;
  Common.evtMgr.dispatch(ItemEvents.ITEM_COUNT_CHANGE, stone);
  pass(100);
  const amount = cellOf(pack, stone).__font.text;
  // The item leaves the store before the event, as the window counts what the store still holds.
  const go = (item: Item): void => {
    Logics.itemLogic.itemPack.delete(item.id);
    Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_DROPED, item);
    pass(100);
  };
  go(stone);
  expect([before, amount, cells(), pack.__packCapacityText.text]).toEqual([[2, 3, 1, undefined], '58', [undefined, 3, 1, undefined], 'Sức chứa 2/45']);
  const last = hold(4, STONE, { amount: 20 });
  // 30 and 20 fit into one stack, so tidying asks to join 4 into 3. When 4 then goes, the cells
  // close up instead of keeping a gap between 3 and 1.
  pack.__arrangeBtn.event(Events.click);
  go(last);
  expect(cells()).toEqual([3, 1, undefined, undefined]);
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  count.mockReturnValue(50);
  // The event comes for two kinds, but just one tip may follow, with the difference 50 - 45 = 5.
  for (const kind of [2, 1]) Common.evtMgr.dispatch(ModuleEvent.packageCountChange, kind);
  expect([told.mock.calls, pack.__packCapacityText.text]).toEqual([[['Đã mở thêm 5 ô ba lô']], 'Sức chứa 2/50']);
  told.mockRestore();
  Common.dlgMgr.closeAll();
});

test('what has come new is marked in the pack until he has closed it', () => {
  const gift = hold(1, GIFT);
  hold(2, GEM);
  const pack = Common.dlgMgr.open(PackageDialog);
  const marked = (): unknown[] => pack['_list'].array.flatMap(({ data, showUsePoint }) => (showUsePoint && data ? [(data as Item).id] : []));
  pass(1000);
  const before = marked();
  // The gift is told again with a gain of 0 and stays unmarked; the gem is gained and gets its
  // mark.
  for (const gained of [0, 1]) Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_ADDED, gained ? hold(3, GEM) : gift, gained);
  pass(100);
  const meanwhile = marked();
  Common.dlgMgr.closeAll();
  Common.dlgMgr.open(PackageDialog);
  pass(1000);
  expect([before, meanwhile, marked()]).toEqual([[], [3], []]);
  Common.dlgMgr.closeAll();
});

test('"B" opens the pack', () => {
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  // 65 is A and 66 is B. A has to come first, since `lastCall` would still hold the call made by
  // B.
  const leads = [65, 66].map((keyCode) => {
    for (const type of [Events.keyDown, Events.keyUp]) stage.event(type, { keyCode });
    return opened.mock.lastCall;
  });
  expect(leads).toEqual([undefined, [GameFunNumber.PACKAGE_BASE]]);
  opened.mockRestore();
});
