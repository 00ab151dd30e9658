import { BountyTaskConst } from '#modules/bountytask/tasks';
import type { taskPrizes } from '#modules/bountytask/tasks';
import type { RowFor, Rows } from './Tables';

/** What a bounty brings, by its stars. */
export const rows: Rows<RowFor<typeof taskPrizes>> = Object.fromEntries([0, 1, 2, 3, 4, 5].map((star) => [star, { id: star, item1: star ? `${BountyTaskConst.BoxItemTypeID}*${Math.ceil(star / 2)}` : '0', item2: `980000715*${5 + 5 * star}` }]));
