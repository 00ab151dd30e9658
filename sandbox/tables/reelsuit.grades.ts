/*
 * Builds one suit row per entry of `gradeSets`. A name list of four words marks a gold set, which
 * has two tiers with skills; the others have one tier.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { suits } from '#game/items/suits';
import { gradeSets } from './itemtype.grades';
import { goldSkills } from './magiceffecttype.grades';
import { piecesOf } from '../pieces';
import type { RowFor, Rows } from './Tables';

/** Six pieces count together, or two and four. */
const [ALL_SIX, TWO_AND_FOUR] = [0b100000, 0b1010];

/** What the sets of the looks' gear add. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries(Object.entries(gradeSets).map(([set, gear]) => {
  const id = Number(set);
  const worth = 400 * (gear.rank ?? 1);
  const isGold = gear.words.split(' ').length === 4;
  // In `flag`, bit n - 1 stands for n pieces: 0b1010 has bits 1 and 3 set, for two and four.
  return [id, {
    id, name: gear.name, part: piecesOf(gear).join('-'), flag: isGold ? TWO_AND_FOUR : ALL_SIX,
    attrb1_1: A.PROPERTY_ATK, num1_1: worth, ...(isGold ? { attrb2_1: A.PROPERTY_LIFE, num2_1: 10 * worth, magic1_1: goldSkills(1 + (id % 10))[0], magic2_1: goldSkills(1 + (id % 10))[1] } : { attrb1_2: A.PROPERTY_LIFE, num1_2: 10 * worth }),
  }];
}));
