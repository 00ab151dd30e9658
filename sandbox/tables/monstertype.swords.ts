import { villaBoss, villaBosses } from '../swords';
import { boss } from './monstertype.bosses';
import type { MonsterRow } from './monstertype';
import type { Rows } from './Tables';

/** The bosses of the villa. */
export const rows: Rows<MonsterRow> = Object.fromEntries(villaBosses.map(([, name, level, rid], i) => [villaBoss(i), boss([villaBoss(i), name, level, rid], 3, 30)]));
