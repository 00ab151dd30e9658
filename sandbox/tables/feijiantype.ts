import type { SwordRow } from '#modules/flysword/swords';
import { firstSword, firstSwordModel, flySwords } from '../swords';
import type { Rows } from './Tables';

/** Swords to fly on. */
export const rows: Rows<SwordRow> = Object.fromEntries(flySwords.map(([name, type], i) => [firstSword + i, { id: firstSword + i, name, type, rid: firstSwordModel + i }]));
