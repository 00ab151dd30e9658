/*
 * Builds the one-boss stages of the villa and of the flight and keys them by step id. Each villa
 * boss has a map of its own, counted up from `firstVillaMap`, while flight events share two maps.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { FLIGHT_FIGHT, FLIGHT_STAGED, stageAt, STAGES } from '#modules/flysword/flight';
import { VILLA } from '#modules/flysword/villa';
import type { MapFacts } from '../art/maps/makeMap';
import { firstVillaMap, flightBoss, flightEvents, villaBoss, villaBosses } from '../swords';
import { stageRow, type StepRow } from './duplicate';
import type { Rows } from './Tables';

/** Fights in the villa and in the air. */
export function rows(maps: MapFacts[]): Rows<StepRow> {
  // Events without a boss give no row but still count in `i`, so the others keep their numbers.
  // Type 2 repeats the same boss over all `STAGES`.
  const steps = [
    ...villaBosses.map(([name], i) => stageRow(maps, VILLA, i + 1, firstVillaMap + i, { name, monstertype1: villaBoss(i), monstertypenum1: 1 })),
    ...flightEvents.flatMap(({ name, type, boss }, i) => (boss ? Array.from({ length: type === 2 ? STAGES : 1 }, (_, stage) => stageRow(
      maps, type === 2 ? FLIGHT_STAGED : FLIGHT_FIGHT, stageAt(i + 1, stage + 1), type === 2 ? MapIdConst.FLYSWORD_MAP2 : MapIdConst.FLYSWORD_MAP1, { name, monstertype1: flightBoss(i + 1), monstertypenum1: 1 },
    )) : [])),
  ];
  return Object.fromEntries(steps.map((row) => [row.id, row]));
}
