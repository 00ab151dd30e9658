import { mountPellets } from '#modules/ride/mounts';
import { type ItemRow, plain, usedAtOnce } from './itemtype';
import type { Rows } from './Tables';

/** What owns a mount, and raises its steps and stars. */
export const mountItems = { own: 95_001_000, step: 95_001_001, star: 95_001_002 };
export const steps = 30;

const things: readonly [id: number, name: string, color: number, icon: number, desc: string][] = [
  [mountItems.own, 'Thuần Thú Phù', 4, 105, 'Dùng để thu phục thú cưỡi.'],
  [mountItems.step, 'Linh Thảo', 3, 110, 'Thú cưỡi ăn vào sẽ tăng bậc.'],
  [mountItems.star, 'Thú Hồn Thạch', 5, 203, 'Dùng để tăng sao thú cưỡi.'],
  ...['Cường Tráng Đan', 'Yêu Nguyên Đan', 'Thần Lực Đan'].map((name, i): [number, string, number, number, string] => [mountPellets[i], name, 4 + i, 112, 'Thú cưỡi dùng để tăng thuộc tính vĩnh viễn.']),
];

/** What mounts are owned and raised with, and what they eat. */
export const rows: Rows<ItemRow> = Object.fromEntries(things.map(([id, name, color, icon, desc]) => [id, { ...plain(id, name, color, String(icon), desc), ...(mountPellets.includes(id) && { sort: 2, sort1: 6, ...usedAtOnce }) }]));
