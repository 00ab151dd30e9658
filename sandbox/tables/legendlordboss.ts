/*
 * Builds one row per legendary lord from the map grounds passed in, joining its place and respawn
 * time with the list of what it drops.
 */
import type { lords } from '#modules/legendarylord/lords';
import type { MapFacts } from '../art/maps/makeMap';
import { growingPieces, materialOf } from '../gearLines';
import { legendaryLords } from '../wilderness';
import { type BossRow, family } from './configboss';
import { drops } from './configboss.dreams';
import type { RowFor, Rows } from './Tables';

export type LordRow = RowFor<typeof lords> & Pick<BossRow, 'posx' | 'posy' | 'refreshtime'>;

const HOUR = 3600;
const overlord = growingPieces.filter(({ name }) => name === 'isOverlordEquip');

/** The lords, with what the server sets them up by. */
export const rows = (grounds: MapFacts[]): Rows<LordRow> => Object.fromEntries(legendaryLords.map(({ id, map, monster, level, name }) => {
  // family returns rows keyed by monster, so the lord's own is picked out at once.
  const { posx, posy, refreshtime } = family(grounds, [{ name, level, maps: [[map, monster]] }], HOUR, () => ({}))[monster];
  // Lord 2 takes the first three overlord pieces of rank 7, one of each.
  const pieces = overlord.filter(({ rank }) => rank === 5 + id).slice(0, 3).map(({ type }) => `${type}*1`);
  return [id, { id, map, monsterB: monster, name, posx, posy, refreshtime, item: [...pieces, `${materialOf('isOverlordEquip', 1)}*80`, drops(monster, level)].join(',') }];
}));
