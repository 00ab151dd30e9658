/*
 * Registers one content type with its two readers and the cheapBook money pack, and with a shown
 * test that is false whatever the state.
 */
import { content } from '#game/activity/contentTypes';
import { count, counts } from '#game/activity/words';
import { numbers } from '#game/data/numbers';
import { cheapBook } from './packs';

/** Sold in a window of their own. */
export const SaleContent = { book: numbers.giftPacks.content + 16 } as const;

content(SaleContent.book, { read: [count('myvalue'), counts()], money: cheapBook, shown: () => false });
