import type { battlePass } from '#modules/zhanling/pass';
import type { RowFor, Rows } from './Tables';

const LEVELS = 30;

/** Each level takes a little more than the one before. */
export const rows: Rows<RowFor<typeof battlePass>> = Object.fromEntries(Array.from({ length: LEVELS }, (_, i) => {
  const [id, much] = [i + 1, (i + 1) % 5 ? 1 : 3];
  return [id, { id, exp: 50 * id + 5 * id * id, normalreward: `980000715*${5 * much}`, seniorreward: `980000761*${3 * much},980000930*${much}` }];
}));
