import { expect, test } from 'vitest';
import { frames } from '#engine/frames';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { GearModule } from '#game/items/GearModule';
import type { KnownGear } from '#game/items/gearOf';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { testScreens } from '#game/ui/testScreens';
import { HolyBeastEquipViewUI } from '#layouts/holybeastequipui/HolyBeastEquipViewUI';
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
  Game.uiSprite.addChild(new (class extends gearPage(HolyBeastEquipViewUI, new GearModule('isHolyBeastEquip'), { ways: {}, figure: Figure }) {})({} as UIScene3D));
  wear(piece);
  frames.step(50);
  expect([shown[0], shown.at(-1)]).toEqual([false, true]);
});
