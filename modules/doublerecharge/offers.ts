import { maybeText, num, table, text } from '#game/data/table';
import { firstOf, type Sold } from '#game/recharge/moneyOffer';

const columns = { id: num, recharge: num, award: num, directid: text, tag: maybeText };

/** Offers whose first purchase brings KNB on top: the first at all, or that of the day. */
function tiers(rows: string, limit: Pick<Sold, 'once' | 'daily'>): () => Sold[] {
  const all = table(rows, columns);
  return () => all.rows().map(({ recharge, award, directid, tag }) => ({ price: recharge, product: firstOf(directid), award, tag, ...limit }));
}

/** By the activity while which they are sold. */
export const doubledOffers = { 677: tiers('doublerecharge', { once: true }), 678: tiers('doublerechargedaily', { daily: 1 }) } as const;
