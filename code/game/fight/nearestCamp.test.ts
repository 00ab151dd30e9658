/*
 * Puts five camps on one map and asks for the nearest at several levels, with and without a hunted
 * type.
 */
import { expect, test } from 'vitest';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { nearestCamp } from './nearestCamp';

test('he goes to the nearest camp that he can match and reach, or to whom he hunts, however strong', () => {
  const camps = [[1, 40], [2, 10], [3, 20], [4, 5], [5, 3]].map(([monster, x]) => ({ monster, mapid: 1104, x, y: 0 }));
  const monsters = [20, 20, 21, 22, 1].map((level, i) => [i + 1, { id: i + 1, name: '', rid: 1, level, sort: 1 }]);
  testGame({ monstersInMap: { 1104: camps }, monstertype: Object.fromEntries(monsters) });
  // The fifth lives beyond a river.
  Object.defineProperty(Logics.mapLogic, 'mapId', { value: 1104 });
  // The fifth camp, at x 3, is the nearest of all but cut off.
  Logics.mapLogic.isDifferenceMask = (_column, _row, x) => x === 3;
  const nearest = (level: number, target = 0): number | undefined => {
    Game.player.level = level;
    return nearestCamp(0, 0, target)?.monster;
  };
  // At 20 both first camps match and the one at 10 beats the one at 40; at 19 just the unreachable
  // fifth would match. Hunting type 1 ignores its level 20, but hunting type 5 still fails at the
  // river.
  expect([nearest(19), nearest(20), nearest(21), nearest(22), nearest(1, 1), nearest(1, 5)]).toEqual([undefined, 2, 2, 4, 1, undefined]);
});
