import { attributeName } from '#game/data/attributeNames';
import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { digits, percent } from '#game/utils/StringsCommonUtils';

/** Attributes that are shown as they are; all others are hundredths of a percent. */
const NOT_SHOWPERCET: readonly number[] = [
  P.PROPERTY_ATK, P.PROPERTY_PHYDEF, P.PROPERTY_LIFE, P.ROLE_PROPERTY_BATI, P.ROLE_PROPERTY_RAREADMG, P.ROLE_PROPERTY_MAGICWEAPONHRUT, P.ROLE_PROPERTY_BOSSDMG,
  P.ROLE_PROPERTY_SLICING,
];

export const ProfileConst = {
  NOT_SHOWPERCET,
  /** An attribute's value as players read it. */
  valueText: (type: number, value: number): string => (NOT_SHOWPERCET.includes(type) ? digits(value) : percent(value)),
  /** What something gives: "Công +1.200", "Bạo Kích +0,5%". */
  gainText: ([type, value]: Gain): string => `${attributeName(type)} +${ProfileConst.valueText(type, value)}`,
};
