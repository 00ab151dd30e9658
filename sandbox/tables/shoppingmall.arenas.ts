import { EscortItem } from '#modules/westernheaven/rules';
import { shelf } from './shoppingmall';

/** For KNB, where escorts and arenas offer it. */
export const rows = {
  ...shelf(7, 1, [[EscortItem.refresh, 1, 10]]),
  ...shelf(1, 1, [[EscortItem.token, 1, 50], [EscortItem.card, 1, 60]]),
};
