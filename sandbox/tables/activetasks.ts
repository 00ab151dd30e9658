import type { DailyRow } from '../server/activeness';
import type { Rows } from './Tables';

/** The day's activities: each feature lists its own (`daily`). */
export const rows: Rows<DailyRow> = {};
