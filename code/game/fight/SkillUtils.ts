import { ItemPosition } from '#game/items/ItemPosition';
import { skills, type SkillRow } from './skills';

/** Skills that begin with their first level whatever is asked for. */
const FROM_ONE = 2504;

const within = (first: number, last = first) => (type: number): boolean => type >= first && type <= last;
const oneOf = (...types: number[]) => (type: number): boolean => types.includes(type);

/** Ids, types and levels of skills, their rows, and the family a type belongs to. A skill id is 1000 x type + level. */
export const SkillUtils = {
  /** Any phase's type to that of its chain's first phase; chains are noted as they pass through `getNextSkillId`. */
  PHASE_SKILL_ORIGIN_TYPE: new Map<number, number>(),

  buildSkillId: (type: number, level: number): number => type * 1000 + (type === FROM_ONE && level === 0 ? 1 : level),
  getSkillType: (skillId: number): number => Math.floor(skillId / 1000),
  getSkillLevel: (skillId: number): number => skillId % 1000,

  /** Type 0 is the monsters' plain hit: one row for all levels. */
  getSkillByType: (type: number, level = 1): SkillRow | undefined => skills.row(type === 0 ? 0 : SkillUtils.buildSkillId(type, level)),
  getSkillById: (skillId: number): SkillRow | undefined => skills.row(skillId),

  getSkillMaxLevel(skillId: number): number {
    const row = skills.row(skillId);
    return row?.maxlev || (row?.maxskill && SkillUtils.getSkillLevel(row.maxskill)) || 1;
  },

  /** The phase after this one; after the last the first again. Nothing for a skill that is no phase. */
  getNextSkillId(skillId: number): number | undefined {
    const row = skills.row(skillId);
    if (!row) return undefined;
    const level = SkillUtils.getSkillLevel(skillId);
    const next = (phase: SkillRow) => (phase.nextskill ? skills.row(SkillUtils.buildSkillId(phase.nextskill, level)) : undefined);
    const second = row.phase === 1 ? next(row) : undefined;
    if (second)
      for (const phase of [row, second, next(second)])
        if (phase) SkillUtils.PHASE_SKILL_ORIGIN_TYPE.set(SkillUtils.getSkillType(phase.id), SkillUtils.getSkillType(skillId));
    return row.nextskill ? SkillUtils.buildSkillId(row.nextskill, level) : SkillUtils.getFirstPhaseSkillId(skillId);
  },
  /** At the level of the phase that is asked for. */
  getFirstPhaseSkillId(skillId: number): number | undefined {
    const first = SkillUtils.PHASE_SKILL_ORIGIN_TYPE.get(SkillUtils.getSkillType(skillId));
    return first && SkillUtils.buildSkillId(first, SkillUtils.getSkillLevel(skillId));
  },

  /** Type of the first, second or third skill of a piece of the holy beasts' gear. */
  getHolyBeastSkillId: (slot: number, index: number): number => 5601 + 3 * (slot - ItemPosition.ITEMPOSITION_THERIONEQUIPB) + index - 1,

  // ---- families

  /** The character's own, and his anger. */
  isPlayerSkill: (type: number): boolean => (type >= 1 && type <= 999) || type === 2700,
  /** Asks about a skill id: the anger skills, cast through everything and paid with anger. */
  isSpecialSkill: oneOf(2700002, 2700003),
  isShunyiSkill: oneOf(110),
  isMouseDirectionSkill: oneOf(110),
  /** They move their caster. */
  isMoveSkill: oneOf(109, 110, 5775),
  isPetSkill: within(3000, 3299),
  isWingSkill: within(2100, 2199),
  isDemonSoulSkill: within(2599, 2624),
  isKerunSkill: oneOf(2900),
  isGodAnimalSkill: oneOf(2900),
  isMagicWeaponSkill: oneOf(5000),
  isBloodKRSkill: oneOf(5901),
  isFengShenEquipSkill: within(6051, 6054),
  isYuanShenSkill: within(5740, 5800),
  isYuanShenCallSkill: oneOf(5766, 5767),
  /** Lent by another figure inside a dungeon. */
  isDuplicateMakeOverSkill: within(8000, 9000),
  isShjkSkill: oneOf(8002),
  ishxJiuJianSkill: oneOf(2081),
  isZodiacSKill: oneOf(4040),
  isLegendaryLordBing: oneOf(5854),
};
