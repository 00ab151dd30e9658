/*
 * Adds rules for several kinds of event pages: boss tasks, a chest that opens after a wait,
 * crackers, and offers that depend on the age of the server. Most pages only state when a row is
 * refused and what the client is told, while the shared activities code keeps the deeds and hands
 * out the rewards. Crackers are the exception: their prizes come from light, reached through the
 * springBZ action. Boss kills arrive through killed and are added to every running task event of
 * the winner.
 */
import { activityOf, indexOf } from '#game/activity/activityTables';
import { Cracker, firesUntil, HourContent } from '#game/activity/hours';
import { monthAt } from '#game/activity/mountainSeaSeason';
import { RechargeContent } from '#game/activity/recharges';
import { TargetContent } from '#game/activity/targets';
import { ageOf, dayText } from '#game/activity/words';
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import { activities, type ActivityRow, byDeeds, type Deeds } from '../server/activities';
import { bossesOf, winnerOf } from '../server/bosses';
import type { Entry } from '../server/Bag';
import { anyBelow } from '../server/chance';
import { chestOpensMs, killsFor, openHours } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { perUnit } from '../server/purchases';
import { packIsFull } from '../server/refusals';
import { serverZoneMinutes } from '../server/roleOf';
import type { World } from '../server/World';
import { crackers, merit } from '../tables/itemtype.occasions';
import { onDay, takenMask, unless } from './cqwxact';

/** Bosses of six kinds, by the sorts of their monsters: fields, realm land and its masters, temple, rare ones, Valdor. */
const bossKinds = [3, 107, 108, 103, 104, 109];
/** Rows of these stand before three for each age of the server. */
const [TOTALS, WARES] = [3, 5];

const target = ({ condition }: ActivityRow): number => Number(condition) || 0;
/**
 * Creates one counter for each entry of bossKinds on first use. The order of that list fixes the
 * meaning of each counter, so reordering it would mix up stored kills.
 */
const killsOf = (deeds: Deeds): number[] => (deeds.bosses ??= bossKinds.map(() => 0)) as number[];
/**
 * Several rows share an activity, so its id appears once for each matching row that it has.
 */
const running = (world: World, content: number): number[] =>
  activities
    .all(world)
    .filter(({ id, contenttype }) => contenttype === content && activities.runs(world, activityOf(id)))
    .map(({ id }) => activityOf(id));

/** Whether a row is for servers of this age: three are, behind the first ones. */
function isOfAge({ world }: Player, { id }: ActivityRow, before: number): boolean {
  const openTime = activities.window(world, activityOf(id))?.from ?? 0;
  // Groups of three rows follow the first ones: with 3 before, rows 4 to 6 belong to age 1 and
  // rows 7 to 9 to age 2.
  return (
    Math.ceil((indexOf(id) - before) / 3) ===
    ageOf({ openTime, openServerTime: Number(dayText(world.openedMs, serverZoneMinutes)), zoneMinutes: serverZoneMinutes })
  );
}

/** Further pages in windows of feasts and recharges. */
export const feature: Feature = {
  icons: {
    [`item/${merit}`]: ['laurel-crown', 'gold'],
    [`item/${crackers[0]}`]: ['celebration-fire', 'red'],
    [`item/${crackers[1]}`]: ['celebration-fire', 'gold'],
  },
  actions: {
    [ActionId.springBZ](player, [act, index]) {
      const [activity] = running(player.world, HourContent.crackers);
      // Any act but light leaves no refusal, so the request just gets the present state.
      const refusal = !activity ? 'Hoạt động đã kết thúc' : act === Cracker.light ? light(player, activities.row(player.world, activity, index)) : undefined;
      if (refusal) player.tip(refusal);
      if (activity) activities.tell(player, activity);
    },
  },
  killed(killer, victim) {
    if (!(victim instanceof Monster) || !bossesOf(victim.world).rowOf(victim)) return;
    // The kill counts for the one whom winnerOf names, who need not be the killer.
    const winner = winnerOf(victim, killer);
    const kind = bossKinds.indexOf(victim.table.sort);
    // Sorts outside the list give -1 and are left out, as are winners who are not players.
    if (!(winner instanceof Player) || kind < 0) return;
    for (const activity of running(winner.world, HourContent.tasks)) {
      killsOf(activities.counted(winner, activity))[kind]++;
      activities.tell(winner, activity);
    }
  },
  activities: {
    [HourContent.tasks]: byDeeds({
      refuses: (_player, row, deeds) => unless(killsFor(indexOf(row.id), killsOf(deeds)) >= target(row)),
      tells: (player, deeds, activity) => ({ kills: killsOf(deeds), awardFlag: takenMask(player, activity) }),
    }),
    [HourContent.code]: {
      // Until an arrival time is stored it counts as Infinity, so the chest cannot open before the
      // page was told once.
      refuses: ({ world }, _row, { cameMs = Infinity }) => (world.nowMs >= chestOpensMs(Number(cameMs)) ? undefined : 'Rương chưa đến giờ mở'),
      // The first telling stores the time, and later ones keep it, so looking again does not
      // restart the wait.
      tells: ({ world }, deeds) => ({ awardTime: (deeds.cameMs ??= world.nowMs) }),
    },
    [HourContent.crackers]: {
      // The usual way of taking a reward is closed; prizes come only from light.
      refuses: () => 'Phải đốt pháo mới có',
      answers(player, activity) {
        player.answer(ActionId.springBZ, [Cracker.state, 0, Number(activities.counted(player, activity).lit ?? 0)]);
        return true;
      },
    },
    [RechargeContent.aged]: byDeeds({
      refuses(player, row, deeds) {
        // Rows 1 to 3 give 0 or less and look at the whole recharge of the event; later rows look
        // at a single day.
        const place = indexOf(row.id) - TOTALS;
        if (place <= 0) return unless(deeds.myvalue >= perUnit * target(row));
        // The day repeats within each group of three: row 8 has place 5, so it asks for day 1 + 4
        // % 3 = 2 and a server of age 2.
        return unless(isOfAge(player, row, TOTALS) && onDay(player, activityOf(row.id), deeds, 1 + ((place - 1) % 3)) >= perUnit * target(row));
      },
      tells: (player, deeds, activity) => Object.fromEntries([1, 2, 3].map((day) => [`dayRecharge${day}`, onDay(player, activity, deeds, day)])),
    }),
    [TargetContent.aged]: {
      // The first five rows are wares with a price; those after them are free rewards for having
      // bought enough wares.
      price: (_player, row, count) => (indexOf(row.id) <= WARES ? [[ItemResource.SPECIAL_EMONEY, count * target(row)]] : []),
      refuses(player, row) {
        if (indexOf(row.id) <= WARES) return undefined;
        // Adds up the purchases of all five wares, so any mix of them counts; this needs the wares
        // to stand first in the activity.
        const bought = activities.rewards(player.world, activityOf(row.id)).slice(0, WARES).reduce((sum, ware) => sum + activities.timesTaken(player, ware), 0);
        return unless(isOfAge(player, row, WARES) && bought >= target(row));
      },
    },
  },
};

/** Lights a cracker: one that all share, at its hours, or one's own. */
function light(player: Player, row: ActivityRow | undefined): string | undefined {
  // An unknown row ends without a message, and the caller then sends the state as usual.
  if (!row) return undefined;
  const { world, bag } = player;
  const activity = activityOf(row.id);
  // The condition of a row is the item to burn, and 0 marks the cracker that all share.
  const own = Number(row.condition) || 0;
  const deeds = activities.counted(player, activity);
  const lit = Number(deeds.lit ?? 0);
  if (!own) {
    if (!openHours.includes(world.hour)) return `Chỉ đốt lúc ${openHours.join(', ')} giờ`;
    const { day } = monthAt(world.nowMs, serverZoneMinutes);
    // Counts the hours that have begun today, the present one included. If three have begun,
    // firesUntil gives the number for three, and crackers missed earlier can still be lit.
    if (firesUntil(day, openHours.filter((hour) => world.hour >= hour).length) <= lit) return 'Pháo chung đã đốt hết';
  }
  const prizes = (row.items ?? '').split(',').map((entry): Entry => {
    const [item, amount] = entry.split('*');
    // An entry "5*2~4" gives item 5 in a number from 2 to 4, as least + anyBelow(3). Without "~",
    // most equals least and the number is fixed.
    const [least, most = least] = amount.split('~').map(Number);
    return [Number(item), least + anyBelow(most - least + 1)];
  });
  // The prizes are rolled before this check and awarded unchanged, so the room tested is the room
  // needed. It also comes before the cracker is taken, which a full pack therefore does not cost.
  if (!bag.fits(...prizes)) return packIsFull;
  if (own && !bag.take(own, 1)) return 'Không có pháo để đốt';
  // Only shared crackers raise the count; one's own are limited by how many are in the bag.
  if (!own) deeds.lit = lit + 1;
  bag.award(...prizes);
  return undefined;
}
