import { attributes } from './attributes';
import { PropertyEnum } from './PropertyEnum';

const weights = new Map(attributes.map(({ type, weight }) => [type, weight]));

/** What an attribute is worth in combat power: getAttrByType x getFactor / 10000. */
export const FightPowerConst = {
  /** The amount of an attribute that counts: all of it, for every type there is. */
  getAttrByType(value: number, _type: number): number {
    return value;
  },

  /** A kind that exists once per page of a line weighs as much as its base kind. */
  getFactor(type: number): number {
    const base = type % 100;
    return weights.get(type) ?? (base >= PropertyEnum.ROLE_PROPERTY_BATI ? weights.get(base) : 0) ?? 0;
  },
};
