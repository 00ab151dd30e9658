import { sleepers } from '../maps';
import { monster, type MonsterRow } from './monstertype';
import { boss, lordly } from './monstertype.bosses';
import type { Rows } from './Tables';

/** What strays around the second sleeper, by the water that does not close its eyes and on the ledge above the abyss, around the third on its slope, the fourth on its pass and the fifth on the island that it carries about; then who lives on what they have dreamt. */
const beasts: readonly [name: string, level: number, rid: number, scale: number, sight?: number][] = [
  ['Bóng Dưới Nước', 62, 20_036, 1], ['Trâu Lội Sương', 68, 20_042, 1], ['Rùa Cõng Trăng', 74, 20_023, 0.95],
  ['Sói Vọng Tiếng', 81, 20_025, 0.95, 7], ['Hồ Rơi Mãi', 87, 20_028, 1], ['Quỷ Ôm Đá', 93, 20_026, 1.1, 7],
  ['Than Ngủ Gật', 102, 20_030, 0.9], ['Hồ Sưởi Tay', 108, 20_029, 1.2], ['Lân Ợ Khói', 114, 20_038, 1.1, 7],
  ['Thỏ Trùm Chăn', 122, 20_302, 1.2], ['Hổ Run Cầm Cập', 128, 20_045, 0.85], ['Bà Rét', 134, 20_052, 1, 7],
  ['Rắn Quên Đường', 142, 80_300, 1], ['Gấu Mộng Du', 148, 20_303, 1.3], ['Gà Gáy Nhầm', 154, 20_301, 1.4, 7],
  ['Rùa Ngóng Sáng', 164, 20_023, 1], ['Hồ Nhặt Mộng', 176, 20_029, 1.2], ['Bóng Đếm Sóng', 188, 20_036, 1.1, 7],
  ['Trâu Kéo Chăn', 202, 20_042, 1], ['Sói Canh Nương', 216, 20_025, 1], ['Bà Phơi Gối', 230, 20_052, 1, 7],
  ['Hổ Ngậm Sấm', 246, 20_045, 0.95], ['Quỷ Gõ Mõ', 262, 20_030, 1], ['Lân Ngáy Chớp', 280, 20_038, 1.15, 7],
];

export const dreams = beasts.map((_, i) => sleepers.monster + 1 + i);

const ofLords = sleepers.monster + 101;
/** To so many of them the story leads, and every other one of these is a lord. */
const OF_STORY = 4;
/** The strongest of a field, alone at its far end. None has a higher level than those before him: who looks for something to hunt finds a whole camp. */
export const lords: readonly MonsterRow[] = ([['Quỷ Ôm Núi', 93, 20_213, 0.5], ['Chim Ngáy Khói', 114, 20_203, 0.75], ['Hổ Đạp Chăn', 134, 20_202, 0.75], ['Rùa Cõng Đảo', 154, 20_204, 0.9], ['Rồng Đợi Nước Lên', 188, 20_216, 0.75], ['Bằng Phơi Cánh', 230, 20_209, 0.75], ['Núi Ngáy Sấm', 280, 20_213, 0.5]] as const).map(([name, level, rid, scale], i) => {
  const row = { ...boss([ofLords + i, name, level, rid], 1, 60), scale, leavesNothing: false };
  return i % 2 === 0 && i < OF_STORY ? lordly(row) : row;
});

export const rows: Rows<MonsterRow> = Object.fromEntries([...lords.map((row) => [row.id, row] as const), ...beasts.map(([name, level, rid, scale, sight], i) => [dreams[i], { ...monster(dreams[i], name, level, rid), scale, sight }] as const)]);
