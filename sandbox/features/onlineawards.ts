/*
 * Measures how long a player is present during the hours of each gift and hands the gift out once
 * the time is enough. A mark in memory, untilMs, says up to when time has been counted. Login sets
 * it to now, and count, run at each request and on leaving, adds the stretch since then and moves
 * it on. The sums and the taken gifts belong to the day.
 */
import { rewardsOf } from '#game/items/rewards';
import { StringUtils } from '#game/utils/StringUtils';
import { countedMs, neededMs, ONLINE, OnlineAct, type OnlineGift } from '#modules/onlineawards/gifts';
import { OnlineAwardsStringTable as T } from '#modules/onlineawards/OnlineAwardsStringTable';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';

const dayMs = 86_400_000;
const giftsOf = ({ world }: Player): OnlineGift[] => Object.values(world.rows<OnlineGift>('onlineawards'));
const today = (player: Player) => player.daily('onlineawards', () => ({ taken: 0, onlineMs: {} as Record<number, number> }));
/** Until when the time of who is there has been counted. */
const counted = (player: Player) => player.memory('online', () => ({ untilMs: player.world.nowMs }));

/** Gifts for being there at certain hours. */
export const feature: Feature = {
  functions: { ONLINEAWARDS: { name: 'Quà Online', level: 5, icon: ['hourglass', 'jade'] } },
  actions: {
    [ONLINE]: (player, [act, id]) => {
      // Must run before take, so that the minutes up to this moment are included and every gift
      // has a sum.
      count(player);
      const gift = act === OnlineAct.take ? giftsOf(player).find((one) => one.id === id) : undefined;
      const refusal = gift && take(player, gift);
      if (refusal) player.tip(refusal);
      tell(player);
    },
  },
  // Without this, the first count after a login would include the time the player was away.
  login: (player) => void (counted(player).untilMs = player.world.nowMs),
  leave: count,
};

function tell(player: Player): void {
  const { taken, onlineMs } = today(player);
  player.answer(ONLINE, [taken, ...giftsOf(player).map(({ id }) => onlineMs[id] ?? 0)]);
}

/** Adds the time since the last count. */
function count(player: Player): void {
  const { nowMs, midnightMs } = player.world;
  const { onlineMs } = today(player);
  // Passes the start of the day, 24 hours before midnightMs, and the stretch since the last count,
  // of which countedMs returns the part that is valid for this gift.
  for (const gift of giftsOf(player)) onlineMs[gift.id] = (onlineMs[gift.id] ?? 0) + countedMs(gift, midnightMs - dayMs, counted(player).untilMs, nowMs);
  // Moved only after the loop, because each gift needs the old mark; set earlier, the stretch
  // would be empty.
  counted(player).untilMs = nowMs;
  player.changed();
}

function take(player: Player, gift: OnlineGift): string | undefined {
  const mine = today(player);
  // Gift 1 uses the value 1 and gift 3 the value 4. Shifts wrap at 32, so ids have to stay within
  // 1 to 32 to keep a bit of their own.
  const bit = 1 << (gift.id - 1);
  if (mine.taken & bit) return T.taken;
  // Relies on the count just made: a missing sum would compare as false here and let the gift
  // through.
  if (mine.onlineMs[gift.id] < neededMs(gift)) return StringUtils.format(T.tooShort, gift.minutes);
  const prizes = rewardsOf(gift.items).map(({ item, num }) => [item, num] as const);
  // Checked before the bit is set, so a full pack leaves the gift open for another try.
  if (!player.bag.fits(...prizes)) return packIsFull;
  mine.taken |= bit;
  player.bag.award(...prizes);
  return undefined;
}
