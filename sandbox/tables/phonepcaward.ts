/*
 * Makes a table of prizes keyed by day from a plain record.
 */
import type { bothPrizes } from '#modules/shuangduan/days';
import type { RowFor, Rows } from './Tables';

/** By weekday; 2 stands for all ordinary days. */
const rewards: Record<number, string> = { 1: '980000930*3,5*200', 2: '980000715*5,5*50', 5: '980000715*10,5*100', 6: '980000761*3,5*100', 7: '980000761*5,5*150' };

/**
 * Object.entries hands the keys over as strings, so the id column is turned back into a number.
 */
export const rows: Rows<RowFor<typeof bothPrizes>> = Object.fromEntries(Object.entries(rewards).map(([id, prize]) => [id, { id: Number(id), rewards: prize }]));
