import { monstertype } from '#game/actors/actorTables';
import { Game } from '#game/Game';
import { monstersInMap } from '#game/map/mapTables';

/** Monsters that stand in camps; all others have a sort of their own. */
export const ORDINARY = 1;

/** The strongest monsters in the fields that somebody of this level can match. */
export function worthyMonster(playerLevel = Game.player.level): number | undefined {
  const camps = monstersInMap.rows().flat().flatMap(({ monster }) => monstertype.row(monster) ?? []);
  const worthy = camps.filter(({ sort, level }) => sort === ORDINARY && level <= playerLevel).sort((a, b) => b.level - a.level);
  return worthy[0]?.id;
}
