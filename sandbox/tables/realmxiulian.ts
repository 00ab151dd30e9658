import type { Rows } from './Tables';

/** Trainings: their name, the realm level that opens them, and what they are there for. */
export const trainings = [
  ['Ngưng Thần', 1, 'atk'], ['Dưỡng Khí', 1, 'life'], ['Luyện Thể', 2, 'def'], ['Minh Tâm', 4, 'atk'], ['Kiên Chí', 7, 'def'], ['Thông Huyền', 10, 'life'],
] as const;

export const rows: Rows = Object.fromEntries(trainings.map(([name, openrealm], i) => [i + 1, { id: i + 1, name, openrealm }]));
