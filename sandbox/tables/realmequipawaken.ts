/*
 * Gives each realm place an awakening row keyed by its position, with a material of its own and a
 * bonus to its main attribute.
 */
import type { realmAwakenings } from '#game/items/activationTables';
import { mainAttribute } from '#game/items/equipLines';
import { numbers } from '#game/data/numbers';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { EProperty } from '#game/data/attributes';
import { places } from './itemtype.gear';
import type { RowFor, Rows } from './Tables';

/** The first material; each place has its own. */
export const realmMaterial = 980_005_201;
/**
 * Places 0 to 11 count from `realmMaterial`; later ones count from the spirits' item but keep
 * their full number, so place 12 is that item plus 12.
 */
const ON_A_PAGE = 12;
/** That of a place, counted from 0. */
export const realmMaterialOf = (place: number): number => place + (place < ON_A_PAGE ? realmMaterial : numbers.spirits.item);

/** The awakening of realm gear, by place. */
export const rows: Rows<RowFor<typeof realmAwakenings>> = Object.fromEntries(
  Array.from({ length: P.ITEMPOSITION_CURREALMEQUIPE - P.ITEMPOSITION_REALMEQUIPB1 + 1 }, (_, i) => {
    const id = P.ITEMPOSITION_REALMEQUIPB1 + i;
    const type = mainAttribute(id);
    // `EProperty` turns the attribute's number into the column's name.
    return [id, { id, needitem: realmMaterialOf(i), neednum: 1, addbaseper: 2000, equippositionname: places[i % ON_A_PAGE][0], [EProperty[type]]: EProperty[type] === 'life' ? 12_000 : 1200 }];
  }),
);
