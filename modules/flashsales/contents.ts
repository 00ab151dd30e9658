import { content } from '#game/activity/contentTypes';
import { forMoney } from '#game/activity/sales';
import { count, counts } from '#game/activity/words';
import { numbers } from '#game/data/numbers';

/** Sold in a window of their own. */
export const SaleContent = { book: numbers.giftPacks.content + 16 } as const;

export const bookPrice = forMoney('condition1');

content(SaleContent.book, { read: [count('myvalue'), counts()], money: bookPrice, shown: () => false });
