import { ordinaryKinds } from '#modules/waiguan/grades';
import { rows as items } from './itemtype.grades';
import type { Rows } from './Tables';

const [HUNTS, BOSSES, BOOKS] = ['500|501|2', '501|2', '13'];
const materials = new Set(ordinaryKinds.map(({ material }) => material));
const books = new Set(ordinaryKinds.map(({ book }) => book));

/** Where to get what the looks grow with: books are sold, gear lies with bosses. */
export const rows: Rows = Object.fromEntries(Object.keys(items).map(Number).map((id) => [id, { id, linktype: books.has(id) ? BOOKS : materials.has(id) ? HUNTS : BOSSES }]));
