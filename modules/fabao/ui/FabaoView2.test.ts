import { expect, test } from 'vitest';
import { stage } from '#engine/Stage';
import { testScreens } from '#game/ui/testScreens';
import { fabaoModule } from '../FabaoModule';
import { FabaoView2 } from './FabaoView2';

test('a further treasure shows what its stars and its levels give together', () => {
  testScreens({
    magicweapontype: { 2: { id: 2, name: 'a' } },
    magicweaponstar: { 2001: { id: 2001, atk: 100, def: 20, life: 300 } },
    magicweaponlevel: { 2004: { id: 2004, atk: 7, def: 5, life: 40 } },
  });
  fabaoModule.stars.put(2, { star: 1, process: 0 });
  fabaoModule.levels.put(2, { star: 4, process: 0 });
  const page = Object.assign(new FabaoView2(), { data: 2 });
  stage.addChild(page);
  expect([page.__labAtk, page.__labDef, page.__labLife].map(({ text }) => text)).toEqual(['107', '25', '340']);
});
