/*
 * Makes the stages of several climbs, one master to a floor, from lists of masters that `floors`
 * turns into rows. The climbs differ in their type, map, monster ids and in what `more` adds.
 * Levels of the masters are read from the monsters' own rows, so a master must have its row there
 * before its condition can be worked out.
 */
import { bossTiers } from '#game/activity/rechargeBosses';
import { MapIdConst } from '#game/map/MapIdConst';
import { ROAD } from '#modules/dahuangtower/road';
import { TRIAL } from '#modules/exptest/trial';
import { ladderTypes } from '#modules/fabaoduplicate/ladders';
import { TRAIL } from '#modules/putitrail/trail';
import { TOWER } from '#modules/tongtiantai/tower';
import type { MapFacts } from '../art/maps/makeMap';
import {
  bodhiBoss, bodhiMaster, ladderCondition, ladderMaster, ladderMasters, levelFor, type Master, prizeSet, richMaster, richMasters, roadCondition, roadMaster, roadMasters, towerMaster, towerMasters, trialMaster, trialMasters,
} from '../towers';
import { stageRow, type StepRow } from './duplicate';
import { towerMaps } from './map.towers';
import { rows as monsters } from './monstertype.towers';
import type { Rows } from './Tables';

/** The condition of somebody's level. */
const levelOf = (master: number): number => levelFor(monsters[master].level);

/** The floors of trial, road, tower and ladders: one master each. */
export function rows(maps: MapFacts[]): Rows<StepRow> {
  // `idOf` and `more` get the floor counted from 1. What `more` returns is spread last and so wins
  // over the name and prize set given here: an explicit `fprizeid: undefined` takes the prize set
  // away, while leaving the key out would keep it.
  const floors = (type: number, mapid: number, masters: readonly Master[], idOf: (floor: number) => number, more: (floor: number) => Partial<StepRow> = () => ({}), step = 'Tầng'): StepRow[] => masters.map(([name], i) => {
    const boss = idOf(i + 1);
    return stageRow(maps, type, i + 1, mapid, { name: `${step} ${i + 1} · ${name}`, monstertype1: boss, monstertypenum1: 1, icon1: boss, boss1step: 1, fprizeid: prizeSet(type, i + 1), ...more(i + 1) });
  });
  // Road floors 1 to 3 carry no opening condition; floor 4 is the first with one. Each ladder has
  // its own map, counted from `towerMaps.ladder` in the order of `ladderTypes`. A recharge boss is
  // a climb of a single floor, so its master is picked by tier and not by floor, and `richMasters`
  // needs an entry for each tier.
  return Object.fromEntries([
    ...floors(TRIAL, towerMaps.trial, trialMasters, trialMaster, (floor) => ({ fprizeid: undefined, debuffparam1: levelOf(trialMaster(floor)) }), 'Ải'),
    ...floors(ROAD, towerMaps.road, roadMasters, roadMaster, (floor) => ({ openparam1: floor > 3 ? roadCondition(floor) : undefined, debuffparam1: levelOf(roadMaster(floor)) })),
    ...floors(TOWER, towerMaps.tower, towerMasters, towerMaster),
    ...Object.values(ladderTypes).flatMap((type, i) => floors(type, towerMaps.ladder + i, ladderMasters, (stage) => ladderMaster(i, stage), (stage) => ({ openparam1: ladderCondition(i, stage), debuffparam1: levelOf(ladderMaster(i, stage)) }), 'Ải')),
    ...bossTiers.flatMap(({ type }, i) => floors(type, MapIdConst.RECHARGE_BOSS, [richMasters[i]], () => richMaster(i), () => ({ name: richMasters[i][0], fprizeid: undefined }))),
    ...floors(TRAIL, towerMaps.bodhi, [bodhiMaster], () => bodhiBoss, () => ({ name: bodhiMaster[0], fprizeid: undefined })),
  ].map((row) => [row.id, row]));
}
