import type { redPacketKinds } from '#modules/xianmeng/BangRedPackModule';
import { redPackets } from './itemtype.guild';
import type { RowFor, Rows } from './Tables';

/** Kinds of red packets; silver that is shared out stands in `gives`. */
export const rows: Rows<RowFor<typeof redPacketKinds> & { gives: number }> = Object.fromEntries(redPackets.map(({ id: item }, i) => [i + 1, { id: i + 1, item, tpye: i > 2 ? 1 : 0, gives: [100, 300, 800, 2000, 5000][i] }]));
