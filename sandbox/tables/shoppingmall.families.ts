import { SHOVEL } from '#modules/valdboss/bottles';
import { shelf } from './shoppingmall';

/** Asked for where they are missing: tickets to the holy lands, and shovels. */
export const rows = { ...shelf(1, 1, [[950_000_005, 1, 100]]), ...shelf(7, 1, [[SHOVEL, 1, 10]]) };
