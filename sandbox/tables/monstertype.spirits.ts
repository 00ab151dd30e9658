/*
 * Joins the shapes of `turned` with three fixed figures and keys them by id; the fixed ones come
 * last, so they would win over a shape with the same id.
 */
import { turned } from '../spirits';
import type { MonsterRow } from './monstertype';
import type { Rows } from './Tables';

/**
 * Without a `uiscale` the spread adds nothing, so the row lacks the key instead of holding
 * undefined.
 */
const figure = (id: number, name: string, rid: number, scale: number, uiscale?: number): MonsterRow => ({ id, name, rid, sort: 1, level: 1, scale, ...(uiscale && { uiscale }), life: 1, atk: 1, def: 1, exp: 0 });

/** What players turn into, and who then fights beside them. */
export const rows: Rows<MonsterRow> = Object.fromEntries([
  ...turned.map(({ name, rid, shape }) => figure(shape, name, rid, 1.25, 1)),
  figure(80_000, 'Hỏa Linh Ngưu', 20_208, 0.4), figure(80_001, 'Đạo Đồng Quy', 20_204, 0.4), figure(60_005, 'Săn Phong Lang', 20_207, 0.4),
].map((row) => [row.id, row]));
