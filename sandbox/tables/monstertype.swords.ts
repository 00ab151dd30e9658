import { flightBoss, flightEvents, villaBoss, villaBosses } from '../swords';
import { boss } from './monstertype.bosses';
import type { MonsterRow } from './monstertype';
import type { Rows } from './Tables';

/** The bosses of the villa and of the air. */
export const rows: Rows<MonsterRow> = Object.fromEntries([
  ...villaBosses.map(([, name, level, rid], i) => boss([villaBoss(i), name, level, rid], 3, 30)),
  // Some stand there six times, one behind the other.
  ...flightEvents.flatMap(({ boss: one, type }, i) => (one ? [boss([flightBoss(i + 1), ...one], 3, type === 2 ? 12 : 15)] : [])),
].map((row) => [row.id, row]));
