/*
 * Pairs the sleepless with the camps of their map by position, nearest camp first; with fewer
 * camps than monsters, the last monsters are left out.
 */
import type { MapFacts } from '../art/maps/makeMap';
import { dreamlessLand } from '../maps';
import { type Camp, campsOf } from './monstersInMap';
import { sleepless } from './monstertype.dreamless';
import type { Rows } from './Tables';

const PER_CAMP = 6;
/**
 * The king ends the list, and his camp holds just one.
 */
const lord = sleepless.length - 1;

/** Three kinds, and behind them their king. */
export const rows = (maps: MapFacts[]): Rows<Camp[]> => ({
  [dreamlessLand]: campsOf(maps, dreamlessLand).slice(0, sleepless.length).map(({ column, row, radius }, i) => (
    { monster: sleepless[i], mapid: dreamlessLand, x: column, y: row, radius, count: i === lord ? 1 : PER_CAMP }
  )),
});
