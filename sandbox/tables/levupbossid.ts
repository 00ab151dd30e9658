import type { grown } from '#modules/swordarmorboss/SwordArmorBossModule';
import { grownBosses } from '../bossFamilies';
import type { RowFor, Rows } from './Tables';

/** Who stands in the place of a boss's row. */
export const rows: Rows<RowFor<typeof grown>> = Object.fromEntries(grownBosses.map(({ id, row }) => [id, { id, configbossid: row }]));
