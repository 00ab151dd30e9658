/*
 * Lists gifts in a fixed order and numbers them from 1 by their place. With three rows to a
 * family, family k begins at id 3(k - 1) + 1, so the order carries meaning: a row added or removed
 * anywhere but at the end shifts every later family.
 */
import type { oviqGifts } from '#modules/oviqvip/gifts';
import type { RowFor, Rows } from './Tables';

type Row = Omit<RowFor<typeof oviqGifts>, 'id'>;
/**
 * Spread into the first row of each family except the weekly one, which has neither button nor
 * label.
 */
const page = { infobtn: 'Trang hội viên|/publisher/member', infolabel: 'Cổng Oviq|/publisher/portal' };
const paid = (openvalue: number, price: string, items: string): Row => ({ openvalue, price, items });

/** Six families of three: new members, each day, each week; super players once, each day, and their buff. */
const list: readonly Row[] = [
  { ...page, openvalue: 1, items: '980000715*10,5*100' }, { openvalue: 3, items: '980000761*5,5*200' }, { openvalue: 5, items: '980000930*5,5*500' },
  { ...paid(1, '60|30', '980000715*5,960000601*10'), ...page }, paid(3, '150|60', '980000761*3,980000715*5'), paid(5, '300|120', '980000930*2,980000761*3'),
  paid(1, '300|120', '980000715*20,960000601*50'), paid(3, '600|240', '980000761*10,980000715*20'), paid(5, '1200|480', '980000930*8,980000761*10'),
  { ...page, name: 'Siêu cấp Lv2', openvalue: 2, items: '980000715*20,5*300' }, { name: 'Siêu cấp Lv6', openvalue: 6, items: '980000761*10,5*600' }, { name: 'Siêu cấp Lv9', openvalue: 9, items: '980000930*10,5*1000' },
  { ...page, name: 'Mỗi ngày Lv2', openvalue: 2, items: '980000715*3' }, { name: 'Mỗi ngày Lv6', openvalue: 6, items: '980000761*2' }, { name: 'Mỗi ngày Lv9', openvalue: 9, items: '980000930*1' },
  { ...page, openvalue: 2 }, { openvalue: 6 }, { openvalue: 9 },
];

/**
 * The fourteenth entry, 'Mỗi ngày Lv6', is the second of the fifth family and gets id 14.
 */
export const rows: Rows<RowFor<typeof oviqGifts>> = Object.fromEntries(list.map((row, i) => [i + 1, { id: i + 1, ...row }]));
