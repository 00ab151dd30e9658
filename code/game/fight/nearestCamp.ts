import { monstertype } from '#game/actors/actorTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { type MonsterInMapRow, monstersInMap } from '#game/map/mapTables';
import { ORDINARY } from '#game/task/worthyMonster';
import { FightTarget } from './FightTarget';

/** The camp nearest to a node of this map that the role can walk to: of the monster type that he hunts, else of any that he can match. */
export function nearestCamp(column: number, row: number, target: number): MonsterInMapRow | undefined {
  const { mapLogic } = Logics;
  let nearest: MonsterInMapRow | undefined;
  let least = Infinity;
  for (const camp of monstersInMap.row(mapLogic.mapId) ?? []) {
    const { monster, x, y } = camp;
    const { level = 0, sort } = monstertype.row(monster) ?? {};
    const away = Math.hypot(x - column, y - row);
    const isWanted = target > FightTarget.anybody ? monster === target : sort === ORDINARY && level <= Game.player.level;
    if (!isWanted || away >= least || mapLogic.isDifferenceMask(column, row, x, y)) continue;
    nearest = camp;
    least = away;
  }
  return nearest;
}
