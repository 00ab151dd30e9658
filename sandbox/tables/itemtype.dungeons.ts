import { ticket } from './duplicate';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** One more fight with a boss of Kerun, and what wakes a boss that has just fallen. */
export const huntTickets = { kerun: 960_000_402, refresh: 980_000_804 } as const;

const things: readonly [id: number, name: string, color: number, icon: number, desc: string, usable?: boolean][] = [
  [ticket, 'Vé Vào Mộng', 4, 105, 'Dùng để khiêu chiến BOSS trong mộng khi đã hết lượt miễn phí.'],
  [huntTickets.kerun, 'Vé Săn Kerun', 4, 105, 'Mỗi vé thêm một lượt khiêu chiến BOSS Kerun, mỗi ngày tối đa 6 vé.', true],
  [huntTickets.refresh, 'Lệnh Làm Mới BOSS', 5, 111, 'Đánh thức ngay một BOSS vừa ngủ. Đứng cạnh bia của nó rồi dùng.'],
];

/** Who does not use them in time has them for nothing. */
export const harvestOrders = { first: 970_011_011, duration: 3 * 86_400 } as const;

/** What the dreams and the hunt for bosses take, and what makes them bring more. */
export const rows: Rows<ItemRow> = {
  ...Object.fromEntries(things.map(([id, name, color, icon, desc, usable]) => [id, { ...plain(id, name, color, String(icon), desc), sort: usable ? 2 : 0 }])),
  ...Object.fromEntries(['Chiến Kỵ', 'Thần Binh', 'Thần Dực', 'Chiến Giáp'].map((name, i) => {
    const id = harvestOrders.first + i;
    return [id, { ...plain(id, `Lệnh Bội Thu ${name}`, 5, '111', `Trong ngày, mỗi lần thắng mộng về ${name} được thêm 50 Đan.`), sort: 2, duration: harvestOrders.duration }];
  })),
};
