import { configboss } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { BossTime } from '#game/net/BossRecords';
import { TimeUtils } from '#game/utils/TimeUtils';

/** Rows of bosses in the open field: so many times the monster type, and the map. */
const FIELD_ROW = 100_000;
const FEWEST_FIELD_ROW = 100_000_000;

/** The row of whoever stands in the open field, by his type and map. */
export const fieldRow = (type: number, map: number): number => FIELD_ROW * type + map;

/** The monster type of a boss's row: in some places the server has a stronger one stand. */
export const bossType = (rowId: number): number =>
  rowId >= FEWEST_FIELD_ROW ? Math.floor(rowId / FIELD_ROW) : (Logics.commonLogic?.grownBosses?.[rowId] ?? rowId);

/** The row of a boss: those of the field stand on several maps, and the server names them by their type where it speaks of one map. */
export function bossRowId(id: number, mapId = Logics.mapLogic?.mapId ?? 0): number {
  const inField = fieldRow(id, mapId);
  return id < FEWEST_FIELD_ROW && configboss.row(inField) ? inField : id;
}

/** When a boss that was killed comes back, in server time; 0 when that is not known. `id`: his row, or the type of one on this map. */
export function bossReturn(id: number): number {
  const time = Logics.commonLogic.killBossTime?.[bossRowId(id)];
  return time ? TimeUtils.millSecondByTimeString(time, 'YYYYMMDDhhmmss') : 0;
}

/** Whether the server has told at all how a boss fares: until then he counts as alive. */
export const isBossTold = (id: number): boolean => Logics.commonLogic.killBossTime?.[bossRowId(id)] !== undefined;

/** Whether the server's word of a boss is that he has just fallen: until then he was said to live, or had come back with his time. The first list after a login is no news. */
export function hasFallen({ monsterId, refreshTime }: Pick<BossTime, 'monsterId' | 'refreshTime'>): boolean {
  const known = Logics.commonLogic.killBossTime?.[bossRowId(monsterId)];
  return refreshTime > 0 && known !== undefined && known !== refreshTime && bossReturn(monsterId) <= Common.timMgr.serverTime;
}
