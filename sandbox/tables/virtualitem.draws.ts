/*
 * Makes a single currency row whose id serves as its icon number, too.
 */
import { ItemResource } from '#game/items/ItemResource';
import { currency } from './virtualitem';

const id = ItemResource.SPECIAL_VLXUNBAOSCORE;

export const rows = { [id]: currency(id, 'Điểm Tầm Bảo Tuần', 4, id, 'Mỗi lần tầm bảo tuần được 1 điểm, đổi quà ở Đổi Điểm.') };
