import { costItems } from '#game/shop/costs';
import type { passRows } from '#modules/shanhaizhanling/passes';
import { mountainSeaItems } from './itemtype.mountainsea';
import { mountainSeaPrice } from './shoppingmall.mountainsea';
import type { RowFor, Rows } from './Tables';

const [PASSES, LEVELS] = [5, 30];
const token = costItems[7]!;
const { meal, scroll, jade, stones } = mountainSeaItems;
/** What each pass is good for, besides tokens, and what the mall asks for one: no pass is worth more than another. */
const goods = [[980_000_715, 4], ...[meal, stones, scroll, jade].map((item) => [item, mountainSeaPrice(item)] as const)] as const;
const UNIT = 20;

/** Every fifth level brings more. */
export const rows: Rows<RowFor<typeof passRows>> = Object.fromEntries(Array.from({ length: PASSES }, (_, pass) => Array.from({ length: LEVELS }, (__, i) => {
  const [id, much, [item, price]] = [100 * (pass + 1) + i + 1, (i + 1) % 5 ? 1 : 3, goods[pass]];
  return [id, { id, needlev: i + 1, normalreward: `${token}*${2 * much}`, seniorreward: `${token}*${5 * much},${item}*${Math.ceil((UNIT * (2 + Math.floor(i / 5)) * much) / price)}` }] as const;
})).flat());
