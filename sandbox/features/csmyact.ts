/*
 * Runs a sign-in event with a gift for each day and one big prize at the end. Both the check on a
 * gift and the state sent to the client go through signDays, which also enters today, so merely
 * asking records the player's presence. Claims arrive in one act: an index with a table row goes
 * to gain, the big prize to takeBig, and the fresh state is told afterwards whether or not the
 * claim succeeded.
 */
import { BIG_PRIZE, CsmyContent } from '#modules/csmyact/contents';
import { rewardsOf } from '#game/items/rewards';
import { activities, type Deeds } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { gain } from './activities';

const claimWithId = 4;

/** The days on which a player was there, today among them. */
function signDays(player: Player, activity: number): number {
  const deeds = activities.counted(player, activity);
  const days = (deeds.signed ??= []) as number[];
  // The list holds distinct days, so repeated calls on one day leave the count alone. Missed days
  // don't reset it.
  if (!days.includes(player.world.today)) days.push(player.world.today);
  return days.length;
}

export const feature: Feature = {
  functions: { CSMYACT: { name: 'Trừ Ma Vệ Đạo', place: 'festivals', level: 70, icon: ['daemon-skull', 'red'], activitytime: 1 } },
  pictures: Object.fromEntries([0, 1, 2, 3, 4, 5, 6, 7].map((day) => [`csmysign/img_csmy_s${day}.png`, { w: 300, h: 380 }])),
  activities: {
    [CsmyContent.signIn]: {
      // The last two digits of a row's id are the day, the rest the activity: 70103 means activity
      // 701, day 3, refused until three days are entered.
      refuses: (player, { id }) => (signDays(player, Math.floor(id / 100)) >= id % 100 ? undefined : 'Chưa đến ngày nhận'),
      tells: (player, deeds, activity) => ({ signDays: signDays(player, activity), bigTaken: Number(deeds.bigTaken) || 0 }),
      acts: {
        [claimWithId](player, activity, [, index]) {
          const row = activities.row(player.world, activity, index);
          const refusal = row ? gain(player, row) : index === BIG_PRIZE ? takeBig(player, activity, activities.counted(player, activity)) : undefined;
          if (refusal) player.tip(refusal);
          activities.tell(player, activity);
        },
      },
    },
  },
};

/** Once, and only after the gifts of all days. */
function takeBig(player: Player, activity: number, deeds: Deeds): string | undefined {
  const { world, bag } = player;
  const [prize] = rewardsOf(activities.main(world, activity)?.items ?? '');
  if (deeds.bigTaken) return 'Đã hết lượt nhận';
  // An activity without a big prize gets the same answer as a player who still has daily gifts to
  // take.
  if (!prize || !activities.rewards(world, activity).every((row) => activities.timesTaken(player, row))) return 'Vui lòng nhận Quà Điểm Danh Ngày trước!';
  if (!bag.fits([prize.item, prize.num])) return packIsFull;
  // Marked only once the bag has room, so a full bag leaves the prize to be claimed later.
  deeds.bigTaken = 1;
  bag.give(prize.item, prize.num);
  return undefined;
}
