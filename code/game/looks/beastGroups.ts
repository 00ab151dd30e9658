import { listOf } from '#engine/counts';
import { rareanimalstype } from '#game/actors/actorTables';
import { maybeNum, num, table } from '#game/data/table';

/** Whether a group of rare beasts can be looked into: open, listed with one of two reasons why not yet, or not even listed. */
export const KERUN_CLICKTYPE = { CANSEE: 0, NOTCANSEETIPS1: 1, NOTCANSEETIPS2: 2, NOTCANSEE: 3 } as const;

/** What opens a group, by its number: so many beasts of the group before, from its first on, and the power of all. */
export const beastUnlocks = table('rareanimalsunlock', { id: num, exneedranum: num, needrapower: num });

/** Skills of rare beasts, by 10 x beast + place. */
export const beastSkills = table('rareanimalsskill', {
  id: num,
  skill: num,
  needlev: num,
  needitem1: maybeNum,
  neednum1: maybeNum,
  effecttype: maybeNum,
  effectparam1: maybeNum,
  effectparam2: maybeNum,
});

/** These are open to everybody. */
const FIRST_GROUPS = 2;
/** Its time has not come. */
const LATER = 11;

/** How somebody finds a group of beasts, counted from 1, who owns some and has so much beast power. */
export function beastGroupAccess(group: number, owns: (beast: number) => boolean, power: number): number {
  const { CANSEE, NOTCANSEE, NOTCANSEETIPS1, NOTCANSEETIPS2 } = KERUN_CLICKTYPE;
  if (!rareanimalstype.row(100 * group + 1)) return NOTCANSEE;
  if (group <= FIRST_GROUPS) return CANSEE;
  if (group === LATER) return NOTCANSEETIPS2;
  const rule = beastUnlocks.row(group);
  const before = listOf(rule?.exneedranum ?? 0, (i) => 100 * (group - 1) + i + 1);
  // Without a beast to ask for, the power is not asked for either.
  if (rule && (!before.length || (power >= rule.needrapower && before.every(owns)))) return CANSEE;
  return beastGroupAccess(group - 1, owns, power) === CANSEE ? NOTCANSEETIPS1 : NOTCANSEE;
}
