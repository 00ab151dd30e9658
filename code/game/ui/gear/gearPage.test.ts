import { expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { GearModule } from '#game/items/GearModule';
import type { KnownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { HolyBeastEquipViewUI } from '#layouts/holybeastequipui/HolyBeastEquipViewUI';
import { ZodiacEquipViewUI } from '#layouts/zodiacequip/ZodiacEquipViewUI';
import { gearPage } from './gearPage';

test('the figure of the chosen place follows what is worn there', () => {
  const equipposition = P.ITEMPOSITION_THERIONEQUIPB;
  const piece = 100_019_001 + 100_000 * equipposition;
  testScreens({ itemtype: { [piece]: { id: piece, name: '', equipposition } } });
  const shown: boolean[] = [];
  class Figure {
    show(position: number, gear: KnownGear): void { shown.push(gear.worn(position) !== undefined); }
    clear(): void {}
  }
  Game.uiSprite.addChild(
    new (class extends gearPage(HolyBeastEquipViewUI, new GearModule('isHolyBeastEquip'), { ways: {}, figure: Figure }) {})({} as UIScene3D),
  );
  wear(piece);
  frames.step(50);
  expect([shown[0], shown.at(-1)]).toEqual([false, true]);
});

test('an empty place tells why the piece that lies ready for it cannot be worn, and where to get others', () => {
  const equipposition = P.ITEMPOSITION_ZODIACEQUIP_TIGER_START;
  testScreens({ itemtype: { 100_000_001: { id: 100_000_001, name: '', equipposition, reqlevel: 900 } } });
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(100_000_001), { id: 1 }));
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue(undefined);
  const page = Game.uiSprite.addChild(new (class extends gearPage(ZodiacEquipViewUI, new GearModule('isZodiacEquip'), { ways: {} }) {})());
  page.__item1.event('click');
  expect([String(told.mock.calls[0]), guide.mock.calls.length]).toEqual([expect.stringContaining('900'), 1]);
});

test('what a set does is told with its figure', () => {
  const tiger = P.ITEMPOSITION_ZODIACEQUIP_TIGER_START;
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
  expect(page.__txtMore.innerHTML).toContain('Tăng 15%.');
  expect(page.__txtMore.innerHTML).not.toContain('%1');
});
