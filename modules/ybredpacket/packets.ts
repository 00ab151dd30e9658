import { numbers } from '#game/data/numbers';
import { answeredAs } from '#game/net/ActionId';
import { num, table } from '#game/data/table';

/** Kinds of red packets, and the KNB that one of each is worth. */
export const packets = table('ybrecycling', { id: num, item: num, values: num });

export const YbRedPacketConst = { rankID: 105, cardItemTypeID: 960000106, maxUseCount: 3 } as const;

const { action } = numbers.auction;

/**
 * `state` tells by its first value: 1 today's gain, all so far, the end of the bonus (YYYYMMDDhhmmss, 0 for none), cards used today;
 * 2 what the whole server has gained; 3 and 5 a gain: today's, all so far, this one.
 */
export const PacketAction = { state: action + 11, recycle: action + 12, lucky: action + 13 } as const;
answeredAs(PacketAction.recycle, PacketAction.state);
