/*
 * Numbers the packets from 1 in list order; their own fields are spread last.
 */
import type { packets } from '#modules/ybredpacket/packets';
import { knbPackets } from './itemtype.ybredpacket';
import type { RowFor, Rows } from './Tables';

export const rows: Rows<RowFor<typeof packets>> = Object.fromEntries(knbPackets.map((packet, i) => [i + 1, { id: i + 1, ...packet }]));
