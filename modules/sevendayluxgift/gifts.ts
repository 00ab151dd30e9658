import { maybeText, num, type RowOf, table, text } from '#game/data/table';
import { type Reward, rewardsOf } from '#game/items/rewards';

/** What each of a server's first days brings to whoever was there: what its card shows, and all of it where that is more. */
export const giftRows = table('sevendayaward', { id: num, showitem: text, items: maybeText });
export type GiftRow = RowOf<typeof giftRows>;
export const giftOf = ({ items, showitem }: Pick<GiftRow, 'items' | 'showitem'>): Reward[] => rewardsOf(items || showitem);

export const GiftAct = { query: 1, take: 2 } as const;
export const LAST_DAY = 7;
