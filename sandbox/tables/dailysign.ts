import type { signRows } from '#modules/dailysign/days';
import type { RowFor, Rows } from './Tables';

const MONTH = 31;
/** Each seventh day brings more. */
const usual = ['4*50000', '980000715*2', '960000001*1', '4*100000', '980000761*2', '980000930*1'];
const seventh = '8*100,960000001*3,980000715*5';

/** What each day of a month brings who signs in. */
export const rows: Rows<RowFor<typeof signRows>> = Object.fromEntries(Array.from({ length: MONTH }, (_, i) => {
  const rewards = i % 7 === 6 ? seventh : usual[(i % 7) % usual.length];
  return [i + 1, { id: i + 1, rewards, ...(i % 7 === 0 && { level: 100, levelitem: '4*200000' }) }];
}));
