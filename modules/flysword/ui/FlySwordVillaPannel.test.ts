/*
 * Feeds kill counts straight into the villa and reads the kills label after each step, to see
 * which map the panel has chosen. Time is faked, and pass(100) lets the pending drawing happen.
 */
import { expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Game } from '#game/Game';
import { roleNumbers } from '#game/player/PlayerAttrib';
import { testScreens } from '#game/ui/testScreens';
import { flySwordModule } from '../FlySwordModule';
import { FlySwordVillaPannel } from './FlySwordVillaPannel';

test('the highest open map is chosen first; another one stays chosen until a further map opens', () => {
  vi.useFakeTimers();
  testScreens({ cjszmap: Object.fromEntries([1, 2, 3].map((id) => [id, { id, map: id, killnum: 3, award: `${id}*1` }])) });
  const { villa } = flySwordModule;
  // Silences the panel's own question, so that answers come only from the test.
  villa.toQueryKillNum = () => undefined;
  // With three kills needed per map, these counts open two maps, and the second is chosen first.
  villa.onQueryKillNum([3, 1, 0]);
  const view = Game.uiSprite.addChild(new FlySwordVillaPannel());
  const shown: string[] = [];
  const look = (): void => {
    pass(100);
    shown.push(view.__labKills.text);
  };
  look();
  const [page] = view.__list.array as unknown as { choose(place: number): void }[];
  page.choose(0);
  look();
  roleNumbers.changed('fightPower');
  look();
  // The answer to the page's own question comes late.
  villa.onQueryKillNum([4, 1, 0]);
  look();
  // The third kill on the second map opens the third, which takes the choice over.
  villa.onQueryKillNum([4, 3, 0]);
  look();
  expect(shown).toEqual(['Đã hạ 1/3 BOSS', 'Đã hạ 3/3 BOSS', 'Đã hạ 3/3 BOSS', 'Đã hạ 4/3 BOSS', 'Đã hạ 0/3 BOSS']);
});
