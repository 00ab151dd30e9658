import { BaseAttribute } from '#game/data/BaseAttribute';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { gainsOf, growthSteps } from '#game/items/growthSteps';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { ownGear, SlotStep } from '#game/items/SlotStep';
import { countedFor, type ForgeSuit, suitGains, suitOf } from './suits';

/** The places of the body, as the forge lists them. */
export const forgePlaces: readonly number[] = [
  P.ITEMPOSITION_HELMET, P.ITEMPOSITION_CLOTH, P.ITEMPOSITION_WRISTBANDS, P.ITEMPOSITION_SHOES, P.ITEMPOSITION_NECKLACE, P.ITEMPOSITION_BRACELET,
  P.ITEMPOSITION_WEKJIN, P.ITEMPOSITION_TROUSERS, P.ITEMPOSITION_WEAPON, P.ITEMPOSITION_RING, P.ITEMPOSITION_GLOVES, P.ITEMPOSITION_BELT,
];
export const bless = new SlotStep(growthSteps.bless);
export const bless2 = new SlotStep(growthSteps.bless2);

/** A level that ends with it closes a group of ten. */
const LAST_OF_TEN = 9;

const blessings = (): number[] => bless2.positions.map((position) => bless2.level(position));

/** Levels of all places that count for a suit. */
export const getBlessLevNum = (needlev: number): number => countedFor(needlev, blessings());

/** The highest suit that is reached. */
export const getSuitLevInfo = (): ForgeSuit | undefined => suitOf(blessings());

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
