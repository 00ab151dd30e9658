/*
 * Lets players claim the rights that the table lists for their channel, and tells them what they
 * have taken. A query and its award message end in the same answer, so a claim is followed by the
 * fresh state. A channel without award rows for a type gets no answer. The highest place taken of
 * one right also raises special experience.
 */
import { EXP_BONUS } from '#game/channel/standing';
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import {
  claimValue, getQueryMsgIDByRightType, getRightTypeByQueryMsgID, isAward, isHead, makeUpPrice, PlatFormRightType as R, rightRefusal, type RightRow,
} from '#modules/platform/rights';
import { dayOfMonth, giveGift, standingOf, takenOf } from '../server/channelGifts';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';

const perNumber = 30;
const periodOf = (type: number): 'ever' | 'month' => (type === R.RIGHT_TYPE_5 ? 'month' : 'ever');
/**
 * Head rows are left out; an empty list means that the channel has no awards of this type.
 */
const awardsOf = (player: Player, type: number): RightRow[] =>
  Object.values(player.world.rows<RightRow>('platformright')).filter((row) => row.platid === player.launch.channel && row.type === type && !isHead(row));

/** A question or a claim about a right of the player's channel. Other messages belong to others. */
function answer(player: Player, message: number, value: number, action: number): void {
  // An award message is numbered one above its query, so taking off 1 leads both to the same type.
  const type = getRightTypeByQueryMsgID(isAward(message) ? message - 1 : message);
  if (!awardsOf(player, type).length) return;
  if (isAward(message)) claim(player, type, value);
  tell(player, type, action);
}

function claim(player: Player, type: number, value: number): void {
  const row = awardsOf(player, type).find((one) => claimValue(one) === value);
  if (!row) return;
  const today = dayOfMonth(player);
  // Claims above 30 go into a second family: value 33 becomes place 3 of the family ending in `b`.
  // The monthly right is exempt and keeps value 31 as place 31. A value of 0 is stored as place 1.
  const isSecond = type !== R.RIGHT_TYPE_5 && value > perNumber;
  giveGift(player, {
    family: `right${type}${isSecond ? 'b' : ''}`,
    place: isSecond ? value - perNumber : value || 1,
    period: periodOf(type),
    prize: row.items,
    refusal: rightRefusal(row, standingOf(player), today),
    price: makeUpPrice(row, today),
  });
}

function tell(player: Player, type: number, action: number): void {
  // Both families are read, in this order, so the answer has the same shape for types that never
  // use the second.
  const marks = ['', 'b'].map((part) => takenOf(player, `right${type}${part}`, periodOf(type)));
  player.answer(action, [getQueryMsgIDByRightType(type), ...marks]);
}

/** The rights of the channels, as their table says. */
export const feature: Feature = {
  functions: {
    PLATFORMRIGHT: { name: 'Quyền Lợi Kênh', place: 'gifts', level: 5, icon: ['ribbon-medal', 'gold'] },
    PLATFORMRIGHT1: { name: 'Điểm Danh Munra', place: 'gifts', level: 5, icon: ['calendar', 'jade'] },
  },
  actions: {
    [ActionId.sendPlatFormRight]: (player, [message, value], action) => answer(player, message, value, action),
    [ActionId.sendQeloAward]: (player, [message, , value], action) => answer(player, message, value, action),
    // The gift for the desktop client, where the channel has it among its rights.
    [ActionId.sendWeiduanLoad](player, [act]) {
      const [row] = awardsOf(player, R.RIGHT_TYPE_100);
      if (!row) return;
      if (act === 2) claim(player, R.RIGHT_TYPE_100, claimValue(row));
      player.answer(ActionId.sendWeiduanLoad, [act, takenOf(player, `right${R.RIGHT_TYPE_100}`)]);
    },
  },
  earnsMore(player, type) {
    // The bonus follows the highest bit taken: mask 5 gives index 2. If the channel has no type 4
    // awards, earlier marks bring nothing.
    const mask = type === ItemResource.SPECIAL_EXP && awardsOf(player, R.RIGHT_TYPE_4).length ? takenOf(player, `right${R.RIGHT_TYPE_4}`) : 0;
    return mask ? 100 * (EXP_BONUS[Math.floor(Math.log2(mask))] ?? 0) : 0;
  },
};
