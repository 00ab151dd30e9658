import { flightBoss, flightEvents, villaBoss, villaBosses } from '../swords';
import { boss } from './monstertype.bosses';
import type { MonsterRow } from './monstertype';
import type { Rows } from './Tables';

/** The bosses of the villa and of the air. */
export const rows: Rows<MonsterRow> = Object.fromEntries([
  ...villaBosses.map(([, name, level, rid], i) => boss([villaBoss(i), name, level, rid], 3, 30)),
  ...flightEvents.flatMap(({ boss: one }, i) => (one ? [boss([flightBoss(i + 1), ...one], 3, 15)] : [])),
].map((row) => [row.id, row]));
