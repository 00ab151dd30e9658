/*
 * Checks that one figure, shown again and again, takes its grey and its stillness from the gear of
 * the moment.
 */
import { expect, test } from 'vitest';
import type { Weapon } from '#game/actors/Weapon';
import { testScreens } from '#game/ui/testScreens';
import { WeaponFigure } from './WeaponFigure';

test('only the weapon that is not worn stands grey and still, whichever was looked at before', () => {
  // Without item rows the figure falls back to model 0 and the usual stand, which is enough here.
  testScreens({ itemtype: {} });
  const figure = new WeaponFigure({ addChild3D() {}, unprojectXZFromScreen: () => ({ x: 0, z: 0 }) } as never, 0);
  const weapon = Reflect.get(figure, 'weapon') as Weapon;
  const looks = [undefined, {}, undefined].map((piece) => {
    figure.show(440, { worn: () => piece } as never);
    return [weapon.gray, weapon.pauseAction];
  });
  expect(looks).toEqual([[true, true], [false, false], [true, true]]);
});
