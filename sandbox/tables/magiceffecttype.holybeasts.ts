/*
 * Gives each holy beast three skills of six levels: two that differ between beasts only in name,
 * and one of its own. The skill types come from the gear line, and their order there decides which
 * beast and which skill a type stands for. Text, passive and requirements are all worked out from
 * the level.
 */
import type { skills } from '#game/fight/skills';
import { equipLines } from '#game/items/equipLines';
import type { Passive } from '../server/passives';
import type { RowFor, Rows } from './Tables';

type Skill = RowFor<typeof skills> & { passive: Passive };
type Made = readonly [name: string, desc: (level: number) => string, passive: (level: number) => Passive];

const LEVELS = 6;
/** The first two are alike for all beasts. */
const names = ['Long', 'Hổ', 'Tước', 'Vũ', 'Lân', 'Phượng'];
const common = (name: string): Made[] => [
  [`${name} Uy`, (level) => `Sát thương gây ra tăng ${level}%.`, (level) => ({ strikes: level })],
  [`${name} Giáp`, (level) => `Sát thương phải chịu giảm ${level}%.`, (level) => ({ guards: level })],
];
/**
 * In the same order as names, for both are read with the beast's index; a further beast needs an
 * entry in each.
 */
const own: readonly Made[] = [
  ['Long Ngâm', (level) => `Tỷ lệ bạo kích tăng ${level}%.`, (level) => ({ criticals: level })],
  ['Hổ Khiếu', (level) => `Có ${level}% khả năng bỏ qua Thủ của mục tiêu.`, (level) => ({ pierces: level })],
  ['Tước Diễm', (level) => `Mỗi 10 giây hồi ${level}% HP.`, (level) => ({ heals: level, everyS: 10 })],
  ['Quy Tức', (level) => `Trả lại ${2 * level}% sát thương phải chịu.`, (level) => ({ returns: 2 * level })],
  ['Lân Bộ', (level) => `Có ${level}% khả năng đòn địch chỉ sượt qua.`, (level) => ({ dodges: level })],
  ['Phượng Niết', (level) => `Mỗi trận một lần, gục ngã sẽ đứng dậy với ${5 * level}% HP.`, (level) => ({ rises: 5 * level })],
];
/** What each level asks for: the level of the shape, the rank of the piece, the level of the totem. */
const asks: readonly ((level: number) => Partial<Skill>)[] = [
  (level) => ({ needlevel: 2 * level - 1, needitemtype: level - 1 }),
  (level) => ({ needlevel: 2 * level + 3, needitemtype: level }),
  (level) => ({ needlevel: 2 * level + 6, needitemtype: level + 1, needitemcount: 3 * level }),
];

/** Three skills of each holy beast, which work by themselves. */
export const rows: Rows<Skill> = Object.fromEntries(equipLines.isHolyBeastEquip.skills.each.flatMap(({ type }, i) => {
  // Types stand three in a row for each beast. Index 7 gives beast 2 and skill 1, which is 'Tước
  // Giáp'.
  const [beast, n] = [Math.floor(i / 3), i % 3];
  const [name, desc, passive] = [...common(names[beast]), own[beast]][n];
  return Array.from({ length: LEVELS }, (_, at): [number, Skill] => {
    const level = at + 1;
    const id = 1000 * type + level;
    // Here needitemtype holds a rank, not an item. The third skill at level 6 asks for needlevel
    // 18, rank 7 and needitemcount 18.
    return [id, { id, type, level, rid: type, maxlev: LEVELS, generality: 1, name, desc: desc(level), passive: passive(level), ...asks[n](level) } as Skill];
  });
}));
