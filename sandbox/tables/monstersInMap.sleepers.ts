import type { MapFacts } from '../art/maps/makeMap';
import { hungryWater, windyLedge } from '../maps';
import { type Camp, campsOf } from './monstersInMap';
import { dreams } from './monstertype.sleepers';
import type { Rows } from './Tables';

const PER_MAP = 3;
const PER_CAMP = 6;

/** Three kinds on each field, the stronger the further in. */
export function rows(maps: MapFacts[]): Rows<Camp[]> {
  return Object.fromEntries([hungryWater, windyLedge].map((map, i) => [map, campsOf(maps, map).slice(0, PER_MAP).map(({ column, row, radius }, n) => (
    { monster: dreams[PER_MAP * i + n], mapid: map, x: column, y: row, radius, count: PER_CAMP }
  ))]));
}
