import { DREAMLESS_HUNT } from '#game/module/sources';
import { ordinaryKinds } from '#game/looks/grades';
import { rows as items } from './itemtype.grades';
import { lookStone } from './skinunreal';
import { rows as divineLooks } from './skinunreal.divine';
import { divineStone } from './skinunreallevel';
import type { Rows } from './Tables';

const [HUNTS, BOSSES, BOOKS] = ['500|501|2', '501|2', '13'];
const materials = new Set(ordinaryKinds.map(({ material }) => material));
const books = new Set(ordinaryKinds.map(({ book }) => book));
const divine = new Set([divineStone, ...Object.keys(divineLooks).map((look) => lookStone(Number(look)))]);

/** Where to get what the looks grow with: books are sold, gear lies with bosses, what is divine where nobody dreams. */
export const rows: Rows = Object.fromEntries(Object.keys(items).map(Number).map((id) => [id, { id, linktype: books.has(id) ? BOOKS : materials.has(id) ? HUNTS : divine.has(id) ? String(DREAMLESS_HUNT) : BOSSES }]));
