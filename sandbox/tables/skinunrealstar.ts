import { PropertyEnum as P } from '#game/data/PropertyEnum';
import type { lookStars } from '#game/items/itemLookups';
import { gradeSkill, lookSkills } from './magiceffecttype.looks';
import { lookStone, rows as looks, topStar } from './skinunreal';
import type { RowFor, Rows } from './Tables';

/** Stones that it takes to own a look; the n-th star takes n. */
const toOwn = 3;
/** The group of looks that only bosses leave. */
const FINEST = 3;

/** Attack and defence that a look brings with so many stars; life counts tenfold. */
export const worthOf = ({ color = 1 }: { color?: number }, star = 0): number => 30 * color * (star + 1);

/** Stars of the looks, by 100 x look + star. */
export const rows: Rows<RowFor<typeof lookStars>> = Object.fromEntries(Object.values(looks).flatMap((look) => Array.from({ length: topStar + 1 }, (_, star) => {
  const id = 100 * look.id + star;
  const worth = worthOf(look, star);
  const [skill1, skill2] = lookSkills(look.fetterid!);
  return [id, {
    id, item1: lookStone(look.id), num1: star || toOwn,
    attrtype1: P.PROPERTY_ATK, attrvalue1: worth, attrtype2: P.PROPERTY_PHYDEF, attrvalue2: worth, attrtype3: P.PROPERTY_LIFE, attrvalue3: 10 * worth, skill1, skill2, skill3: look.color === FINEST ? gradeSkill(look.fetterid!) : undefined,
  }];
})));
