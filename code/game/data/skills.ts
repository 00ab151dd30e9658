import { maybeNum, maybeText, num, table } from './table';

/** Skills by id, 1000 x type + level. */
export const skills = table('magiceffecttype', {
  id: num, type: maybeNum, param0: maybeNum,
  level: maybeNum,
  maxlev: maybeNum,
  name: maybeText,
  desc: maybeText,
  /** Texts of its present and its next stage, "~" between them. */
  otherdesc: maybeText,
  /** Set: what it does is a percentage. */
  percent: maybeNum,
  param1: maybeNum,
  statuspower1: maybeNum,
  /** Of gear skills: first and last place (1000 x first + last), and what the pieces there must be. */
  needitemtype: maybeNum,
  needitemcount: maybeNum,
  needlevel: maybeNum,
});
