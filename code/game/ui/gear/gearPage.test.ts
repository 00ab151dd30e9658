/*
 * Builds real pages with `gearPage` from small invented tables, presses their cells and buttons,
 * and checks what the player would see or be told. Each test first hands its rows to
 * `testScreens`, and only then makes items or pages that look them up. Calls that leave the page,
 * such as tips and the resource guide, are replaced by spies, so a test reads their arguments
 * instead of opening anything. Drawing can lag behind a change, so tests that alter what is worn
 * step `frames` before they look again. The last tests leave the page out and drive `valuesOf`,
 * `openPageTabs` and `GearStoreDialog` directly.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { GearModule } from '#game/items/GearModule';
import { type KnownGear, ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { HolyBeastEquipViewUI } from '#layouts/holybeastequipui/HolyBeastEquipViewUI';
import { PutiEquipViewUI } from '#layouts/putiequip/PutiEquipViewUI';
import { ZodiacEquipViewUI } from '#layouts/zodiacequip/ZodiacEquipViewUI';
import { gearPage } from './gearPage';
import { GearStoreDialog } from './GearStoreDialog';
import { valuesOf } from './gearValues';
import { openPageTabs } from './pageTabs';
import type { Way } from './ways';

test('the figure of the chosen place follows what is worn there', () => {
  const equipposition = P.ITEMPOSITION_THERIONEQUIPB;
  const piece = 100_019_001 + 100_000 * equipposition;
  testScreens({ itemtype: { [piece]: { id: piece, name: '', equipposition } } });
  // One entry for each call of `show`: whether the place asked for had a piece on at that moment.
  const shown: boolean[] = [];
  class Figure {
    show(position: number, gear: KnownGear): void { shown.push(gear.worn(position) !== undefined); }
    clear(): void {}
  }
  // `gearPage` returns its class typed as abstract, so even a page with nothing to add needs an
  // empty subclass before it can be made.
  Game.uiSprite.addChild(
    new (class extends gearPage(HolyBeastEquipViewUI, new GearModule('isHolyBeastEquip'), { ways: {}, figure: Figure }) {})({} as UIScene3D),
  );
  wear(piece);
  frames.step(50);
  // Only the first and the last entry count; how often the figure is drawn in between is left
  // open.
  expect([shown[0], shown.at(-1)]).toEqual([false, true]);
});

test('an empty place tells why the piece that lies ready for it cannot be worn, and where to get others', () => {
  const equipposition = P.ITEMPOSITION_ZODIACEQUIP_TIGER_START;
  testScreens({ itemtype: { 100_000_001: { id: 100_000_001, name: '', equipposition, reqlevel: 900 } } });
  // The piece goes into the pack and is not worn, so the place stays empty while something for it
  // is at hand.
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(100_000_001), { id: 1 }));
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue(undefined);
  const page = Game.uiSprite.addChild(new (class extends gearPage(ZodiacEquipViewUI, new GearModule('isZodiacEquip'), { ways: {} }) {})());
  page.__item1.event('click');
  // `String` joins the arguments of the first tip, so the level is found whichever argument
  // carries it. One press must do both: give the reason and open the guide once.
  expect([String(told.mock.calls[0]), guide.mock.calls.length]).toEqual([expect.stringContaining('900'), 1]);
});

test('a press on a lock only opens the place; the next one leads to a piece for it', () => {
  const equipposition = P.ITEMPOSITION_ZODIACEQUIP_TIGER_START;
  testScreens({ itemtype: { 100_000_001: { id: 100_000_001, name: '', equipposition } } });
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue(undefined);
  let isShut = true;
  // Asked anew each time: it gives an opening while `isShut` holds and undefined afterwards, which
  // is what lets the second press go past the lock.
  const opening = () => (isShut ? { isShut, waits: true, press: () => void (isShut = false) } : undefined);
  const page = Game.uiSprite.addChild(new (class extends gearPage(ZodiacEquipViewUI, new GearModule('isZodiacEquip'), { ways: {}, opening }) {})());
  page.__item1.event('click');
  expect([isShut, guide.mock.calls.length]).toEqual([false, 0]);
  page.__item1.event('click');
  expect(guide.mock.calls.length).toBe(1);
});

test('a bare page names the first piece and leads to it, and the power shows once it is worn', () => {
  const tiger = P.ITEMPOSITION_ZODIACEQUIP_TIGER_START;
  // Món 1 is for the tiger's place and Món 2 for the position right after it, so wearing the first
  // moves the hint on to the second.
  const rows = [0, 1].map((i) => ({ id: 100_000_001 + i, name: `Món ${i + 1}`, equipposition: tiger + i, atk: 600 }));
  testScreens({ itemtype: Object.fromEntries(rows.map((row) => [row.id, row])) });
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue(undefined);
  const page = Game.uiSprite.addChild(new (class extends gearPage(ZodiacEquipViewUI, new GearModule('isZodiacEquip'), { ways: {} }) {})());
  // `next` is false while hidden and otherwise the name itself, so one field checks both.
  const seen = (): unknown => ({ first: page.__first.visible, power: page.__power.visible, next: page.__next.visible && page.__nextName.text });
  expect({ ...(seen() as object), name: page.__firstName.text }).toEqual({ first: true, power: false, next: false, name: 'Món 1' });
  page.__btnFirst.event('click');
  expect(guide.mock.calls).toEqual([[rows[0].id]]);
  wear(rows[0].id);
  // A change of the totals reaches `showValues` through `callLater`, so the power is not up to
  // date until frames have run.
  frames.step(50);
  expect(seen()).toEqual({ first: false, power: true, next: 'Món 2' });
});

test('of the ways on the last one is gold, or while nothing can be done there one that waits', () => {
  testScreens();
  const waiting = { __btnAwake: false, __btnOpenLight: false, __btnUp: false };
  const buttons = ['__btnAwake', '__btnOpenLight', '__btnUp'] as const;
  // `waits` reads `waiting` when it is called, so one set of ways serves all three looks.
  const wayOf = (name: (typeof buttons)[number]): Way => ({ waits: () => waiting[name] });
  const ways = { __btnAwake: wayOf('__btnAwake'), __btnOpenLight: wayOf('__btnOpenLight'), __btnUp: wayOf('__btnUp') };
  const Page = class extends gearPage(PutiEquipViewUI, new GearModule('isPutiEquip'), { ways }) {};
  const looks = (now: Partial<typeof waiting>): unknown => {
    // The states add up, since nothing is reset: in the third look `__btnAwake` still waits beside
    // `__btnUp`, and the last button has to win over it.
    Object.assign(waiting, now);
    const page = Game.uiSprite.addChild(new Page());
    return buttons.map((name) => /btn_ggaj_(\w+)_/.exec(page[name].skin)?.[1]);
  };
  expect([looks({}), looks({ __btnAwake: true }), looks({ __btnUp: true })]).toEqual([
    ['dark', 'dark', 'bronze'], ['yellow', 'dark', 'dark'], ['dark', 'dark', 'yellow'],
  ]);
});

test('what a set does is told with its figure', () => {
  const tiger = P.ITEMPOSITION_ZODIACEQUIP_TIGER_START;
  // Two pieces in different places share set 9, whose row names effect 7106001 as its bonus.
  const blessed = [tiger, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START].map((equipposition, i) => ({
    id: 100_000_001 + i,
    name: '',
    equipposition,
    equipsetid1: 9,
  }));
  testScreens({
    itemtype: Object.fromEntries(blessed.map((row) => [row.id, row])), reelsuit: { 9: { id: 9, name: 'Kim', magic1_1: 7106001 } },
    magiceffecttype: { 7106001: { id: 7106001, type: 7106, level: 1, desc: 'Tăng %1.', param0: 1500 } },
  });
  for (const { id } of blessed) wear(id);
  const page = new (class extends gearPage(ZodiacEquipViewUI, new GearModule('isZodiacEquip'), { ways: {} }) {})();
  Game.uiSprite.addChild(page);
  frames.step(50);
  // The 1500 in `param0` is in ten-thousandths, so it fills `%1` as 15%. `setText` drops words
  // that still hold `%1`, so without the share this line would be missing altogether.
  expect(page.__txtMore.innerHTML).toContain('Tăng 15%.');
  expect(page.__txtMore.innerHTML).not.toContain('%1');
});

test('what several parts of the gear give is told as one sum', () => {
  testScreens({});
  // Each part gives the same value twice: as attack, which has a figure of its own, and as parry,
  // which is told among the further attributes.
  const part = (value: number): BaseAttribute =>
    new (class extends BaseAttribute {
      override calcAttribute(): void {
        for (const type of [A.PROPERTY_ATK, A.ROLE_PROPERTY_PARRY]) this.addValue(type, value);
      }
    })();
  const told = valuesOf(equipLines.isZodiacEquip, {}, { page: 0, places: [], gear: ownGear, all: [part(100), part(250)] });
  // 100 + 250 makes 350 attack, and 350 ten-thousandths of parry read as 3,5%. Written part by
  // part, it would be 1% and 2,5% instead.
  expect([told.atk, told.more]).toEqual([350, expect.stringContaining('+3,5%')]);
});

test('a page that is still closed says why, and the tab of the one in view stays chosen', () => {
  testScreens({});
  const tip = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  // Places 901 to 904 in pages of two make two tabs. The gate lets page 0 through and answers page
  // 1 with its reason.
  const line = {
    name: '',
    first: 901,
    last: 904,
    sum: [],
    pages: { size: 2, gate: (_gear: unknown, { page }: { page: number }) => (page ? 'Cấp 50 mở' : undefined) },
  };
  const tabs = { array: [], selectedIndex: -1, refresh() {}, selectHandler(_index: number) {} };
  const turned: number[] = [];
  // `openPageTabs` gives back the function that draws the tabs, which a page hands to `keepDrawn`;
  // here it is called once by hand.
  openPageTabs(tabs as never, line, { gear: ownGear, asked: 0, offered: { shows: () => true }, waits: () => false, turn: (page) => turned.push(page) })();
  // The index is moved before the handler runs, as if the list had already marked the closed tab,
  // so the handler has to set it back to 0.
  tabs.selectedIndex = 1;
  tabs.selectHandler(1);
  expect([tabs.array.length, tabs.selectedIndex, turned, tip.mock.calls]).toEqual([2, 0, [0], [['Cấp 50 mở']]]);
});

test('each press in the store puts a piece on, be it at the same place as the last one', () => {
  testScreens({ itemtype: { 100_000_001: { id: 100_000_001, name: '' } } });
  // Both items are of one type, so only their ids, 1 and 2, tell which was pressed.
  const items = [1, 2].map((id) => Object.assign(Item.fromTypeId(100_000_001), { id }));
  const put = vi.fn();
  const store = Common.dlgMgr.open(GearStoreDialog, {
    line: 'isZodiacEquip',
    choice: { title: '', none: '', items: () => items, better: () => undefined, press: ({ id }) => put(id) },
  });
  frames.step(50);
  // Cell 1 is pressed twice running: the selection does not change the second time, so a store
  // that listened for changes alone would miss that press.
  for (const place of [1, 1, 0]) store.__list['content'].event(Events.click, { target: store.__list.getCell(place) });
  expect(put.mock.calls).toEqual([[2], [2], [1]]);
  store.destroy();
});
