/*
 * Places six bosses on three layers of one map each, returning after 300 seconds. `family`
 * supplies everything but the drops, including the level condition.
 */
import type { MapFacts } from '../art/maps/makeMap';
import { type BossRow, family, type Layer } from './configboss';
import { drops } from './configboss.dreams';
import type { Rows } from './Tables';

const layers: readonly Layer[] = [
  { name: 'Lông Vũ', level: 200, maps: [[42_701, 20_021, 20_022]] },
  { name: 'Vảy Bạc', level: 230, maps: [[42_702, 20_023, 20_024]] },
  { name: 'Sừng Lửa', level: 260, maps: [[42_703, 20_025, 20_026]] },
];

export const rows = (grounds: MapFacts[]): Rows<BossRow> => family(grounds, layers, 300, (monster) => ({ items: drops(monster) }));
