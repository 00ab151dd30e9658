import type { Standing } from '#game/channel/standing';
import { bitOf } from '#game/activity/words';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { Player } from './Player';
import { packIsFull } from './refusals';
import { saleRefusal } from './usedOnce';

const dayMs = 86_400_000;

/** The row of a table for a player's channel. */
export const channelRow = <Row extends object>(player: Player, table: string): Row | undefined => player.world.rows<Row>(table)[player.launch.channel];

/** What the publisher has told of the account, not what the page says. */
export function standingOf(player: Player): Standing {
  const word = player.attribute(PlayerAttrib.ATTRIB_PLATFORM);
  return { level: player.level, member: word % 1000, superPlayer: Math.floor(word / 1000), isDesktop: player.launch.client === 'desktop' };
}

/** The day of the month, by the server's calendar. */
export const dayOfMonth = ({ world }: Player): number => new Date(world.today * dayMs).getUTCDate();
/** 1 is Monday. */
export const weekdayOf = ({ world }: Player): number => new Date(world.today * dayMs).getUTCDay() || 7;

type Period = 'ever' | 'day' | 'week' | 'fromFriday' | 'month';
const periods: Record<Period, (today: number) => number> = {
  ever: () => 0, day: (today) => today,
  // Day 0 was a Thursday.
  week: (today) => Math.floor((today + 3) / 7),
  fromFriday: (today) => Math.floor((today - 1) / 7),
  month: (today) => new Date(today * dayMs).getUTCFullYear() * 12 + new Date(today * dayMs).getUTCMonth(),
};

/** Which gifts of a family somebody has taken, or which days have counted: a bit each from the first. After the `period` they come again. */
export function marks(player: Player, family: string, period: Period): { from: number; mask: number } {
  const all = player.memory('channelGifts', () => ({}) as Record<string, { from: number; mask: number }>);
  const from = periods[period](player.world.today);
  return all[family]?.from === from ? all[family] : (all[family] = { from, mask: 0 });
}
export const takenOf = (player: Player, family: string, period: Period = 'ever'): number => marks(player, family, period).mask;

interface Gift {
  family: string;
  /** From 1. */
  place?: number;
  period?: Period;
  prize?: string;
  refusal?: string;
  /** In KNB. */
  price?: number;
}

/** Gives a gift once in its period, or tells the player why not. Nothing is taken from him then. */
export function giveGift(player: Player, { family, place = 1, period = 'ever', prize = '', refusal, price = 0 }: Gift): boolean {
  const mine = marks(player, family, period);
  const entries = rewardsOf(prize).map(({ item, num }): [number, number] => [item, num]);
  const taken = bitOf(mine.mask, place - 1) ? 'Quà này đã nhận' : undefined;
  const why = taken ?? refusal ?? (price ? saleRefusal(player, ...entries) : undefined) ?? (player.bag.fits(...entries) ? undefined : packIsFull);
  if (why) player.tip(why);
  else if (price && !player.bag.take(ItemResource.SPECIAL_EMONEY, price)) player.tip('Không đủ KNB');
  else {
    mine.mask += 2 ** (place - 1);
    player.changed();
    player.bag.award(...entries);
    return true;
  }
  return false;
}
