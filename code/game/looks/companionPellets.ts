import { BaseAttribute, type Joining } from '#game/data/BaseAttribute';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';

/** What each pellet of beasts and treasures adds for good, and by how much it raises all that they give. */
const each: readonly Gain[] = [[P.PROPERTY_LIFE, 15_000], [P.PROPERTY_ATK, 1500], [P.PROPERTY_PHYDEF, 1500]];
export const PELLET_SHARE = 0.01;

export const pelletsGive = (count: number): Gain[] => each.map(([type, value]) => [type, value * count]);

/** What the pellets eaten add; `count` is a value that totals follow by themselves. */
export class CompanionPellets extends BaseAttribute {
  constructor(private readonly count: () => number, joining?: Joining) {
    super(true, joining);
  }

  override calcAttribute(): void {
    for (const [type, value] of pelletsGive(this.count())) this.addValue(type, value);
  }
}
