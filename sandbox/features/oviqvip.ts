/*
 * Hands out gifts to members and super players who came through the Oviq channel, and raises
 * special experience for those who took a buff. A message names a family by its act and a place in
 * it. The gift is tried first and the state is answered afterwards, so the reply shows the outcome
 * even when nothing was given. What was taken is read per family as a bit mask.
 */
import { OVIQ } from '#game/channel/channels';
import { bandOf, EXP_BONUS } from '#game/channel/standing';
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import { families, type Family, OviqAct, type OviqGift, pricesOf } from '#modules/oviqvip/gifts';
import { OviqVipStringTable as T } from '#modules/oviqvip/OviqVipStringTable';
import { giveGift, standingOf, takenOf } from '../server/channelGifts';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';

const { newMember, daily, weekly, superGift, superDaily, buff } = families;
const periods = new Map<Family, 'ever' | 'day' | 'week'>([
  [newMember, 'ever'],
  [daily, 'day'],
  [weekly, 'week'],
  [superGift, 'ever'],
  [superDaily, 'day'],
  [buff, 'ever'],
]);
const nameOf = ({ act }: Family): string => `oviq${act}`;
/**
 * The result is read as a mask with bit `place - 1` set for each place taken. `buffBand` turns 0
 * into band 0, and 5 (places 1 and 3) into floor(log2(11)) = 3.
 */
const takenIn = (player: Player, family: Family): number => takenOf(player, nameOf(family), periods.get(family));
/** The highest band whose buff was taken. */
const buffBand = (player: Player): number => Math.floor(Math.log2(2 * takenIn(player, buff) + 1));

/** Gifts for members and super players of the Oviq platform. */
export const feature: Feature = {
  functions: {
    OVIQVIP: { name: 'Hội Viên Oviq', place: 'gifts', level: 5, icon: ['laurel-crown', 'gold'] },
    OVIQSUPERPLAY: { name: 'Siêu Cấp Oviq', place: 'gifts', level: 5, icon: ['star-medal', 'violet'] },
  },
  actions: {
    [ActionId.sendOviqVip](player, [act, place]) {
      if (player.launch.channel !== OVIQ) return;
      const family = Object.values(families).find((one) => one.act === act);
      if (family) take(player, family, place);
      const isSuper = act === OviqAct.querySuper || family?.level === 'superPlayer';
      player.answer(ActionId.sendOviqVip, isSuper
        ? [OviqAct.querySuper, takenIn(player, superGift), takenIn(player, superDaily), buffBand(player)]
        : [OviqAct.query, takenIn(player, newMember), takenIn(player, daily), takenIn(player, weekly)]);
    },
  },
  // Without a buff the index is -1, which finds nothing and so adds 0.
  earnsMore: (player, type) => (type === ItemResource.SPECIAL_EXP && player.launch.channel === OVIQ ? 100 * (EXP_BONUS[buffBand(player) - 1] ?? 0) : 0),
};

function take(player: Player, family: Family, place: number): void {
  // Rows of a family follow one another from `first`: with `first` 4, place 2 is row 5. Places
  // other than 1 to 3 get no row, as they could reach into another family.
  const row = [1, 2, 3].includes(place) ? player.world.rows<OviqGift>('oviqgamememberd')[family.first + place - 1] : undefined;
  if (!row) return;
  const level = standingOf(player)[family.level];
  // A buff needs exactly the player's own band, and it must exceed the one he took: in band 3 with
  // band 1 taken, only place 3 is open. Other families open from `openvalue` upwards.
  const isMet = family === buff ? bandOf(level) === place && buffBand(player) < place : level >= (row.openvalue ?? 0);
  giveGift(player, {
    family: nameOf(family),
    place,
    period: periods.get(family),
    prize: row.items,
    refusal: isMet ? undefined : family === newMember ? T.vipTooLowToTake : T.vipTooLow,
    price: pricesOf(row).now,
  });
}
