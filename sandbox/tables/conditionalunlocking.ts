import type { Rows } from './Tables';

/** Requirements that layers, rewards, bosses and skills name by their number. */
export interface ConditionRow {
  id: number;
  type: number;
  param1: number;
  param2: number;
  param3: number;
  desc: string;
  /** 1: the progress has a line of its own. */
  isfightcon: number;
  /** Function and parameter of the screen where one can work on it, "|" between them. */
  function: string;
}

const levels = [10, 30, 50, 80, 100, 150, 200, 250, 300].map((level, i) => condition(101 + i, 1, `Cấp nhân vật đạt ${level}`, level));
const realms = [1, 2, 3, 4, 5, 6, 7, 8].map((realm, i) => condition(201 + i, 6, `Cảnh giới đạt bậc ${realm}`, realm));
const powers = [1e4, 1e5, 1e6, 1e7, 1e8].map((power, i) => ({ ...condition(301 + i, 9, `Lực chiến đạt ${power.toLocaleString('vi-VN')}`, power), isfightcon: 1 }));
const rebirths = [1, 2, 3, 5, 8].map((level, i) => condition(401 + i, 5, `Chuyển sinh ${level} lần`, level));

export const rows: Rows<ConditionRow> = Object.fromEntries([...levels, ...realms, ...powers, ...rebirths].map((row) => [row.id, row]));

function condition(id: number, type: number, desc: string, param1: number): ConditionRow {
  return { id, type, param1, param2: 0, param3: 0, desc, isfightcon: 0, function: '' };
}
