/*
 * Builds thirty days of prizes in two tracks, small and large, whose main amounts rise with the
 * day.
 */
import type { helpDays } from '#modules/meirishouchong/helps';
import type { RowFor, Rows } from './Tables';

const DAYS = 30;
/** Every fifth day has a special prize, others now and then something more. */
const second = (day: number, more: string): Partial<Record<'prize' | 'number', string>> => (day % 5 === 0 ? { prize: 'S', number: String(day / 5) } : day % 3 === 0 ? { prize: more, number: String(day) } : {});

export const rows: Rows<RowFor<typeof helpDays>> = Object.fromEntries(Array.from({ length: DAYS }, (_, i) => {
  const id = i + 1;
  const [small, large] = [second(id, '980000715'), second(id, '980000761')];
  // Day 15 gives 7 and 4 of the main prizes. Divisibility by 5 is tested before 3, so both second
  // prizes are 'S' with number 3; day 7 has none.
  return [id, {
    id, prize1_1: 980_000_761, number1_1: 2 + Math.ceil(id / 3), prize1_2: 980_000_930, number1_2: 1 + Math.ceil(id / 5),
    ...(small.prize && { prize2_1: small.prize, number2_1: Number(small.number) }), ...(large.prize && { prize2_2: large.prize, number2_2: Number(large.number) }),
  }];
}));
