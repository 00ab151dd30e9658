import { maybeNum, maybeText, num, table, type RowOf } from '#game/data/table';

/**
 * Every timed activity: its main row under 100 x its number, its reward rows in the places behind it. Both have the same
 * columns; what they mean beyond the common ones depends on the activity's content.
 */
export const activityRows = table('sevendaylateron', {
  id: num, fun: num,
  // The main row.
  opentype: maybeNum,
  openvalue: maybeText,
  actionid: maybeNum,
  stringid: maybeNum,
  contenttype: maybeNum,
  desc: maybeText,
  sort: maybeNum,
  descstring: maybeText,
  infotype: maybeNum,
  timetype: maybeNum,
  infomodel: maybeText,
  name: maybeText,
  tabName: maybeText,
  contentvalue: maybeText,
  stamp: maybeText,
  progress: maybeNum,
  distributeid: maybeNum, rank: maybeNum, model: maybeText, tag: maybeNum, param1: maybeText,
  // Both.
  items: maybeText, items1: maybeText, openvalue2: maybeText, condition1: maybeText, limittype: maybeText, giftcondition: maybeText,
  // Reward rows.
  /** How often it can be had: once where it does not say, -1 is without limit. */
  num: maybeNum,
  condition: maybeText,
  conditiontype: maybeNum,
  conditiontype2: maybeNum,
  conditionInfoModel: maybeText,
  condition2: maybeText,
  viewType: maybeNum,
  /** Not to be mixed up with `viewType`: the condition that must be complete before the row is there. */
  viewtype: maybeNum,
  viewvalue: maybeText, items2: maybeText, giftcondition2: maybeText, limitvalue: maybeNum, coupon: maybeText,
});
export type ActivityRow = RowOf<typeof activityRows>;

/** Activities whose rows and answers belong to the record of another one, and the function of each. */
export const operations = table('operations', { id: num, funid: maybeNum, activity: maybeNum });

/** The activity and the place of a row. */
export const activityOf = (rowId: number): number => Math.floor(rowId / 100);
export const indexOf = (rowId: number): number => rowId % 100;
