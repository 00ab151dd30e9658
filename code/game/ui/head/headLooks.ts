import { maybeNum, maybeText, num, table, text } from '#game/data/table';

/** Avatars, frames round them and frames of chat lines. `rid2` is the picture for women, where there is one. */
export const headLooks = table('touxiang', {
  id: num,
  rid: text, rid2: maybeText, effect: maybeText,
  name: maybeText,
  /** What each level costs and adds. */
  item: maybeNum, num: maybeNum,
  /** The last level, where the table names it. */
  maxlev: maybeNum,
  atk: maybeNum, def: maybeNum, life: maybeNum,
  attr1: maybeNum, attrnum1: maybeNum,
});
