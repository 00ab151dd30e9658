import { maybeNum, num, type RowOf, table, text } from '#game/data/table';

/** GM levels, from 1 on. */
export const gmLevels = table('gmprivilege', {
  id: num,
  /** What it brings, a line for each part between "~". */
  des: text,
  /** The mark of each line, 0 for none: "0-1-2". */
  tag: text,
  /** "type*amount,type*amount", five at most. */
  awards: text,
  needitem: num,
  needitemnum: num,
  /** KNB, for the levels that are sold. */
  originalprice: maybeNum,
});

export type GmLevel = RowOf<typeof gmLevels>;

/** The last level that KNB can buy. */
export const SOLD = 3;
/** Room that the awards need. */
export const CELLS = 5;
