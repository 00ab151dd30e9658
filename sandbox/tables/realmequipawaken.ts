import type { realmAwakenings } from '#game/items/activationTables';
import { mainAttribute } from '#game/items/equipLines';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { EProperty } from '#game/data/attributes';
import { places } from './itemtype.gear';
import type { RowFor, Rows } from './Tables';

/** The first material; each place has its own. */
export const realmMaterial = 980_005_201;

/** The awakening of realm gear, by place: that of the first two pages. */
export const rows: Rows<RowFor<typeof realmAwakenings>> = Object.fromEntries(
  Array.from({ length: 24 }, (_, i) => {
    const id = P.ITEMPOSITION_REALMEQUIPB1 + i;
    const type = mainAttribute(id);
    return [id, { id, needitem: realmMaterial + i, neednum: 1, addbaseper: 2000, equippositionname: places[i % 12][0], [EProperty[type]]: EProperty[type] === 'life' ? 12_000 : 1200 }];
  }),
);
