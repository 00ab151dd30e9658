import { ItemResource } from '#game/items/ItemResource';
import type { virtualItems } from '#game/items/itemTables';
import type { RowFor, Rows } from './Tables';

const { SPECIAL_EVENTSCORE, SPECIAL_XIANZHANSCORE } = ItemResource;

export const rows: Rows<RowFor<typeof virtualItems>> = Object.fromEntries(([
  [SPECIAL_XIANZHANSCORE, 'Điểm Tiên Chiến', 'Giành được khi giao đấu với người chơi khác, đổi quà ở Đổi Điểm.'],
  [SPECIAL_EVENTSCORE, 'Điểm Sự Kiện', 'Giành được trong các sự kiện, đổi quà ở Đổi Điểm.'],
] as const).map(([id, name, desc]) => [id, { id, name, color: 4, desc, icon: String(id) }]));
