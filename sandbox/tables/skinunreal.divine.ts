import { inPanels, lookStone, type SkinRow, topStar } from './skinunreal';
import type { Rows } from './Tables';

/** Divine weapons (5xx) and mounts (6xx) that are collected. */
const names: Readonly<Record<number, readonly (readonly [name: string, type: number])[]>> = {
  5: [['Sao Chưa Tắt', 6], ['Sét Ngủ Trưa', 7], ['Bút Xóa Mộng', 8]],
  6: [['Hổ Không Bóng', 6], ['Rùa Chở Sáng', 7], ['Rồng Đã Tỉnh', 8]],
};

export const rows: Rows<SkinRow> = Object.fromEntries(Object.entries(names).flatMap(([part, looks]) => looks.map(([name, type], i) => {
  const id = 100 * Number(part) + 30 + i;
  return [id, { id, name, type, rid3d: id, fetterid: Number(part), color: 1, rank: i, inivisible: 1, maxstar: topStar, unrealstar: 0, suiticon: lookStone(id), scaleui: 1, ...inPanels[part === '5' ? 2 : 1] }];
})));
