import type { redPacketKinds } from '#modules/xianmeng/BangRedPackModule';
import { redPackets } from './itemtype.guild';
import type { RowFor, Rows } from './Tables';

interface KindOfPacket extends RowFor<typeof redPacketKinds> {
  /** Silver that is shared out. */
  gives: number;
}

const silver = [10_000, 30_000, 80_000, 200_000, 500_000];
/** The dearer ones behind them have a tag. */
const PLAIN = 3;

export const rows: Rows<KindOfPacket> = Object.fromEntries(
  redPackets.map(({ id: item }, i) => {
    const id = i + 1;
    return [id, { id, item, tpye: id > PLAIN ? 1 : 0, gives: silver[i] }];
  }),
);
