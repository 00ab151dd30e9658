import type { virtualItems } from '#game/items/itemTables';
import type { RowFor, Rows } from './Tables';

/** Looks that items show in their tips, by the items' `rid3d`. */
export const rows: Rows<RowFor<typeof virtualItems>> = {
  9002: { id: 9002, name: 'Bạch Hạc', ridtype: 2, rid: '100' },
  9012: { id: 9012, name: 'Huyết Linh Thú', ridtype: 14, rid: '1' },
};
