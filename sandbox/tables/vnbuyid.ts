import type { Rows } from './Tables';

/** What the shops of the phone makers call our products. */
export const rows: Rows<{ id: number; vnid: string }> = Object.fromEntries([300, 301, 302, 303, 304, 305, 306, 902, 903, ...Array.from({ length: 50 }, (_, i) => 700 + i)].map((id) => [id, { id, vnid: `game.product.${id}` }]));
