import { EEfectFontType as Kind, type NumberKind } from '#game/floats/EEfectFontType';
import { DamageBit } from '#game/net/MagicRecords';
import { SkillUtils } from './SkillUtils';

/** Words without an amount: whom they befall does not matter. */
const words: readonly [number, NumberKind][] = [[DamageBit.dodged, Kind.DOGE], [DamageBit.parried, Kind.PARRY]];

/** First match wins. */
const blows: readonly [number, NumberKind][] = [
  [DamageBit.killing, Kind.MIAOSHA], [DamageBit.reflected, Kind.FANTAN], [DamageBit.holy, Kind.ATT_SHEN_SHENG], [DamageBit.piercing, Kind.ATT_WU_SHI],
  [DamageBit.great, Kind.GREAT], [DamageBit.critical, Kind.ATT_BAO_JI],
];

/** Blows of companions and gear: plain ones and critical ones. */
const companions: readonly [(type: number) => boolean, NumberKind, NumberKind][] = [
  [SkillUtils.isKerunSkill, Kind.KERUN_ATT, Kind.KERUN_ATT_CRIT],
  [SkillUtils.isMagicWeaponSkill, Kind.MAGICWEAPON_HURT, Kind.MAGICWEAPON_CRIT],
  [SkillUtils.isBloodKRSkill, Kind.BLOODKR, Kind.BLOODKR],
  [SkillUtils.isPetSkill, Kind.LINGSHOU_ATK, Kind.LINGSHOU_ATK],
];

/** How the number of a hurt looks, by what the damage was, who dealt it and whether the player himself suffers. */
export function popKind(damageType: number, value: number, skillType: number, isOwn: boolean): NumberKind {
  const word = words.find(([bit]) => damageType & bit);
  if (word) return word[1];
  if (value > 0 && !(damageType & DamageBit.special)) return Kind.BLESS1;
  if (isOwn) return damageType & DamageBit.reflected ? Kind.FANTAN_RED : Kind.SELF_BE_ATT;
  const companion = companions.find(([plays]) => plays(skillType));
  if (companion) return companion[damageType & DamageBit.critical ? 2 : 1];
  return blows.find(([bit]) => damageType & bit)?.[1] ?? Kind.ATT_NORMAL;
}
