import { sleepers } from '../maps';
import { monster, type MonsterRow } from './monstertype';
import { boss, lordly } from './monstertype.bosses';
import type { Rows } from './Tables';

/** What strays around the second sleeper, by the water that does not close its eyes and on the ledge above the abyss, around the third on its slope, the fourth on its pass and the fifth on the island that it carries about. */
const beasts: readonly [name: string, level: number, rid: number, scale: number, sight?: number][] = [
  ['Bóng Dưới Nước', 62, 20_036, 1], ['Trâu Lội Sương', 68, 20_042, 1], ['Rùa Cõng Trăng', 74, 20_023, 0.95],
  ['Sói Vọng Tiếng', 81, 20_025, 0.95, 7], ['Hồ Rơi Mãi', 87, 20_028, 1], ['Quỷ Ôm Đá', 93, 20_026, 1.1, 7],
  ['Than Ngủ Gật', 102, 20_030, 0.9], ['Hồ Sưởi Tay', 108, 20_029, 1.2], ['Lân Ợ Khói', 114, 20_038, 1.1, 7],
  ['Thỏ Trùm Chăn', 122, 20_302, 1.2], ['Hổ Run Cầm Cập', 128, 20_045, 0.85], ['Bà Rét', 134, 20_052, 1, 7],
  ['Rắn Quên Đường', 142, 80_300, 1], ['Gấu Mộng Du', 148, 20_303, 1.3], ['Gà Gáy Nhầm', 154, 20_301, 1.4, 7],
];

export const dreams = beasts.map((_, i) => sleepers.monster + 1 + i);

const ofLords = sleepers.monster + 101;
/** The strongest of a field, alone at its far end. None has a higher level than those before him: who looks for something to hunt finds a whole camp. Every other one is a lord of the story. */
export const lords: readonly MonsterRow[] = ([['Quỷ Ôm Núi', 93, 20_213, 0.5], ['Chim Ngáy Khói', 114, 20_203, 0.75], ['Hổ Đạp Chăn', 134, 20_202, 0.75], ['Rùa Cõng Đảo', 154, 20_204, 0.9]] as const).map(([name, level, rid, scale], i) => (
  { ...boss([ofLords + i, name, level, rid], 1, 60), scale, leavesNothing: false, ...(i % 2 === 0 && lordly(level)) }
));

export const rows: Rows<MonsterRow> = Object.fromEntries([...lords.map((row) => [row.id, row] as const), ...beasts.map(([name, level, rid, scale, sight], i) => [dreams[i], { ...monster(dreams[i], name, level, rid), scale, sight }] as const)]);
