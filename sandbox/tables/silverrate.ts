import type { silverRates } from '#game/activity/targets';
import type { RowFor, Rows } from './Tables';

/** What silver is worth to players of each realm, 0 before the first: a fortieth of it is worth a day's gift. */
export const rows: Rows<RowFor<typeof silverRates>> = Object.fromEntries(Array.from({ length: 40 }, (_, realm) => [realm, { id: realm, silvernum: 6_000_000 + 200_000 * realm }]));
