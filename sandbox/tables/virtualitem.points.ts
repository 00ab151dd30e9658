/*
 * Makes a currency row for each of two scores, with the id as icon. `as const` keeps the entries
 * tuples, so their parts have exact types.
 */
import { ItemResource } from '#game/items/ItemResource';
import { currency } from './virtualitem';

const { SPECIAL_EVENTSCORE, SPECIAL_XIANZHANSCORE } = ItemResource;

export const rows = Object.fromEntries(([
  [SPECIAL_XIANZHANSCORE, 'Điểm Tiên Chiến', 'Giành được khi giao đấu với người chơi khác, đổi quà ở Đổi Điểm.'],
  [SPECIAL_EVENTSCORE, 'Điểm Sự Kiện', 'Giành được trong các sự kiện, đổi quà ở Đổi Điểm.'],
] as const).map(([id, name, desc]) => [id, currency(id, name, 4, id, desc)]));
