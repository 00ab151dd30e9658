import type { gemPages } from '#modules/forge/gems';
import { pageNames } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

/** The pages of gems: each shows one small gem more. */
export const rows: Rows<RowFor<typeof gemPages>> = Object.fromEntries(pageNames.map((name, i) => [i + 1, { id: i + 1, name: `${name} Ngọc`, openlev: 3 * i, gemtype: 104 + i, gemnum: 3 + i }]));
