/*
 * Defines the KNB red packets with consecutive ids and builds their rows, together with the card
 * that improves their exchange.
 */
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { YbRedPacketConst } from '#modules/ybredpacket/packets';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** Red packets, the plainest first, and the KNB that each is worth. */
export const knbPackets = [5, 10, 20, 30, 50, 88, 128, 188, 388, 888].map((values, i) => ({ item: SPECIALITEM.YBREDPACKETSTART + i, values }));

/**
 * Colour rises with every second packet: 5 and 10 KNB get 2, while 388 and 888 get 6.
 */
export const rows: Rows<ItemRow> = Object.fromEntries([
  ...knbPackets.map(({ item, values }, i) => plain(item, `Lì Xì ${values} KNB`, Math.min(7, 2 + Math.floor(i / 2)), '9021', 'Yêu thú đánh rơi. Đổi ra KNB ở mục Lì Xì KNB.')),
  { ...plain(YbRedPacketConst.cardItemTypeID, 'Thẻ Lì Xì', 5, '9021', 'Trong một giờ đổi lì xì được nhiều KNB hơn. Mỗi ngày dùng được 3 thẻ.'), sort: 2 },
].map((row) => [row.id, row]));
