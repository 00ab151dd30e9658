import { AttributeAggregate } from '#game/data/AttributeAggregate';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { PropertyEnum } from '#game/data/PropertyEnum';

/** Everything that counts with the role's own attributes. */
export class PlayerBaseAttribute extends AttributeAggregate {
  // The members' percentages: each applies alone to what the role has.
  attackpre: number[] = [];
  defPre: number[] = [];
  lifePre: number[] = [];

  override calcAttribute(): void {
    this.attackpre = [];
    this.defPre = [];
    this.lifePre = [];
    super.calcAttribute();
  }

  protected override addMember(member: BaseAttribute): void {
    super.addMember(member);
    pushPositive(this.attackpre, member.getAttribute(PropertyEnum.PROPERTY_ATK_PER));
    pushPositive(this.defPre, member.getAttribute(PropertyEnum.PROPERTY_PHYDEF_PER));
    pushPositive(this.lifePre, member.getAttribute(PropertyEnum.PROPERTY_LIFE_PER));
  }
}

function pushPositive(list: number[], value: number): void {
  if (value > 0) list.push(value);
}
