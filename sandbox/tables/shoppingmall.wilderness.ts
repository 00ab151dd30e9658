import { LORD_TOKEN } from '#modules/legendarylord/lords';
import { shelf } from './shoppingmall';

/** Asked for at the lords' door, so many a day. */
export const rows = shelf(7, 1, [[LORD_TOKEN, 1, 200, 200, 5]]);
