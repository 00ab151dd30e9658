import { BaseAttribute } from '#game/data/BaseAttribute';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { maybeNum, num, type RowOf, table } from '#game/data/table';
import { gainsOf, growthSteps } from '#game/items/growthSteps';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { ownGear, SlotStep } from '#game/items/SlotStep';

/** Rewards for places that are blessed alike. */
export const forgeSuits = table('normalepforgingsuit', {
  id: num,
  /** The levels that count: the lowest + 100 x the highest. */
  needlev: maybeNum,
  /** How many of them all places together need. */
  neednum: maybeNum,
});
export type ForgeSuit = RowOf<typeof forgeSuits>;

/** The places of the body, as the forge lists them. */
export const forgePlaces: readonly number[] = [
  P.ITEMPOSITION_HELMET, P.ITEMPOSITION_CLOTH, P.ITEMPOSITION_WRISTBANDS, P.ITEMPOSITION_SHOES, P.ITEMPOSITION_NECKLACE, P.ITEMPOSITION_BRACELET,
  P.ITEMPOSITION_WEKJIN, P.ITEMPOSITION_TROUSERS, P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_RING, P.ITEMPOSITION_GLOVES, P.ITEMPOSITION_BELT,
];
export const bless = new SlotStep(growthSteps.bless);
export const bless2 = new SlotStep(growthSteps.bless2);

/** A place above a suit's levels counts as much as this. */
const MOST_COUNTED = 5;
/** A level that ends with it closes a group of ten. */
const LAST_OF_TEN = 9;
const PAIRS = 10;

/** Levels of all places that count for a suit. */
export function getBlessLevNum(needlev: number): number {
  const [low, high] = [needlev % 100, Math.floor(needlev / 100)];
  return bless2.positions.reduce((sum, position) => {
    const level = bless2.level(position);
    if (level < low) return sum;
    return sum + (level > high ? MOST_COUNTED : level - low);
  }, 0);
}

/** The highest suit that is reached. */
export function getSuitLevInfo(): ForgeSuit | undefined {
  return forgeSuits.rows().findLast(({ needlev, neednum = 0 }) => needlev && getBlessLevNum(needlev) >= neednum);
}

/** What a suit adds: attribute type and value. */
export function suitGains(suit: ForgeSuit | undefined): [type: number, value: number][] {
  const cells = (suit ?? {}) as Readonly<Record<string, number | undefined>>;
  return Array.from({ length: PAIRS }, (_, i) => i + 1).flatMap((n) => (cells[`attrtype${n}`] ? [[cells[`attrtype${n}`]!, cells[`neednum${n}`] ?? 0]] : []));
}

/** Levels that the first kind of a place still goes before its group of ten is closed; 0 at the top. */
export function levelsLeft(position: number): number {
  let left = 0;
  for (const level = bless.level(position); left < 10 && bless.row(position, left + 1); ) {
    left += 1;
    if ((level + left) % 10 === LAST_OF_TEN) break;
  }
  return left;
}

/** What both kinds of forging and their suit give. */
export class ForgeBlessAttribute extends BaseAttribute {
  override calcAttribute(): void {
    const { atk, def, life } = gainsOf(ownGear, bless.positions, [growthSteps.bless, growthSteps.bless2]);
    this.addValue(PropertyEnum.PROPERTY_ATK, atk);
    this.addValue(PropertyEnum.PROPERTY_PHYDEF, def);
    this.addValue(PropertyEnum.PROPERTY_LIFE, life);
    for (const [type, value] of suitGains(getSuitLevInfo())) this.addValue(type, value);
  }
}
