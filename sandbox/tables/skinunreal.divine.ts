/*
 * Builds full look rows for three weapons and three mounts, from which skinunrealstar.divine.ts
 * makes their stars.
 */
import { inPanels, lookStone, type SkinRow, topStar } from './skinunreal';
import type { Rows } from './Tables';

const [WEAPON, MOUNT] = [5, 6];
/** The collected ones stand behind those that everybody has. */
const FIRST = 30;

/** Divine weapons and mounts that are collected. */
const looks: readonly (readonly [part: number, ...names: string[]])[] = [
  [WEAPON, 'Sao Chưa Tắt', 'Sét Ngủ Trưa', 'Bút Xóa Mộng'],
  [MOUNT, 'Hổ Không Bóng', 'Rùa Chở Sáng', 'Rồng Đã Tỉnh'],
];

/**
 * The panel settings are spread last so that their scaleui replaces the 1 before them.
 */
const look = (part: number, name: string, rank: number): SkinRow => {
  // The second weapon has rank 1 and gets 531, clear of the grade looks 510 to 512.
  const id = 100 * part + FIRST + rank;
  return {
    id,
    name,
    type: 6 + rank,
    rid3d: id,
    fetterid: part,
    color: 1,
    rank,
    inivisible: 1,
    maxstar: topStar,
    unrealstar: 0,
    suiticon: lookStone(id),
    scaleui: 1,
    ...inPanels[part === WEAPON ? 2 : 1],
  };
};

export const rows: Rows<SkinRow> = Object.fromEntries(
  looks.flatMap(([part, ...names]) => names.map((name, rank) => look(part, name, rank))).map((row) => [row.id, row]),
);
