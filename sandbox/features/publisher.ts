/*
 * Hands out the gifts tied to a player's channel, client or account, and reports which ones were
 * taken. Most handlers follow one path: check what the channel offers, let giveGift pay out or
 * refuse, then answer with the state from takenOf. Giving and reporting meet through the family
 * name, so both must use the same one. The order matters too, since an answer built before the
 * gift would show the old state.
 */
import { ChannelAction } from '#game/channel/ChannelAction';
import { OVIQ, QELO, MUNRA } from '#game/channel/channels';
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { votePrize } from '#modules/fulihall/fuLiHall';
import { WITHOUT_CODE } from '#modules/mixphine/phones';
import { threeClients } from '#modules/sanduangift/gift';
import { noticeGift } from '#modules/versionnotice/notice';
import { channelRow, giveGift, standingOf, takenOf } from '../server/channelGifts';
import type { Feature } from '../server/Feature';
import { hasRedeemed } from '../server/giftCodes';
import type { Player } from '../server/Player';
import { publisherOf } from '../services/publisher';
import { badge } from '../tables/itemtype.channels';

/**
 * The act that asks for the gift. With any other act the handlers below only report how things
 * stand.
 */
const claim = 2;
const notHere = 'Kênh của bạn không có quà này';
/**
 * The phone row of the player's channel. It may be undefined, which the callers must allow for.
 */
const phone = (player: Player): { sort?: number; prize?: string } | undefined => channelRow(player, 'mixphone');
const tellPhone = (player: Player, action: number): void => player.answer(action, [1, takenOf(player, 'phone')]);

/** What publishers give on single channels: for a phone, a desktop client, a vote, a follower. */
export const feature: Feature = {
  functions: {
    MIXPHONE: { name: 'Quà Điện Thoại', place: 'gifts', level: 5, icon: ['envelope', 'blue'] },
    WEIDUAN: { name: 'Quà Mini Client', place: 'gifts', level: 5, icon: ['present', 'gold'] },
    MIXTOLVI: { name: 'Quà Theo Dõi', place: 'gifts', level: 5, icon: ['ringing-bell', 'pink'] },
    MIXQUN: { name: 'Nhóm Người Chơi', place: 'gifts', level: 5, icon: ['three-friends', 'jade'] },
    MIXQUN1: { name: 'Nhóm Người Chơi', place: 'gifts', level: 5, icon: ['three-friends', 'gold'] },
    ICONLINK: { name: 'Trang Chủ', place: 'gifts', level: 5, icon: ['world', 'blue'] },
    SUPERVIP: { name: 'VIP Chí Tôn', place: 'gifts', level: 5, icon: ['imperial-crown', 'violet'] },
    SANDUANGIFT: { name: 'Quà Ba Nền Tảng', place: 'gifts', level: 5, icon: ['three-friends', 'red'] },
    VOTEAPP: { name: 'VOTE APP', level: 10 },
    VERSIONNOTICE: { name: 'Thông Báo Cập Nhật', level: 10 },
  },
  pictures: {
    'channels/gift.png': { w: 180, h: 306, emblem: 'present', tone: 'gold' },
    'channels/supervip.png': { w: 180, h: 306, emblem: 'imperial-crown', tone: 'violet' },
    'channels/service.png': { w: 180, h: 306, emblem: 'chat-bubble', tone: 'blue' },
    [`mixtolvi/${OVIQ}.png`]: { w: 180, h: 306, emblem: 'ringing-bell', tone: 'pink' },
    [`mixqun/${QELO}.png`]: { w: 180, h: 306, emblem: 'three-friends', tone: 'jade' },
    'channels/vote.png': { w: 180, h: 180, emblem: 'star-medal', tone: 'gold' },
    'channels/code.png': { w: 180, h: 180, emblem: 'magic-gate', tone: 'steel' },
  },

  uses: { [badge.item]: (player, amount) => player.bag.award([ItemResource.SPECIAL_EMONEY2, badge.silver * amount]) },

  actions: {
    // This only says whether a phone code was redeemed; nothing is given here.
    [ActionId.phoneBindQuery]: (player) => player.answer(ActionId.phoneBindQuery, [Number(hasRedeemed(player, 'phone'))]),
    [ActionId.toQueryPhonebindNoActivation]: (player) => tellPhone(player, ActionId.toQueryPhonebindNoActivation),
    [ActionId.toGainPhoneNoActivation](player) {
      const row = phone(player);
      // The refusals go from the channel to the account: without a row, or with one of another
      // sort, the gift is not for this channel. Only then does a missing phone count. An undefined
      // refusal lets the gift through.
      giveGift(player, {
        family: 'phone',
        prize: row?.prize,
        refusal: row?.sort !== WITHOUT_CODE ? notHere : publisherOf(player.saved).hasPhone ? undefined : 'Tài khoản chưa liên kết điện thoại',
      });
      // Sent after a refusal as well, so the client has the true state either way.
      tellPhone(player, ActionId.toGainPhoneNoActivation);
    },
    [ActionId.sendWeiduanLoad](player, [act]) {
      const prize = channelRow<{ prize?: string }>(player, 'mixweiduan')?.prize;
      // On a channel without a prize for the desktop client there is no answer at all, not even to
      // a question about the state.
      if (!prize) return;
      // The state can be asked for from any client, but claiming needs a desktop one.
      if (act === claim)
        giveGift(player, { family: 'desktop', prize, refusal: standingOf(player).isDesktop ? undefined : 'Hãy vào game bằng Mini Client để nhận' });
      player.answer(ActionId.sendWeiduanLoad, [act, takenOf(player, 'desktop')]);
    },
    [ActionId.sendSanDuan](player, [act]) {
      // The prize is the same everywhere, so the channel itself is checked here and not a row.
      if (act === claim) giveGift(player, { family: 'threeClients', prize: threeClients, refusal: player.launch.channel === MUNRA ? undefined : notHere });
      player.answer(ActionId.sendSanDuan, [1, takenOf(player, 'threeClients')]);
    },
    [ChannelAction.follow]: (player) => player.answer(ChannelAction.follow, [Number(hasRedeemed(player, 'follow'))]),
    [ChannelAction.vote](player, [act]) {
      // A vote gift carries no refusal of its own: the request alone is enough to ask for it.
      if (act === claim) giveGift(player, { family: 'vote', prize: votePrize });
      player.answer(ChannelAction.vote, [takenOf(player, 'vote')]);
    },
    [ActionId.versionSign]: tellNotice,
    [ActionId.toGetVersionAward]: (player) => giveGift(player, { family: 'notice', prize: noticeGift }),
  },

  cheats: {
    member: {
      about: 'cấp hội viên của kênh, cấp siêu cấp',
      // Both levels share one number: super level 1 and member level 5 make 1005. The member level
      // must stay below 1000, or it would run into the other.
      run: (player, [member = 5, superPlayer = 0]) => player.setAttributes({ [PlayerAttrib.ATTRIB_PLATFORM]: 1000 * superPlayer + member }),
    },
  },
};

/**
 * Tells whether the notice's gift was taken. It is a hoisted function, so the actions above can
 * name it before this point.
 */
function tellNotice(player: Player): void {
  player.answer(ActionId.versionSign, [takenOf(player, 'notice')]);
}
