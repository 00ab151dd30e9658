/*
 * Counts what players kill, spend and recharge during a week's event and hands out three kinds of
 * gifts for it. Kills, spending and recharges come in through the feature's hooks, land in the
 * deeds of one activity, and are read back when a player claims a row. Recharges also feed two
 * records of the day: each player's own sum, and one shared by the world with the greatest sum.
 * The picture pieces need no deeds, only that the earlier rows are taken.
 */
import { assign } from '#engine/assign';
import { activityOf, indexOf } from '#game/activity/activityTables';
import { WeekContent } from '#game/activity/sponsors';
import { timesOf } from '#modules/weekcelebrate/contents';
import { activities, type ActivityRow, byDeeds, type Deeds } from '../server/activities';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { perUnit } from '../server/purchases';
import type { World } from '../server/World';
import { Task } from '../tables/sevendaylateron.weekcelebrate';

const tasks = 619;
const knb = 5;
const notYet = 'Chưa đạt điều kiện nhận';

/** The greatest sponsor of the day. */
const sponsors = (world: World): { day: number; name: string; amount: number } => world.memory('sponsors', () => ({ day: 0, name: '', amount: 0 }));
function sponsorOf(world: World): { name: string; amount: number } {
  const best = sponsors(world);
  // A record from an earlier day counts as none, so nothing has to clear it when the day turns.
  // With amount 0 the first recharge of the new day beats it.
  return best.day === world.today ? best : { name: '', amount: 0 };
}

/**
 * A deed that was never counted is undefined, which Number turns into NaN; the fallback makes it 0
 * so that sums stay numbers.
 */
const done = (deeds: Deeds, type: number): number => Number(deeds[`task${type}`]) || 0;
const progress = (deeds: Deeds) => ({
  curTask: 100 * Task.kills + Task.spent,
  times1: done(deeds, Task.kills),
  times2: done(deeds, Task.spent),
  times3: Math.floor(done(deeds, Task.recharged) / perUnit),
});

/**
 * Nothing is counted while the activity is not running, but the daily sponsor sums in recharged do
 * not depend on this check.
 */
function count(player: Player, type: number, amount: number): void {
  if (!activities.runs(player.world, tasks)) return;
  const deeds = activities.counted(player, tasks);
  deeds[`task${type}`] = done(deeds, type) + amount;
  activities.tell(player, tasks);
}

/** The celebration of the week. */
export const feature: Feature = {
  functions: { WEEKCELEBRATE: { name: 'Lễ Mừng Tuần', place: 'festivals', level: 10, icon: ['celebration-fire', 'pink'], activitytime: 1 } },
  pictures: Object.fromEntries([0, 1, 2, 3, 4, 5, 6, 7, 8].map((place) => [`weekcelebrate/img_pt_${place}.png`, { w: 266, h: 196 }])),
  killed: (killer, victim) => void (killer instanceof Player && victim instanceof Monster && count(killer, Task.kills, 1)),
  // Only spending of this one money type counts; other types leave the deeds alone.
  spent: (player, type, amount) => void (type === knb && count(player, Task.spent, amount)),
  recharged(player, amount) {
    const { world } = player;
    count(player, Task.recharged, amount);
    const today = player.daily('sponsored', () => ({ amount: 0 }));
    today.amount += amount;
    // Only a greater sum replaces the leader, so on a tie the one who got there first stays. The
    // leader's own further recharges pass too and raise his amount.
    if (today.amount > sponsorOf(world).amount) {
      assign(sponsors(world), { day: world.today, name: player.name, amount: today.amount });
      world.changed();
    }
    // Sent after each recharge, even when the leader stays the same, since the player's own sum
    // has changed.
    for (const { id, contenttype } of activities.all(world)) {
      if (contenttype === WeekContent.sponsors) for (const other of world.players.values()) activities.tell(other, activityOf(id));
    }
  },
  activities: {
    // One piece after the other.
    [WeekContent.picture]: { refuses: (player, row) => (isNext(player, row) ? undefined : notYet) },
    [WeekContent.tasks]: byDeeds({
      refuses: (_player, { condition, condition1 }, deeds) => (timesOf(progress(deeds), Number(condition1)) >= Number(condition) ? undefined : notYet),
      tells: (_player, deeds) => progress(deeds),
    }),
    [WeekContent.sponsors]: {
      refuses(player, row) {
        const { world } = player;
        const isFirst = indexOf(row.id) === 1;
        // Row 1 looks at the greatest sum of the whole server, the later rows at what the player
        // himself recharged today.
        const amount = isFirst ? sponsorOf(world).amount : ownOf(player);
        // Later rows open only once row 1 has been taken. Row 1 has to exist in the table, because
        // the lookup is not checked.
        const hasFirst = isFirst || activities.timesTaken(player, activities.row(world, activityOf(row.id), 1)!) > 0;
        return hasFirst && amount >= perUnit * Number(row.condition) && isMet(player, Number(row.condition1)) ? undefined : notYet;
      },
      tells: (player) => ({ sponsored: sponsorOf(player.world).amount / perUnit, own: ownOf(player) / perUnit, sponsor: sponsorOf(player.world).name }),
    },
  },
};

/**
 * Uses the same daily key and the same starting value as recharged, so both see one record.
 */
const ownOf = (player: Player): number => player.daily('sponsored', () => ({ amount: 0 })).amount;

/**
 * The first row in table order not yet taken is the only one open: with rows 1 and 2 taken it is
 * row 3. When all are taken, find gives undefined and no row matches.
 */
const isNext = (player: Player, row: ActivityRow): boolean =>
  activities.rewards(player.world, activityOf(row.id)).find((one) => !activities.timesTaken(player, one))?.id === row.id;
