import { numbers } from '#game/data/numbers';
import type { Sold } from '#game/recharge/moneyOffer';
import { VipCardStringTable as T } from './VipCardStringTable';

const first = numbers.additions.product + 67;

/** Cards for a month, the plain one and the splendid one: the nth is of kind n. `items` come with each day. */
export const monthCards: readonly (Sold & { title: string; items: string })[] = [
  { price: 50, product: first, title: T.monthCard, items: '5*100,980000715*10,960000601*5' },
  { price: 98, product: first + 1, title: T.gloryCard, items: '5*200,980000761*5,980000930*2' },
];
export const MONTH_CARD_DAYS = 30;
/** Both at once. */
export const bothMonthCards = { price: 138, product: 902, title: T.buyBoth } satisfies Sold;
