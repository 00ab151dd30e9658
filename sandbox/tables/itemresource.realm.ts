import { trainingStone } from './realmxiulianlevel';
import type { Rows } from './Tables';

/** Where to get what the realm takes: from bosses. */
export const rows: Rows = { [trainingStone]: { id: trainingStone, linktype: '501' } };
