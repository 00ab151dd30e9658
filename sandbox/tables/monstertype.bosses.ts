import type { MonsterRow } from './monstertype';
import type { Rows } from './Tables';

/** Bosses of the dreams: the figure each wears, and the map or dungeon that is his. */
type Boss = readonly [id: number, name: string, level: number, rid: number, flag?: number];

const field: readonly Boss[] = [
  [20_011, 'Sói Đếm Cừu', 20, 20_207, 2], [20_012, 'Trâu Mộng Du', 25, 20_208], [20_013, 'Rùa Ngủ Nướng', 30, 20_204], [20_014, 'Hổ Nói Mớ', 42, 20_202, 2],
  [20_015, 'Hồ Nữ Kén Mộng', 48, 20_206], [20_016, 'Quỷ Bóng Đè', 55, 20_011, 2], [20_017, 'Hồn Quên Tên', 66, 20_214], [20_018, 'Lân Gác Đêm', 73, 20_205, 2],
  [20_019, 'Rồng Khóc Đêm', 80, 20_201, 2],
];
const kerun: readonly Boss[] = [
  [20_021, 'Hồ Lạc Đuôi', 200, 20_206], [20_022, 'Lang Vương Sún', 215, 20_207, 2], [20_023, 'Quy Vảy Bạc', 230, 20_204], [20_024, 'Ngưu Đội Trăng', 245, 20_208],
  [20_025, 'Hổ Nuốt Lửa', 260, 20_202, 2], [20_026, 'Lân Sừng Lửa', 280, 20_205, 2],
];
const lines: readonly Boss[] = [
  [20_031, 'Quỷ Đếm Tiền', 30, 20_006], [20_032, 'Hồ Ham Danh', 30, 20_007], [20_033, 'Bóng Sau Lưng', 30, 20_008], [20_034, 'Lân Nhớ Nhà', 30, 20_009],
];
const chapters: readonly Boss[] = [
  [20_041, 'Hồ Trộm Cháo', 20, 20_001], [20_042, 'Sói Ngáp', 26, 20_002], [20_043, 'Tiểu Sơn Quỷ', 44, 20_006],
];

/** Figures that reach higher than others are smaller in windows. */
const tall: Readonly<Record<number, number | undefined>> = {
  20_006: 0.75, 20_007: 0.75, 20_008: 0.75, 20_010: 0.66, 20_011: 0.68, 20_012: 0.75,
  20_201: 0.36, 20_203: 0.35, 20_205: 0.4, 20_209: 0.35, 20_211: 0.34, 20_213: 0.29, 20_214: 0.35, 20_215: 0.36, 20_216: 0.34, 20_217: 0.4,
};
/** From here on figures are bosses, large by themselves. */
const great = 20_200;

export const STAGES = 9;
/** Each stage of a line has its boss in a strength of its own. */
export const lineBoss = (line: number, stage: number): number => 100 * lines[line - 1][0] + stage;

export const rows: Rows<MonsterRow> = Object.fromEntries([
  ...field.map((one) => boss(one, 3, 60)),
  ...kerun.map((one) => boss(one, 101, 60)),
  ...lines.flatMap(([, name, level, rid], line) => Array.from({ length: STAGES }, (_, i) => ({
    ...boss([lineBoss(line + 1, i + 1), name, level + 8 * i, rid], 3, 40), fightpower: 0,
  }))),
  ...chapters.map((one) => ({ ...boss(one, 1, 4), showtube: 0, scale: 0.9 })),
].map((row) => [row.id, row]));

/** `seconds`: how long somebody of its level without good gear fights it. */
export function boss([id, name, level, rid, flag = 0]: Boss, sort: number, seconds: number): MonsterRow {
  return {
    id, name, rid, sort, level, flag, scale: rid > great ? 0.75 : sort === 3 || sort === 101 ? 1.5 : 1, showtube: 1, tubenum: 5, uiscale: tall[rid] ?? (rid < great ? 1 : 0.43), leavesNothing: true, sight: 8, reach: rid < great ? undefined : 6, fightpower: 180 * level,
    life: seconds * (20 + 12 * level), atk: 10 + 10 * level, def: 4 * level, exp: 200 * level,
  };
}

const blowLife = 500;

/** Whom many fight together, however strong each is. */
export const bossForMany = (one: Boss, blows: number): MonsterRow => ({ ...boss(one, 3, 0), life: blows * blowLife, maxlife: blows * blowLife, blows });
