/*
 * Hands out the gifts of one platform and tells which of them are taken or ready. A claim finds
 * its row by type and place, gets its reason for refusal from the publisher's or the server's
 * knowledge, and leaves the giving and its record to the shared channel gifts. The state is told
 * after each request, whatever the act was.
 */
import { ChannelAction } from '#game/channel/ChannelAction';
import { DRAVO } from '#game/channel/channels';
import { DravoAwardStringTable as T } from '#modules/dravoaward/DravoAwardStringTable';
import { DravoAct, type DravoGift, DravoGiftType as Type, isReached, TAKEN } from '#modules/dravoaward/gifts';
import { StringUtils } from '#game/utils/StringUtils';
import { giveGift, standingOf, takenOf } from '../server/channelGifts';
import type { Feature } from '../server/Feature';
import { hasRedeemed } from '../server/giftCodes';
import type { Player } from '../server/Player';
import { publisherOf } from '../services/publisher';

/**
 * The family under which a gift is recorded; giving and looking up must use the same name, or a
 * taken gift would seem untaken.
 */
const nameOf = (type: number): string => `dravo${type}`;
/**
 * Only the daily gift comes round again; the others are had once.
 */
const periodOf = (type: number): 'day' | 'ever' => (type === Type.day ? 'day' : 'ever');

/** Why a gift cannot be had: the publisher knows of phones and identities, the server of the client. */
function refusalOf(player: Player, row: DravoGift): string | undefined {
  const { hasPhone, isProven } = publisherOf(player.saved);
  const standing = standingOf(player);
  switch (row.type) {
    case Type.desktop: return standing.isDesktop ? undefined : 'Hãy vào game bằng Hộp Tải Dravo để nhận';
    case Type.phone: return hasPhone ? undefined : 'Tài khoản chưa liên kết điện thoại';
    case Type.identity: return isProven ? undefined : 'Tài khoản chưa xác thực danh tính';
    // Daily and level gifts share one test; only the text differs, filled with the level that the
    // row asks for.
    default: return isReached(row, standing) ? undefined : StringUtils.format(row.type === Type.day ? T.needsVip : T.levelTooLow, row.level);
  }
}

/** What the Dravo platform gives. */
export const feature: Feature = {
  functions: {
    DRAVOAWARD: { name: 'Quà Dravo', place: 'gifts', level: 5, icon: ['dragon-orb', 'red'] },
    DRAVOMICRO: { name: 'Quà Hộp Tải', place: 'gifts', level: 5, icon: ['present', 'blue'] },
    DRAVOTOLVI: { name: 'Quà Theo Dõi', place: 'gifts', level: 5, icon: ['ringing-bell', 'gold'] },
  },
  actions: {
    [ChannelAction.dravo](player, [act, type, place]) {
      // Players from other channels get no answer at all.
      if (player.launch.channel !== DRAVO) return;
      // Places count from 1 among the rows of the type; a place without a row claims nothing, but
      // the state is still told.
      const row = Object.values(player.world.rows<DravoGift>('dravoaward')).filter((one) => one.type === type)[place - 1];
      if (act === DravoAct.claim && row)
        giveGift(player, { family: nameOf(type), place, period: periodOf(type), prize: row.items, refusal: refusalOf(player, row) });
      const { hasPhone, isProven } = publisherOf(player.saved);
      // A taken gift stays marked as taken even if its condition no longer holds; otherwise 1
      // means ready and 0 not yet.
      const single = (one: number, isReady: boolean): number => (takenOf(player, nameOf(one)) ? TAKEN : Number(isReady));
      player.answer(ChannelAction.dravo, [
        ...[Type.day, Type.level].map((one) => takenOf(player, nameOf(one), periodOf(one))),
        single(Type.desktop, standingOf(player).isDesktop),
        single(Type.phone, hasPhone),
        single(Type.identity, isProven),
        Number(hasRedeemed(player, 'follow')),
      ]);
    },
  },
};
