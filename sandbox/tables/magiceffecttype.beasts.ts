/*
 * Gathers the skills of the god beasts: ready-made ones for the first, and skillTop levels of one
 * skill for each later beast, whose text takes its number from skillWorth.
 */
import { firstBeastSkills, godBeasts, ownSkill, skillTop, skillWorth } from '../beasts';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

/**
 * The id is type times 1000 plus level, so both are read back from it.
 */
const made = (id: number, name: string, desc: string, more: Partial<SkillRow> = {}) => ({ id, type: Math.floor(id / 1000), rid: Math.floor(id / 1000), level: id % 1000, name, desc, generality: 1, ...more });

/** Skills of the god beasts. */
export const rows = Object.fromEntries([
  ...firstBeastSkills.map(({ id, name, desc, passive }) => made(id, name, desc, { passive })),
  ...godBeasts.flatMap(([, , name, desc], i) => (i ? Array.from({ length: skillTop }, (_, n) => made(ownSkill(i + 1, n + 1), name, desc.replace('%1', String(skillWorth(i + 1, n + 1))), { maxlev: skillTop })) : [])),
].map((row) => [row.id, row])) as unknown as Rows<SkillRow>;
