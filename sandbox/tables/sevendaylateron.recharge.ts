/*
 * Lists the eight daily recharge gifts as rows written out directly, and adds two double recharge
 * activities that have a main row and no rows beneath it.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { ActivityRow } from '../server/activities';
import { activity } from './sevendaylateron';
import type { Rows } from './Tables';

/**
 * The position gives both the id and condition1: the gift at 5 is third, so it gets id 41203 and
 * "743". Add new gifts at the end, since one put in between would shift the numbers of those after
 * it.
 */
const gifts: readonly [price: number, items: string][] = [
  [1, '980000715*10,960000010*5'], [2, '980000715*20,980000761*2'], [5, '980000761*6,960000012*2'], [10, '980000761*12,960000052*10'],
  [20, '980000715*99,960000001*9'], [50, '980000761*40,960000001*29'], [100, '980000761*90,960000001*66'], [200, '980000761*188,960000001*149'],
];

/** The daily helps belong to no event that begins and ends: they have no main row. */
export const rows: Rows<ActivityRow> = {
  ...Object.fromEntries(gifts.map(([price, items], i) => [41_201 + i, { id: 41_201 + i, fun: GameFunNumber.DAYDAYBUY, condition: String(price), condition1: String(741 + i), items, num: 2 }])),
  ...activity('DOUBLERECHARGE', 677, { name: 'Nạp Đầu x2' }, []),
  ...activity('DOUBLERECHARGE', 678, { name: 'Mỗi Ngày x2' }, []),
};
