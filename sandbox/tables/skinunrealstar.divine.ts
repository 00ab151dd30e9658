/*
 * Gives each look of skinunreal.divine.ts a row for every star from 0 to topStar, so looks added
 * there get their stars here by themselves.
 */
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import type { lookStars } from '#game/items/itemLookups';
import { divineSkill } from './magiceffecttype.grades';
import { lookStone, topStar } from './skinunreal';
import { rows as looks } from './skinunreal.divine';
import type { RowFor, Rows } from './Tables';

const SECOND_LEVEL = 3;

/** Stars of divine looks: they raise all of attack, defence and life a little. */
export const rows: Rows<RowFor<typeof lookStars>> = Object.fromEntries(Object.values(looks).flatMap(({ id: look, rank = 0, fetterid }) => Array.from({ length: topStar + 1 }, (_, star) => {
  // Star 0 asks for 3 stones, each later star for its own number.
  const id = 100 * look + star;
  // A look of rank 2 at star 5 gets 2000 * 3 * 6 = 36,000 attack.
  const worth = 2000 * (rank + 1) * (star + 1);
  return [id, {
    id, item1: lookStone(look), num1: star || 3, allattrdd: 50 * (star + 1), skill1: divineSkill(fetterid!) + Number(star >= SECOND_LEVEL),
    attrtype1: P.PROPERTY_ATK, attrvalue1: worth, attrtype2: P.PROPERTY_PHYDEF, attrvalue2: worth, attrtype3: P.PROPERTY_LIFE, attrvalue3: 10 * worth,
  }];
})));
