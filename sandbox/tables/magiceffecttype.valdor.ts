/*
 * Builds three skills of Valdor gear with as many levels as there are ranks. For each level one
 * function tells what gear is needed and another what is gained; the gains go both into the row
 * and, through `gainWords`, into its description, so the two can't drift apart.
 */
import type { skills } from '#game/fight/skills';
import { equipLines } from '#game/items/equipLines';
import { gainWords } from '../gainWords';
import { RANKS } from '../gearLines';
import type { RowFor, Rows } from './Tables';

type Skill = RowFor<typeof skills>;

const { first, last, sets, skills: { each } } = equipLines.isValdorEquip;
/**
 * Packs a range of places into one number, the last three digits being its end: 3 to 8 becomes
 * 3008. The end must stay below 1000.
 */
const places = (from: number, to: number): number => 1000 * from + to;
/** Main pieces, stamps, and the levels of all places. */
const all: readonly [name: string, desc: string, needs: (level: number) => Partial<Skill>, gains: (level: number) => Parameters<typeof gainWords>[0]][] = [
  ['Thân Viễn Cổ', 'Máu của đội quân xưa chảy lại.', (level) => ({ needitemtype: places(sets[0].first, sets[0].last), needitemcount: 1000 + level }), (level) => ({ life: 8000 * level })],
  ['Ấn Viễn Cổ', 'Sáu con dấu đóng cùng một lệnh.', (level) => ({ needitemtype: places(sets[2].first, sets[2].last), needitemcount: 1000 + level }), (level) => ({ atk: 800 * level })],
  ['Khiên Viễn Cổ', 'Không ai nhớ ai cầm khiên này.', (level) => ({ needitemtype: places(first, last), needlevel: level }), (level) => ({ def: 800 * level })],
];

/** The skills that Valdor gear opens. */
export const rows: Rows<Skill> = Object.fromEntries(all.flatMap(([name, desc, needs, gains], i) => Array.from({ length: RANKS }, (_, n) => {
  // Paired by position, so the order of `all` decides which type a skill gets.
  const { type } = each[i];
  const id = 1000 * type + n + 1;
  return [id, { id, type, level: n + 1, rid: type, name, desc: `${desc} ${gainWords(gains(n + 1))}.`, maxlev: RANKS, generality: 1, ...needs(n + 1), ...gains(n + 1) } as Skill];
})));
