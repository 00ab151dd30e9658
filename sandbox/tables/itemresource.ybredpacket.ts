import { YbRedPacketConst } from '#modules/ybredpacket/packets';
import { knbPackets } from './itemtype.ybredpacket';
import type { Rows } from './Tables';

/** Monsters drop red packets, bosses their cards too. */
export const rows: Rows = Object.fromEntries([...knbPackets.map(({ item }) => item), YbRedPacketConst.cardItemTypeID].map((id) => [id, { id, linktype: '2|12' }]));
