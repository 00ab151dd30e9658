import { heroPills } from '#game/items/lines/isFengShenEquip';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { elements } from '#modules/legendpill/pills';
import { rows as body } from './itemtype.gear';
import { rows as lines } from './itemtype.lines';
import { rows as pills } from './itemtype.pills';
import type { Rows } from './Tables';

const from = (rows: Rows, linktype: string): Rows => Object.fromEntries(Object.keys(rows).map((id) => [id, { id: Number(id), linktype }]));
const legends: Rows = Object.fromEntries([...elements.map(({ pill }) => pill), ...heroPills, ...miniBeastPills].map((pill) => [pill, {}]));

/** Where to get gear and pills: from wolves and dragon, at the mall, by composing. */
export const rows: Rows = { ...from(body, '500|501|5'), ...from(lines, '2|1'), ...from(pills, '1'), ...from(legends, '1|501') };
