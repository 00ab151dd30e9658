/*
 * Checks what an `ItemIconRender` makes of its record: amount, marks, countdown, red dot, tip and
 * icon, along with the amount label and the centering of rewards. `show` fills a record, refreshes
 * the cell and lets a little fake time pass; the tests then read the parts. Many of them hand the
 * same cell a second record, because cells are reused and must lose what the former item left on
 * them.
 */
import { afterAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { ItemList } from '#game/ui/ItemList';
import { itemTips } from '#game/ui/itemTips';
import { holdPhone, tooSmall } from '#game/ui/phoneSizes';
import { RenderData } from '#game/ui/RenderData';
import { testScreens } from '#game/ui/testScreens';
import { TipsBase } from '#game/ui/TipsBase';
import { itemOf } from '#game/ui/tips/item/ItemTips';
import { AmountLabel } from './AmountLabel';
import type { PartName } from './cellParts';
import { shortAmount, shortPrice, UNIT } from './shortAmount';
import { showCentered } from './showRewards';

// Only these two clocks are faked. Time stands still until `run` moves it on.
vi.useFakeTimers({ toFake: ['performance', 'Date'] });
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

const [PLAIN, GEM, BIG_GEM, TIMED, KEPT, PILL, KEY] = [970001, 950001003, 950001012, 970002, 970003, 960000010, SPECIALITEM.PACKAGE_YAOSHI];
/**
 * Puts the types 100,000 apart for neighbouring positions, so that each place gets an id of its
 * own: position 2 gives 100,206,003.
 */
const gear = (position: number): number => 100_000_000 + 100_000 * position + 6003;

beforeEach(() => {
  // One place for each kind of gear whose marks are tested.
  const places = [P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_REALMEQUIPB, P.ITEMPOSITION_LORDEQUIPB, P.ITEMPOSITION_DEPUTYBODYEQUIPB, P.ITEMPOSITION_SHANHAI_ONEB];
  const rows = [
    { id: PLAIN, color: 2, rid: PLAIN },
    { id: GEM, rank: 3 },
    { id: BIG_GEM, rank: 12 },
    { id: TIMED, duration: 9 },
    { id: KEPT, duration: 9, flag: 128 },
    { id: KEY, sort: 2 },
    { id: PILL, sort1: 6 },
    ...places.map((equipposition) => ({ id: gear(equipposition), equipposition, rank: 3, color: 6, realm: 4 })),
  ].map((row) => ({ name: 'Vật phẩm', ...row }));
  // Currency 2 names PLAIN as its item, which is what its tip is expected to tell of.
  testScreens({
    itemtype: Object.fromEntries(rows.map((row) => [row.id, row])),
    virtualitem: { 2: { id: 2, name: 'Bạc', color: 1, rid: '88', itemid: PLAIN } },
    upmoxiulev: { 4: { realm: 2 } },
  });
  // The amount shown for a currency by level depends on this: 5 * 80 = 400.
  Game.player.level = 80;
});

function item(typeId: number, over: Partial<Item> = {}): Item {
  return Object.assign(Item.fromTypeId(typeId), { amount: 1, ...over });
}

/**
 * The id comes from the item unless the record brings its own, as the record is spread last.
 * Passing a cell draws into that one again instead of making a new one, which is how the tests
 * look for leftovers.
 */
function show(record: Partial<RenderData>, cell = stage.addChild(new ItemIconRender())): ItemIconRender {
  cell.dataSource = Object.assign(new RenderData(), { id: (record.data as Item | undefined)?.itemTypeId, ...record });
  cell.refresh();
  run(20);
  return cell;
}

const run = (ms: number) => pass(ms, 20);

/**
 * Asks through the protected `partIfMade`, since reading a part such as `cell.__mask` would make
 * it. A part that was never needed counts as not shown.
 */
const isShown = (cell: ItemIconRender, part: PartName): boolean =>
  (cell as unknown as { partIfMade(name: PartName): Sprite | undefined }).partIfMade(part)?.visible ?? false;

// A single piece has no number unless the record insists. Large amounts are cut, not rounded:
// 1,239,999 becomes 123 vạn. A ready text such as "12000000/5" passes unshortened.
test.each([
  { name: 'one piece', record: { data: { amount: 1 } }, text: '' },
  { name: 'one piece where one counts', record: { data: { amount: 1 }, needAlwaysShowAmount: true }, text: '1' },
  { name: 'a stack', record: { data: { amount: 20 } }, text: '20' },
  { name: 'the record\'s own amount', record: { amount: 7 }, text: '7' },
  { name: 'a large stack', record: { data: { amount: 1_239_999 } }, text: '123 vạn' },
  { name: 'held of needed', record: { numberTxt: '12000000/5' }, text: '12000000/5' },
  { name: 'a currency by level', record: { id: 2, data: { amount: 5 } }, text: '400' },
  { name: 'a currency as it is', record: { id: 2, data: { amount: 5 }, bySpecialShowAmount: false }, text: '5' },
])('amount: $name', ({ record, text }) => {
  expect(show({ id: PLAIN, ...record } as Partial<RenderData>).__font.text).toBe(text);
});

// At a scale of 0.6 the usual letter size of 14 would come out at 8.4, so the label has to enlarge
// its letters as far as the cell has room.
test('on phones amounts in a small list can be read', () => {
  holdPhone(true);
  const list = Object.assign(stage.addChild(new ItemList()), { scale: 0.6 });
  list.addChild(new AmountLabel()).write('30', '#ffffff', 80, 80);
  const low = tooSmall(list);
  list.destroy();
  // Goes back before the expectation, so that a failure does not leave the later tests on a phone.
  holdPhone(false);
  expect(low).toEqual([]);
});

test('a timed item counts down in place of its amount, then is marked, unless its kind is kept', () => {
  // One second over a minute: `show` lets 20 ms pass, and the rest is still told as a full
  // 00:01:00.
  const time = Common.timMgr.serverTime + 61_000;
  const cell = show({ data: item(TIMED, { time, amount: 5 }) });
  // Has the same duration and end as the other and differs in its kind's `flag`. It is written in
  // red but does not get the mark once the time is over.
  const kept = show({ data: item(KEPT, { time }) });
  expect([cell.__font.text, kept.__font.color]).toEqual(['00:01:00', '#ff3d3d']);
  run(62_000);
  expect([cell.__font.text, isShown(cell, '__imgOutTime'), isShown(kept, '__imgOutTime')]).toEqual(['', true, false]);
  // The cell is used again for something else.
  show({ data: item(PLAIN, { amount: 3 }) }, cell);
  // Long enough for a countdown left over from the timed item to overwrite the 3 or to bring its
  // mark back.
  run(2000);
  expect([cell.__font.text, isShown(cell, '__imgOutTime')]).toEqual(['3', false]);
});

test('an item tells of a currency under the pointer', () => {
  // Has to be in place before the cell is made, to catch the call that registers it for tips. The
  // third argument of that call is what `itemOf` later gets the item from.
  const register = vi.spyOn(Common.tipsManager, 'register');
  const cell = show({ id: 2, data: { amount: 5 } as never });
  const told = (): Item | undefined => itemOf(cell, register.mock.lastCall?.[2]);
  expect(told()).toMatchObject({ itemTypeId: PLAIN });
  // An emptied cell must answer with nothing, not with the item it told of before.
  show({ id: 0 }, cell);
  expect(told()).toBeUndefined();
});

test('a gift with a choice says so under the pointer, and the next item in its cell does not', () => {
  Object.assign(Game.jsons, { optionalgifttable: { [PLAIN]: { rewards: `${GEM}*1` } } });
  const cell = show({ data: item(PLAIN) });
  // The words are made when the pointer comes, so that merely drawing the cell does not show them.
  expect(isShown(cell, '__desc')).toBe(false);
  cell.event(Events.mouseOver);
  expect([isShown(cell, '__desc'), cell.__desc.text]).toEqual([true, 'Tự chọn']);
  // Its tip stays while the bag is drawn anew, and goes with it.
  const kind = itemTips();
  // A plain tip class stands in, so that open tips can be counted as children of the container.
  // The kind is shared, which is why `tipClass` is unset again further down.
  kind.tipClass = TipsBase;
  const { children } = Common.tipsManager.container;
  cell.event(Events.click);
  // Drawing the same item again must neither close the tip nor open a second one.
  show({ data: item(PLAIN) }, cell);
  expect(children).toHaveLength(1);
  cell.removeSelf();
  expect(children).toHaveLength(0);
  kind.tipClass = undefined;
  stage.addChild(cell);
  // The gem has no entry in `optionalgifttable`, so the words of the gift must be gone from the
  // reused cell.
  show({ data: item(GEM) }, cell);
  cell.event(Events.mouseOver);
  expect(isShown(cell, '__desc')).toBe(false);
});

describe('marks', () => {
  test.each([
    { what: 'realm gear', place: P.ITEMPOSITION_REALMEQUIPB, part: '__imgTag', skin: 'itembg/img_tbz_jj2.png' },
    { what: 'overlord gear', place: P.ITEMPOSITION_LORDEQUIPB, part: '__imgTag', skin: 'itembg/img_tbz_bwhz_3.png' },
    { what: 'body gear', place: P.ITEMPOSITION_WEAPON, part: '__levelbg', skin: 'itembg/img_sqzb_sxsz_jie.png' },
    { what: 'mountain-sea gear by its growth', place: P.ITEMPOSITION_SHANHAI_ONEB, part: '__imagecolorbg', skin: 'itembg/icon_bg_5.png' },
  ] as const)('$what', ({ place, part, skin }) => {
    const cell = show({ data: item(gear(place), { bless: 5 }) });
    expect([isShown(cell, part), cell[part].skin]).toEqual([true, skin]);
    show({ id: 0 }, cell);
    // The background stays visible in an empty cell, so for it the test looks at the picture,
    // which must be the empty one again. The other marks must be hidden.
    expect([isShown(cell, part) && part !== '__imagecolorbg', cell.__imagecolorbg.skin]).toEqual([false, 'commonuncompress/img_ggqp2_wpdk.png']);
  });

  test('gem ranks keep to the right edge; golden bodies show a star beside the other', () => {
    // The rank of two digits starts 15 further left than that of one, 19 against 34, so that both
    // end at the same edge.
    expect([show({ data: item(GEM) }).__imgRein.x, show({ data: item(BIG_GEM) }).__imgRein.x]).toEqual([34, 19]);
    const body = show({ data: item(gear(P.ITEMPOSITION_DEPUTYBODYEQUIPB), { bless: 6, position: P.ITEMPOSITION_DEPUTYBODYEQUIPB }) });
    // Three nodes, 13 apart.
    expect(body.stars.children.map(({ x }) => x)).toEqual([0, 13, 26]);
  });

  // The item is the same both times and its position alone differs: worn it shows +12 and +3, in
  // the pack neither.
  test('worn gear of the body shows both levels of its place', () => {
    const levels = (position: number): unknown[] => {
      const cell = show({ data: item(gear(P.ITEMPOSITION_WEAPON), { bless: 12, bless2: 3, position }) });
      return [isShown(cell, 'forged') && cell.forged.text, isShown(cell, 'blessed') && cell.blessed.text];
    };
    expect([levels(P.ITEMPOSITION_WEAPON), levels(P.ITEMPOSITION_NORMALPACK)]).toEqual([['+12', '+3'], [false, false]]);
  });

  // An object in `param0` brings the mark, the number 0 does not; the cell is used again to see
  // that the mark goes.
  test('what something needs is marked on a display copy only', () => {
    const cell = show({ data: item(PLAIN, { param0: { id: 1 } }) });
    expect(isShown(cell, 'required')).toBe(true);
    show({ data: item(PLAIN, { param0: 0 }) }, cell);
    expect(isShown(cell, 'required')).toBe(false);
  });
});

// The pairs lie on either side of a bound. Nine pills taken leave the tenth, ten leave none; with
// 315 cells bought a key has nothing left to open. Worn gear differs by the character panel alone,
// and an empty slot shows the dot that its host asks for.
test.each([
  { name: 'an empty slot whose host asks', record: { id: 0 }, host: true, dot: true },
  { name: 'a key while cells are missing', typeId: KEY, record: { showUsePoint: true }, dot: true },
  { name: 'a pill that is the last of today', typeId: PILL, record: { showUsePoint: true }, pills: 9, dot: true },
  { name: 'a pill when he has taken as many as a day allows', typeId: PILL, record: { showUsePoint: true }, pills: 10, dot: false },
  { name: 'a key to a full pack', typeId: KEY, record: { showUsePoint: true }, cells: 315, dot: false },
  {
    name: 'worn gear that could be awakened',
    typeId: gear(P.ITEMPOSITION_WEAPON),
    position: P.ITEMPOSITION_WEAPON,
    record: { param1: 0 },
    panel: true,
    dot: true,
  },
  { name: 'the same without the character panel', typeId: gear(P.ITEMPOSITION_WEAPON), position: P.ITEMPOSITION_WEAPON, record: { param1: 0 }, dot: false },
])('red dot: $name', ({ typeId, position = P.ITEMPOSITION_NORMALPACK, record, host = false, cells = 0, pills = 0, panel = false, dot }) => {
  Logics.itemLogic.expUseNum = pills;
  Object.assign(Game.player, { boughtPackCells: cells });
  // Answers that awakening is possible, so that the rows for worn gear depend on the panel and not
  // on costs.
  Logics.gEquipActLogic.checkIsUp = () => true;
  vi.spyOn(Common.dlgMgr, 'getDialogByName').mockReturnValue({ isPopup: panel } as never);
  const cell = new ItemIconRender();
  cell.bubble = host;
  // Without a type id nothing is spread, and the record keeps its id 0 and no item.
  show({ ...record, ...(typeId && { data: item(typeId, { position }) }) }, stage.addChild(cell));
  expect(isShown(cell, '__bubble')).toBe(dot);
});

test('the potion in the pack shows how long it cannot be taken, and follows a new cooldown', () => {
  // A moment, not a duration. The function reads the variable at each call, so the test can start
  // another cooldown by moving it on.
  let readyAt = Common.timMgr.serverTime + 5000;
  Logics.systemSetLogic.getBloodCD = () => readyAt;
  const cell = show({ data: item(960000601, { position: P.ITEMPOSITION_NORMALPACK }) });
  expect(isShown(cell, '__mask')).toBe(true);
  run(5200);
  expect(isShown(cell, '__mask')).toBe(false);
  readyAt = Common.timMgr.serverTime + 5000;
  // No time passes before the next check: the mask has to come back with the event itself.
  Common.evtMgr.dispatch('medic_cd_change');
  expect(isShown(cell, '__mask')).toBe(true);
  cell.removeSelf();
  expect(isShown(cell, '__mask')).toBe(false);
});

test('where things are made, amounts are short from ten thousand on, but no price is cut', () => {
  // `UNIT` as the second argument lowers the bound, so 25,000 becomes 2 vạn, whereas without it
  // the digits stay. 9999 lies below either.
  expect([shortAmount(25_000), shortAmount(9999, UNIT), shortAmount(25_000, UNIT), shortAmount(120_000, UNIT)]).toEqual(['25000', '9999', '2 vạn', '12 vạn']);
  // A price is shortened where nothing is lost: 120,000 is exactly 12 vạn, while 25,000 would lose
  // its half and is written out.
  expect([25_000, 120_000, 150_000_000].map((price) => shortPrice(price, UNIT))).toEqual(['25000', '12 vạn', '150000000']);
});

// A cell of 64 leaves 58 between its frames, and 52 of that for the letters. The first two amounts
// do not fit in one line even with small letters and break at the space; the other two stay in one
// line of the usual height of 18.
test('an amount with a long unit is seen whole, in two lines within its cell; a little too long, it stays in one', () => {
  const label = new AmountLabel();
  const lines = [1_000_000_000, 123_400_000_000, 4_440_000, 120_000].map((amount) => {
    label.write(shortAmount(amount), '#fff', 64, 64);
    expect(label.textWidth).toBeLessThanOrEqual(label.width);
    return [label.lineCount, label.height > 18];
  });
  expect(lines).toEqual([[2, true], [2, true], [1, false], [1, false]]);
});

// The cache is replaced by one that knows the first icon and not the second. Until the second has
// loaded, the cell must be blank and not show the first.
test('a cell that is used again shows nothing of what it held before', () => {
  const before = Common.cacheMgr;
  const icons = new Map<number, { url: string }>([[PLAIN, { url: 'da.png' }]]);
  Common.cacheMgr = { getIconTexture: (id: number) => icons.get(id) ?? null, clearIconTexture() {} } as never;
  const cell = show({ data: item(PLAIN) });
  const pictures = [cell.icon.skin];
  show({ data: item(GEM) }, cell);
  pictures.push(cell.icon.skin);
  show({ id: 0 }, cell);
  // The gem's icon arrives after its cell was emptied. The event must not bring it into a cell
  // that no longer holds the gem.
  icons.set(GEM, { url: 'ngoc.png' });
  Common.evtMgr.dispatch('item_texture_load_complete', { rid: GEM, type: 'item' });
  pictures.push(cell.icon.skin);
  expect(pictures).toEqual(['da.png', '', '']);
  Common.cacheMgr = before;
});

// With cells 64 wide and gaps of 6, one reward starts 32 left of the middle at 200, thus at 168.
// Three take 3 * 64 + 2 * 6 = 204 and start at 98. Five need a second row but are no wider than
// three, so the place stays the same.
test('rewards stand around a middle, also where they fill more than a row', () => {
  const list = stage.addChild(new ItemList());
  Object.assign(list, { repeatX: 3, repeatY: 2, spaceX: 6 });
  const places = [1, 3, 5].map((count) => {
    showCentered(list, Array.from({ length: count }, () => ({ item: 5, num: 1 })), 200);
    return list.x;
  });
  expect(places).toEqual([168, 98, 98]);
  list.destroy();
});
