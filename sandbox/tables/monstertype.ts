import type { monstertype } from '#game/actors/actorTables';
import { BOSS_BOX } from '#game/boss/bossBox';
import { neededPower } from '../neededPower';
import type { RowFor, Rows } from './Tables';

export type MonsterRow = RowFor<typeof monstertype> & {
  /** What the server fights with. */
  life: number;
  atk: number;
  def: number;
  exp: number;
  /** How long some of its blows stun. */
  stunMs?: number;
  /** Now and then it lifts itself for a great blow, out of whose way one can step. */
  lifts?: boolean;
  /** It attacks whoever comes within so many nodes. */
  sight?: number;
  /** From so many nodes its blows land, if it is large. */
  reach?: number;
  /** Many fight it together: whoever can stay for a while is strong enough. */
  isShared?: boolean;
  /** It takes at least so many blows: a boss for many. */
  blows?: number;
  /** It takes so many of whoever has not long outgrown it. */
  lasts?: number;
  /** So many levels below it one may come to it. With each further one it strikes a fifth harder, and stands two blows more. */
  early?: number;
  /** What it brings is told elsewhere: by its dungeon, or its row as a boss. */
  leavesNothing?: boolean;
};

/** Who stands in the fields, or is met in passing, floor after floor: what he strikes with, and how far below him one may come. */
export const inPassing = (level: number): Pick<MonsterRow, 'atk' | 'early'> => ({ atk: Math.round(60 + 7.5 * level - 2.5 * beyond(level)), early: 6 });

/** Levels above which what lies in the fields makes nobody much stronger: who hunts there with nothing else shall not drink all the time. */
const beyond = (level: number): number => Math.max(0, level - 150);

/** What a kill brings of what it could: they follow each other fast, once the first levels are over. */
export const shareOfKill = (level: number): number => Math.max(0.6, 1 - level / 30);

/** How large figures stand in windows: who reaches higher than others is smaller, companions are larger. */
const sizes: Readonly<Record<number, number | undefined>> = {
  20_006: 0.75, 20_007: 0.75, 20_008: 0.75, 20_010: 0.66, 20_011: 0.68, 20_012: 0.75,
  20_201: 0.36, 20_203: 0.35, 20_205: 0.4, 20_209: 0.35, 20_211: 0.34, 20_213: 0.29, 20_214: 0.35, 20_215: 0.36, 20_216: 0.34, 20_217: 0.4,
  20_301: 1.5, 20_302: 1.5, 20_303: 1.5, 80_300: 1.8, 80_301: 1.8, 80_303: 1.8, 80_305: 1.8,
};
/** From here on figures are bosses, large by themselves. */
export const great = 20_200;
export const sizeInWindows = (rid: number): number => sizes[rid] ?? (rid < great ? 1 : 0.43);

const beasts: readonly [name: string, level: number, scale: number, sight?: number][] = [
  ['Linh Hồ', 1, 0.65], ['Sói Xám', 5, 0.75], ['Thủy Ngưu Hoang', 10, 0.9], ['Cự Quy', 15, 0.8], ['Mãnh Hổ', 22, 0.85],
  ['Sơn Quỷ', 30, 1, 7], ['Hồ Yêu', 38, 1], ['U Hồn', 46, 1, 7], ['Xích Kỳ Lân', 55, 1.1],
];

const list: MonsterRow[] = beasts.map(([name, level, scale, sight], i) => ({ ...monster(20_001 + i, name, level), scale, sight }));
list.push(judged({ ...monster(20_010, 'Hắc Thủy Giao Long', 60), sort: 3, scale: 1.6, life: 500_000, showtube: 1, tubenum: 10, stunMs: 2000, sight: 8 }));
list.push({ ...monster(5000, 'Hộ Vệ Sinh Tiếu', 1, 20_009), scale: 0.7 });
// Stands in the window of revelation gear alone.
list.push({ ...monster(15_600, 'Thần Khởi', 1), uiscale: 0.36 });
// What lies on the ground is a monster of its own sort.
for (const [id, name, sort, rid] of [[999, 'Vật phẩm', 21, 21_021], [24, 'Thỏi Bạc', 24, 21_024], [30, 'EXP', 30, 21_030], [BOSS_BOX, 'Rương BOSS', 21, 21_022], [9999, 'Bia mộ', 9999, 21_999]] as const) {
  list.push({ ...monster(id, name, 1), rid, sort, life: 1, scale: id === BOSS_BOX ? 0.7 : 1 });
}

export const rows: Rows<MonsterRow> = Object.fromEntries(list.map((row) => [row.id, row]));

/** Tells how strong one has to be for it. */
export function judged(row: MonsterRow): MonsterRow {
  return { ...row, fightpower: neededPower(row) };
}

export function monster(id: number, name: string, level: number, rid = id): MonsterRow {
  const row = { id, name, rid, sort: 1, level, scale: 1, uiscale: sizeInWindows(rid), lasts: 2, life: 100 + 290 * level - 100 * beyond(level), ...inPassing(level), def: 4 * level, exp: Math.round((20 + 12 * level + level ** 2.2) * shareOfKill(level)) };
  return judged(row);
}
