/*
 * Collects three groups of treasure skills into one table: a single opening skill, the levelled
 * main skills, and two one-level skills for each treasure after the first. Types 5002 and up
 * follow the order of mainSkills.
 */
import { furtherSkill, mainSkills, SKILL_LEVELS, treasureFacts, treasureItems } from '../treasures';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

const made = (type: number, level: number, name: string, desc: string, more: object = {}) => ({ id: 1000 * type + level, type, rid: type, level, name, desc, generality: 1, ...more });

/** Skills of magic treasures: the main one's are learned, the others' come by themselves. */
export const rows: Rows<SkillRow> = Object.fromEntries([
  made(5001, 1, 'Linh Quang', 'Pháp bảo bắn ra ánh sáng đánh kẻ địch.', { needitemtype: treasureItems.damage, needitemcount: 1 }),
  ...mainSkills.flatMap(([name, desc, , passive], i) => Array.from({ length: SKILL_LEVELS }, (_, n) => {
    // The third skill grows by 5 a level and the others by 3, so level 2 is worth 10 or 6.
    const worth = (i === 2 ? 5 : 3) * (n + 1);
    // That third skill asks for 3 * 2 = 6 lessons at level 2.
    return made(5002 + i, n + 1, name, desc.replace('%1', String(worth)), { maxlev: SKILL_LEVELS, needitemtype: treasureItems.lesson, needitemcount: (i + 1) * (n + 1), passive: passive?.(worth) });
  })),
  ...treasureFacts.flatMap(([name], i) => (i ? [made(furtherSkill(i + 1, 1), 1, `${name}: Linh`, 'Sát thương mọi Pháp Bảo tăng 2%.', { generality: 0 }), made(furtherSkill(i + 1, 2), 1, `${name}: Thần`, 'Sát thương mọi Pháp Bảo tăng 5%.', { skillborder: 1, generality: 0 })] : [])),
].map((row) => [row.id, row]));
