import { type BossRow, bossRow } from '#game/actors/actorTables';
import { num, table, text } from '#game/data/table';
import { MapIdConst } from '#game/map/MapIdConst';

/** The holy beasts by turns; the server names them by their distance from the first. */
export const holyBeasts = table('templeboss', { id: num, monstertype: num, items: text });
export const BEAST_SORT = 139;

const MAPS = MapIdConst.SHENGSHOUDIANBOSS3 - MapIdConst.SHENGSHOUDIANBOSS + 1;

export const beastRow = (offset: number, id = (holyBeasts.row(1)?.monstertype ?? 0) + offset): BossRow =>
  bossRow({ id, number: 101, refreshmap: MapIdConst.SHENGSHOUDIANBOSS + (offset % MAPS), items: holyBeasts.row(1 + offset)?.items });

export const BEAST_HOURS = [9, 13, 17, 21] as const;
const [MINUTE, HOUR, DAY] = [60_000, 3_600_000, 86_400_000];
const STAYS_MS = 30 * MINUTE;

/** The visit of a beast that is under way, or the next one: when it begins and ends, by the time since midnight. */
export function visitAt(dayMs: number): { from: number; to: number; turn: number } {
  const turn = BEAST_HOURS.findIndex((hour) => dayMs < hour * HOUR + STAYS_MS);
  const from = turn < 0 ? DAY + BEAST_HOURS[0] * HOUR : BEAST_HOURS[turn] * HOUR;
  return { from, to: from + STAYS_MS, turn: Math.max(0, turn) };
}

/** Who has won what from a beast. */
export interface BeastPrize {
  name: string;
  level: number;
  fightPower: number;
  desc: string;
}
/** "name-level-power-prize", joined by "|". */
export const prizesText = (prizes: readonly BeastPrize[]): string =>
  prizes.map(({ name, level, fightPower, desc }) => [name, level, fightPower, desc].join('-')).join('|');
export const prizesOf = (told: string): BeastPrize[] => told.split('|').filter(Boolean).map((entry) => {
  const parts = entry.split('-');
  const [level, fightPower, desc] = parts.slice(-3);
  return { name: parts.slice(0, -3).join('-'), level: Number(level), fightPower: Number(fightPower), desc };
});
