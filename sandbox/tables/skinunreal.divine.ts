import { inPanels, lookStone, type SkinRow, topStar } from './skinunreal';
import type { Rows } from './Tables';

/** Divine weapons (5xx) and mounts (6xx) that are collected, with the models that they have. */
const names: Readonly<Record<number, readonly (readonly [model: number, name: string, type: number])[]>> = {
  5: [[202, 'Sao Chưa Tắt', 6], [206, 'Sét Ngủ Trưa', 7], [207, 'Bút Xóa Mộng', 8]],
  6: [[105, 'Hổ Không Bóng', 6], [107, 'Rùa Chở Sáng', 7], [106, 'Rồng Đã Tỉnh', 8]],
};

export const rows: Rows<SkinRow> = Object.fromEntries(Object.entries(names).flatMap(([part, looks]) => looks.map(([rid3d, name, type], i) => {
  const id = 100 * Number(part) + 30 + i;
  return [id, { id, name, type, rid3d, fetterid: Number(part), color: 1, rank: i, inivisible: 1, maxstar: topStar, unrealstar: 0, suiticon: lookStone(id), scaleui: 1, ...inPanels[part === '5' ? 2 : 1] }];
})));
