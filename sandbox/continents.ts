import { numbers } from '#game/data/numbers';
import type { figureOf } from './bossFamilies';

type Figure = Parameters<typeof figureOf>[0];
type Named = readonly [name: string, figure: Figure];

const { monster: first, other } = numbers.continents;

interface Land {
  place: string;
  map: number;
  level: number;
  /** Conditions that open it: a level, and a fight power. */
  gates: readonly [level: number, power: number];
  bosses: readonly { id: number; name: string; figure: Figure; level: number }[];
}

/** Lands of one kind, each `step` levels above the one before. `base`: where their bosses and conditions begin. */
function landsOf(base: number, firstMap: number, firstLevel: number, step: number, lands: readonly (readonly [place: string, ...bosses: Named[]])[]): readonly Land[] {
  return lands.map(([place, ...bosses], i) => {
    const level = firstLevel + step * i;
    const gate = other + base + 2 * i;
    return { place, map: firstMap + i, level, gates: [gate, gate + 1], bosses: bosses.map(([name, figure], n) => ({ id: first + 10 * base + 10 * i + n + 1, name, figure, level: level + 10 * n })) };
  });
}

/** The continents of the gods. Whoever has felled the first boss of one has found the way to the next. */
export const godContinents = landsOf(0, 47_501, 180, 40, [
  ['Đại Lục Thái Nhất', ['Sói Một Mình', 'wolf'], ['Côn Ngủ Nghiêng', 'whale']],
  ['Đại Lục Lưỡng Nghi', ['Rắn Hai Ý', 'serpent'], ['Hổ Hai Giấc', 'tiger']],
  ['Đại Lục Tam Tài', ['Vượn Ba Hoa', 'ape'], ['Bằng Ba Canh', 'roc']],
  ['Đại Lục Tứ Phân', ['Trâu Bốn Mùa', 'ox'], ['Hồ Bốn Đuôi', 'fox']],
  ['Đại Lục Ngũ Hành', ['Rùa Năm Canh', 'turtle'], ['Lân Năm Màu', 'qilin']],
  ['Đại Lục Lục Hợp', ['Quỷ Sáu Tay', 'ghost'], ['Cạp Sáu Càng', 'scorpion']],
  ['Đại Lục Thất Tinh', ['Vệ Bảy Vía', 'guardian'], ['Phượng Bảy Sao', 'phoenix']],
  ['Đại Lục Bát Quái', ['Khổng Tám Gió', 'giant'], ['Biển Tám Lời', 'sea']],
  ['Đại Lục Cửu Cung', ['Ma Chín Cửa', 'ghost'], ['Rồng Chín Giấc', 'dragon']],
]);

/** The layers of the tower beside them. */
export const towerLayers = landsOf(20, 49_001, 180, 60, [
  ['Tầng Mây Thấp', ['Sói Canh Mây', 'wolf'], ['Trâu Chở Mây', 'ox']],
  ['Tầng Gió Ngủ', ['Bằng Say Gió', 'roc'], ['Hổ Nghe Gió', 'tiger']],
  ['Tầng Sao Rơi', ['Cạp Giữ Sao', 'scorpion'], ['Lân Nhặt Sao', 'qilin']],
  ['Tầng Không Tên', ['Quỷ Vô Danh', 'ghost'], ['Rồng Quên Tên', 'dragon']],
]);
