/*
 * Drives `goToBoss` against stubbed game logic. Spies turn each order to run or to fight into an
 * entry of `asked`, and the whole list is compared, so a second order would fail a case too.
 */
import { expect, test, vi } from 'vitest';
import { asked, testGame } from '#game/data/testGame';
import { FightTarget } from '#game/fight/FightTarget';
import { Logics } from '#game/Logics';
import { goToBoss } from './goToBoss';

const [KEEPER, WANDERER] = [11, 12];

test.each([
  { name: 'to his place', type: KEEPER, isAuto: true, told: ['run', 30, 40, KEEPER] },
  { name: 'others have drawn him away', type: KEEPER, isAuto: true, at: [33, 47], told: ['run', 33, 47, KEEPER] },
  { name: 'nobody knows his place: those around are fought', type: WANDERER, isAuto: true, told: ['fight'] },
  { name: 'by hand: to the next ones', type: WANDERER, isAuto: false, told: ['run', 50, 60, FightTarget.anybody] },
])('the way to a fight: $name', ({ at, isAuto, told, type }) => {
  testGame({ monstertype: { [KEEPER]: { id: KEEPER, posx: 30, posy: 40 }, [WANDERER]: { id: WANDERER } } });
  asked.length = 0;
  const { autoFightLogic, mapLogic, storyLogic } = Logics;
  // The dead one comes first: if its life were not checked, the run would go to 1, 1 instead of
  // 33, 47.
  const monsters = at ? [{ typeId: type, life: 0, nodeX: 1, nodeY: 1 }, { typeId: type, life: 5, nodeX: at[0], nodeY: at[1] }] : [];
  vi.spyOn(storyLogic, 'getAllMonsterInMap').mockReturnValue(new Map(monsters.entries()) as never);
  vi.spyOn(autoFightLogic, 'autoFight', 'get').mockReturnValue(isAuto);
  // `meet` stays real: with `autoFight` mocked as true it calls `star`, which is where the fight
  // is caught.
  vi.spyOn(autoFightLogic, 'star').mockImplementation(() => void asked.push(['fight']));
  vi.spyOn(mapLogic, 'autoRunToMpos').mockImplementation((_map, x, y, aim) => void asked.push(['run', x, y, aim?.fights]));
  goToBoss({ type }, { x: 50, y: 60 });
  expect(asked).toEqual([told]);
  vi.restoreAllMocks();
});
