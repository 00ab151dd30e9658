import { heroPills } from '#game/items/lines/isFengShenEquip';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { elements } from '#modules/legendpill/pills';
import { rows as body } from './itemtype.gear';
import { rows as lines } from './itemtype.lines';
import { rows as pills } from './itemtype.pills';
import { type GoodsRow, rows as mall } from './shoppingmall';
import { rows as mountainSea } from './shoppingmall.mountainsea';
import type { Rows } from './Tables';

const [shop, bosses, making, wolves, dragon] = ['1', '2', '5', '500', '501'];
const from = (rows: Rows, wayTo: (id: number) => string): Rows => Object.fromEntries(Object.keys(rows).map(Number).map((id) => [id, { id, linktype: wayTo(id) }]));
const legends: Rows = Object.fromEntries([...elements.map(({ pill }) => pill), ...heroPills, ...miniBeastPills].map((pill) => [pill, {}]));
const sold = new Set(Object.values<GoodsRow>({ ...mall, ...mountainSea }).map(({ itemtype }) => itemtype));

/** Where to get gear and pills: the first pieces from wolves, better ones from bosses and by composing; what the mall does not sell lies with bosses. */
export const rows: Rows = {
  ...from(body, (id) => (id % 1000 === 1 ? wolves : `${bosses}|${making}`)), ...from(lines, () => bosses), ...from(pills, (id) => (sold.has(id) ? shop : `${bosses}|${dragon}`)),
  ...from(legends, () => `${shop}|${dragon}`),
};
