/*
 * Builds the rebirth boss rows from the map facts passed in. `family` is used just for a boss's
 * position and refresh time; what it pays is put together here.
 */
import { ItemConst } from '#game/items/ItemConst';
import type { rebirthBosses as table } from '#modules/zhuanshengboss/rebirthBosses';
import type { MapFacts } from '../art/maps/makeMap';
import { rebirthBosses } from '../rebirthBosses';
import { materialOf } from '../gearLines';
import { type BossRow, family } from './configboss';
import { drops } from './configboss.dreams';
import { tiers } from './reincarnatpellettype';
import type { RowFor, Rows } from './Tables';

export type RebirthBossRow = RowFor<typeof table> & Pick<BossRow, 'posx' | 'posy' | 'refreshtime'>;

const MINUTES_10 = 600;

/** They pay with what the next rebirth and its gear take. */
export const rows = (grounds: MapFacts[]): Rows<RebirthBossRow> => Object.fromEntries(rebirthBosses.map(({ id, map, condition, name, level }, i) => {
  // One family with one map per boss, so its row can be picked out by the boss's id.
  const { posx, posy, refreshtime } = family(grounds, [{ name, level, maps: [[map, id]] }], MINUTES_10, () => ({}))[id];
  // Pellets come in pairs per tier, and the cap holds high conditions at the last tier: 3 adds 6,
  // while 12 adds 18.
  const pellet = ItemConst.REINCARNATION_START + 2 * Math.min(condition, tiers - 1);
  return [id, { id, map, condition, posx, posy, refreshtime, items: `${materialOf('isReincarnationEquip', 0)}*${4 + 2 * i},${pellet + 1}*1,${pellet}*2,${drops(id, level)}` }];
}));
