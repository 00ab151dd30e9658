import { numbers } from '#game/data/numbers';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { type Cost, costs } from '#game/shop/costs';

/** What a player trades when he has too much of it, by 100 x kind + step: each step can be made once, and leads to the next. */
export const exchanges = table('exchange', {
  id: num, name: maybeText, desc: maybeText, itemtype: num, itemnum: maybeNum,
  needitem1: maybeNum, neednum1: maybeNum, needitem2: maybeNum, neednum2: maybeNum,
});
export type Exchange = RowOf<typeof exchanges>;

/** Makes the step of a row; row 0 asks how far the player is. Answers tell a kind and how many of its steps are made. */
export const DISPLACE = numbers.additions.action + 33;

export const kindOf = ({ id }: Pick<Exchange, 'id'>): number => Math.floor(id / 100);
export const priceOfExchange = ({ needitem1, neednum1, needitem2, neednum2 }: Exchange): readonly Cost[] => costs({ needitem1, neednum1, needitem2, neednum2 });
