import { num, table, text } from '#game/data/table';

/** What each of a server's first days brings to whoever was there: what its card shows, and all of it. */
export const giftRows = table('sevendayaward', { id: num, showitem: text, items: text });

export const GiftAct = { query: 1, take: 2 } as const;
export const LAST_DAY = 7;
