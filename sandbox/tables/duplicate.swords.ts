import { VILLA } from '#modules/flysword/villa';
import type { MapFacts } from '../art/maps/makeMap';
import { firstVillaMap, villaBoss, villaBosses } from '../swords';
import { stageRow, type StepRow } from './duplicate';
import type { Rows } from './Tables';

/** Fights in the villa. */
export const rows = (maps: MapFacts[]): Rows<StepRow> =>
  Object.fromEntries(villaBosses.map(([name], i) => stageRow(maps, VILLA, i + 1, firstVillaMap + i, { name, monstertype1: villaBoss(i), monstertypenum1: 1 })).map((row) => [row.id, row]));
