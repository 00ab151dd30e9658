/*
 * Builds a row for each tree level from 0 to 30, holding totals and not gains.
 */
import { ItemConst } from '#game/items/ItemConst';
import { PER_BONUS, treeBonuses, type treeLevels } from '#modules/putitree/tree';
import type { RowFor, Rows } from './Tables';

const TOP = 30;
const BONUS = 200;
/** The bonus that a fifth level brings, from 1. */
const kindAt = (level: number): number => ((level / PER_BONUS - 1) % treeBonuses.length) + 1;

/** Levels of the bodhi tree. */
export const rows: Rows<RowFor<typeof treeLevels>> = Object.fromEntries(Array.from({ length: TOP + 1 }, (_, id) => {
  const reached = Math.floor(id / PER_BONUS);
  // `kindAt` cycles through `treeBonuses`, so each column counts how often its kind has come up by
  // this level: twice gives 400.
  const bonuses = treeBonuses.map(([column], i) => [column, Array.from({ length: reached }, (_one, n) => kindAt(PER_BONUS * (n + 1))).filter((kind) => kind === i + 1).length * BONUS]);
  // Level 0 spreads a plain 0 below, which adds nothing, so that row asks for no material.
  return [id, {
    id, atk: 400 * id, def: 400 * id, life: 4000 * id, ...Object.fromEntries(bonuses), showtype: kindAt(PER_BONUS * (reached + 1)), addvalue: BONUS,
    ...(id && { needitem1: ItemConst.PUTITREE_START, neednum1: id }),
  }];
}));
