import type { virtualItems } from '#game/items/itemTables';
import { rows as looks } from './skinunreal';
import type { RowFor, Rows } from './Tables';

/** What a tip's figure is, by the kind of look. */
const figures: Readonly<Record<number, number>> = { 1: 2, 2: 3, 3: 4, 4: 5 };

/** What the stone of a look shows. Its own number would make the stone a currency. */
export const lookShown = (look: number): number => 10_000 + look;

/** Looks that items show in their tips, by the items' `rid3d`. */
export const rows: Rows<RowFor<typeof virtualItems>> = {
  9002: { id: 9002, name: 'Bạch Hạc', ridtype: 2, rid: '100' },
  ...Object.fromEntries(Object.values(looks).map(({ id, name = '', fetterid = 1 }) => [lookShown(id), { id: lookShown(id), name, ridtype: figures[fetterid], rid: String(id) }])),
  9012: { id: 9012, name: 'Huyết Linh Thú', ridtype: 14, rid: '1' },
};
