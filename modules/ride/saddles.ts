import { BaseAttribute } from '#game/data/BaseAttribute';
import type { Gain } from '#game/data/gains';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { growthSteps } from '#game/items/growthSteps';
import { suits } from '#game/items/itemSums';
import { ownGains, ownGear, SlotStep } from '#game/items/SlotStep';

export const forging = new SlotStep(growthSteps.saddle);
export const grading = new SlotStep(growthSteps.saddleGrade);

const PLACES = 4;

/** What the sets of worn mount gear add: two pieces as much as the second best of them, all four as the weakest. */
export function setGains(sets: readonly number[]): Gain[] {
  const sorted = [...sets].sort((a, b) => a - b);
  const two = sorted.length > 1 ? suits.row(sorted.at(-2)!) : undefined;
  const all = sorted.length === PLACES ? suits.row(sorted[0]) : undefined;
  const pairs = [[two?.attrb1_1, two?.num1_1], [all?.attrb2_1, all?.num2_1], [all?.attrb2_2, all?.num2_2], [all?.attrb2_3, all?.num2_3]];
  return pairs.flatMap(([type, value]) => (type ? [[type, value ?? 0] as const] : []));
}

/** What the growth of mount gear and its sets give. */
export class SaddleAttribute extends BaseAttribute {
  constructor() {
    super(true, { joins: 'role', id: GameFunNumber.EXPLICIT_RIDE, part: 3 });
  }

  override calcAttribute(): void {
    const { atk, def, life } = ownGains(forging.positions, [growthSteps.saddle, growthSteps.saddleGrade]);
    this.addValue(P.PROPERTY_ATK, atk);
    this.addValue(P.PROPERTY_PHYDEF, def);
    this.addValue(P.PROPERTY_LIFE, life);
    for (const [type, value] of setGains(forging.positions.flatMap((position) => ownGear.worn(position)?.equipsetid1 ?? []))) this.addValue(type, value);
  }
}
