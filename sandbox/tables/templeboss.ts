import type { holyBeasts } from '#modules/shengshoudian/beasts';
import type { MapFacts } from '../art/maps/makeMap';
import { templeBeasts } from '../wilderness';
import { type BossRow, family } from './configboss';
import { drops } from './configboss.dreams';
import type { RowFor, Rows } from './Tables';

/** Whoever falls stays away for the rest of the visit. */
const MINUTES_30 = 1800;

export type BeastRow = RowFor<typeof holyBeasts> & Pick<BossRow, 'posx' | 'posy' | 'refreshtime'>;

/** The holy beasts, with what the server sets them up by. */
export const rows = (grounds: MapFacts[]): Rows<BeastRow> => Object.fromEntries(templeBeasts.map(({ id, name, level, map }, i) => {
  const { posx, posy, refreshtime } = family(grounds, [{ name, level, maps: [[map, id]] }], MINUTES_30, () => ({}))[id];
  return [i + 1, { id: i + 1, monstertype: id, posx, posy, refreshtime, items: drops(id, level) }];
}));
