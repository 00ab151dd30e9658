import { SHOVEL } from '#modules/valdboss/bottles';
import { huntTickets } from './itemtype.dungeons';
import { shelf } from './shoppingmall';

/** Tickets to bosses, and what wakes one that has just fallen; shovels are asked for where they are missing. */
export const rows = { ...shelf(1, 1, [[950_000_005, 1, 100], [huntTickets.kerun, 1, 100], [huntTickets.refresh, 1, 50]]), ...shelf(7, 1, [[SHOVEL, 1, 10]]) };
