import { villaMaps } from '#game/map/mapTables';

/** The villa's fights among the types of dungeons; a map is a stage. */
export const VILLA = 31;

/** How many of the villa's maps are open, by the bosses that fell on each. */
export function openMaps(kills: readonly number[]): number {
  const rows = villaMaps.rows();
  const last = rows.findIndex(({ killnum }, i) => (kills[i] ?? 0) < killnum);
  return last < 0 ? rows.length : last + 1;
}
