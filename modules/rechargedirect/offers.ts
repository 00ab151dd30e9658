/*
 * Turns two tables into lists of things sold for money, which the recharge hub makes into offers.
 * Both are built anew on each call.
 */
import { listOf } from '#engine/counts';
import { activityRows } from '#game/activity/activityTables';
import { maybeNum, maybeText, num, table, text } from '#game/data/table';
import { firstOf, type Sold } from '#game/recharge/moneyOffer';

/** The first of eight rows. */
const DAILY_ROWS = 41_201;
const TIERS = 8;

/** The helps of the game masters; each opens with the one before. */
export const helps = table('rechargedirect', { id: num, recharge: num, award: maybeNum, directid: text, num: maybeNum, items: maybeText });

/**
 * `after` names the product of the row before, which sets the order of buying; the first row has
 * none.
 */
export const helpOffers = (): Sold[] => helps.rows().map(({ recharge, award, directid, items, num: daily }, i, all) => (
  { price: recharge, product: firstOf(directid), award, items, daily, after: i ? firstOf(all[i - 1].directid) : undefined }
));

/**
 * Reads rows 41201 to 41208; a missing row is left out, so the list may be shorter than eight.
 */
export const dailyOffers = (): Sold[] => listOf(TIERS, (i) => activityRows.row(DAILY_ROWS + i)).flatMap((row) => (
  row ? [{ price: Number(row.condition), product: Number(row.condition1), items: row.items, daily: row.num, cells: 2 }] : []
));
