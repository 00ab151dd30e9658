import { dropCard } from './itemtype.tribulation';
import { shelf } from './shoppingmall';

/** One a day is all that works. */
export const rows = shelf(1, 1, [[dropCard, 1, 50, 50, 1]]);
