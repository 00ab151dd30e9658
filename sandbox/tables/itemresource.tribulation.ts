/*
 * The drop card has one way only: the shop.
 */
import { dropCard } from './itemtype.tribulation';
import type { Rows } from './Tables';

const SHOP = '1';

export const rows: Rows = { [dropCard]: { id: dropCard, linktype: SHOP } };
