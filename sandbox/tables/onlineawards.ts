import type { onlineGifts } from '#modules/onlineawards/gifts';
import type { RowFor, Rows } from './Tables';

/** Gifts for being there at certain hours of the day. */
export const rows: Rows<RowFor<typeof onlineGifts>> = {
  1: { id: 1, fromhour: 10, tohour: 11, minutes: 30, items: '4*100000,980000715*5,960000601*5' },
  2: { id: 2, fromhour: 14, tohour: 15, minutes: 30, items: '5*100,980000715*10,980000761*2' },
  3: { id: 3, fromhour: 20, tohour: 21, minutes: 30, items: '5*200,980000761*5,980000930*1' },
};
