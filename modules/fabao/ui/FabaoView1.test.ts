/*
 * Checks the page of the main treasure: the text on its next level, and the raising that goes on
 * by itself. In the second test tryLevel is replaced, so no request leaves and its calls can be
 * counted.
 */
import { expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { testScreens } from '#game/ui/testScreens';
import { FabaoEName } from '../FabaoEName';
import { fabaoModule } from '../FabaoModule';
import { MAIN } from '#game/looks/treasures';
import { FabaoView1 } from './FabaoView1';

test('what the next level adds to petrifying is told in whole tenths of a percent', () => {
  testScreens({
    magicweapontype: { 1: { id: 1, name: 'a' } },
    magicweaponlevel: { 1029: { id: 1029, petrifaction: 20, petri_monsterlev: 39 }, 1030: { id: 1030, petrifaction: 30, petri_monsterlev: 40 } },
  });
  fabaoModule.levels.put(MAIN, { star: 29, process: 0 });
  const page = new FabaoView1();
  stage.addChild(page);
  // A value of 20 reads as 0,2%, so the 10 more of the next level must read as 0,1%. The markup is
  // stripped before comparing.
  expect(page.__actdesc.innerHTML.replace(/<[^>]+>/g, '')).toContain('Hóa đá 0,2% +0,1% (quái đến cấp 39 +1)');
});

test('it rises by itself with each answer about it, until he presses again', () => {
  const raised = vi.spyOn(fabaoModule, 'tryLevel').mockReturnValue(true);
  const page = stage.addChild(new FabaoView1());
  // Runs the act first and then reads how many tries there have been so far.
  const times = (act: () => unknown): number => [act(), raised.mock.calls.length][1] as number;
  const told = (type: number): unknown => Common.evtMgr.dispatch(FabaoEName.updateMouseTips, type, 5);
  const press = (): unknown => page.__ural.event('click');
  expect([press, () => told(MAIN), () => told(MAIN + 1), () => told(MAIN), press, () => told(MAIN)].map(times)).toEqual([1, 2, 2, 3, 3, 3]);
  raised.mockRestore();
  page.destroy();
});
