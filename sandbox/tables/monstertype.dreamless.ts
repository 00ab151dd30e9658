/*
 * Builds three beasts and their king with ids in one run from first, and exports those ids in the
 * same order, which the camps of their map rely on.
 */
import { numbers } from '#game/data/numbers';
import { monster, type MonsterRow } from './monstertype';
import { boss } from './monstertype.bosses';
import type { Rows } from './Tables';

const first = numbers.additions.monster + 901;

/** Who lives where nobody dreams, the nearest to the gate first. */
const beasts = ([['Hồ Thức Trắng', 302, 20_028], ['Bóng Mở Mắt', 312, 20_036], ['Quỷ Đếm Trần Nhà', 322, 20_026]] as const).map(([name, level, rid], i): MonsterRow => monster(first + i, name, level, rid));
/**
 * His id follows the last beast's. The fields after the spread replace the scale and leavesNothing
 * that boss sets.
 */
const lord: MonsterRow = { ...boss([first + beasts.length, 'Vua Mất Ngủ', 322, 20_214], 1, 60), scale: 0.75, leavesNothing: false };
export const sleepless = [...beasts, lord].map(({ id }) => id);

export const rows: Rows<MonsterRow> = Object.fromEntries([...beasts, lord].map((row) => [row.id, row]));
