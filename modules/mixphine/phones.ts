import { maybeNum, maybeText, num, table } from '#game/data/table';

/** Gifts for a bound phone, by channel. `sort` 2: the game gives it, else a code that the player types, where `type` is 1. `link`: where he binds it. */
export const phoneGifts = table('mixphone', { id: num, icon: num, sort: maybeNum, type: maybeNum, prize: maybeText, link: maybeText });

export const WITHOUT_CODE = 2;
export const TYPED = 1;
