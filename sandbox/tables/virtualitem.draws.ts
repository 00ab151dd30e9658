import { ItemResource } from '#game/items/ItemResource';
import type { virtualItems } from '#game/items/itemTables';
import type { RowFor, Rows } from './Tables';

const id = ItemResource.SPECIAL_VLXUNBAOSCORE;

export const rows: Rows<RowFor<typeof virtualItems>> = { [id]: { id, name: 'Điểm Tầm Bảo Tuần', color: 4, desc: 'Mỗi lần tầm bảo tuần được 1 điểm, đổi quà ở Đổi Điểm.', icon: String(id) } };
