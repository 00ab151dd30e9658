import type { swords } from '#modules/flysword/swords';
import { firstSword, firstSwordModel, flySwords } from '../swords';
import type { RowFor, Rows } from './Tables';

/** Swords to fly on. */
export const rows: Rows<RowFor<typeof swords.rows>> = Object.fromEntries(flySwords.map(([name, type], i) => [firstSword + i, { id: firstSword + i, name, type, rid: firstSwordModel + i }]));
