/*
 * Fills eight maps with monsters by matching two ordered lists: kinds, weakest first and the lord
 * last, against camps, nearest to the entrance first.
 */
import type { MapFacts } from '../art/maps/makeMap';
import { blanketPass, dryTerraces, hungryWater, morningShore, mutteringRoad, snoringSlope, strollingIsland, windyLedge } from '../maps';
import { type Camp, campsOf } from './monstersInMap';
import { dreams, lords } from './monstertype.sleepers';
import type { Rows } from './Tables';

const PER_MAP = 3;
const PER_CAMP = 6;
/** Where the strongest lives, if there is one. */
const lordOf: Readonly<Record<number, number | undefined>> = { [windyLedge]: lords[0].id, [snoringSlope]: lords[1].id, [blanketPass]: lords[2].id, [strollingIsland]: lords[3].id, [morningShore]: lords[4].id, [dryTerraces]: lords[5].id, [mutteringRoad]: lords[6].id };

/** Three kinds on each field, the stronger the further in, and behind them their lord. */
export function rows(maps: MapFacts[]): Rows<Camp[]> {
  // A map's place in this list picks its kinds: snoringSlope has i = 2 and takes dreams 6 to 8.
  // Moving a map changes who lives there.
  return Object.fromEntries([hungryWater, windyLedge, snoringSlope, blanketPass, strollingIsland, morningShore, dryTerraces, mutteringRoad].map((map, i) => {
    const lord = lordOf[map];
    const kinds = [...dreams.slice(PER_MAP * i, PER_MAP * (i + 1)), ...(lord ? [lord] : [])];
    // If a map has fewer camps than kinds, the cut falls on the end of the list, so the lord goes
    // first.
    return [map, campsOf(maps, map).slice(0, kinds.length).map(({ column, row, radius }, n) => (
      { monster: kinds[n], mapid: map, x: column, y: row, radius, count: kinds[n] === lord ? 1 : PER_CAMP }
    ))];
  }));
}
