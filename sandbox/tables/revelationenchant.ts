import { mainAttribute } from '#game/items/equipLines';
import type { enchants } from '#game/items/itemTables';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { RowFor, Rows } from './Tables';

const slots = 9;

/** Enchant slots of the revelation places: 100 x place + slot. */
export const rows: Rows<RowFor<typeof enchants>> = Object.fromEntries(
  Array.from({ length: 12 * slots }, (_, i) => {
    const position = P.ITEMPOSITION_GODREVELATIONEOUIPB + Math.floor(i / slots);
    const slot = 1 + (i % slots);
    const id = 100 * position + slot;
    return [id, { id, attrtype: mainAttribute(position), attrvalue: 60 * slot, maxprogess: 10, maxaddattrtype: mainAttribute(position) + 1, maxaddattrvalue: 20 * slot }];
  }),
);
