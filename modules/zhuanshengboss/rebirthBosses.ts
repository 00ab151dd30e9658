import { type BossRow, bossRow } from '#game/actors/actorTables';
import { num, type RowOf, table, text } from '#game/data/table';

/** Bosses for who was reborn, by their monster: each waits on a map of his own. */
export const rebirthBosses = table('reincarnationboss', {
  id: num,
  map: num,
  /** Rebirths that let a player in. */
  condition: num,
  items: text,
});

/** Their layers are numbered by the rebirths. */
export const rebirthBossRow = ({ id, map, condition, items }: RowOf<typeof rebirthBosses>): BossRow =>
  bossRow({ id, refreshmap: map, number: 100 * condition + 1, bomb: condition, items });
