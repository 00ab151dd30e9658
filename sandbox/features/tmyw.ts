/*
 * Counts what a player draws, spends and receives during the destiny events and opens the goal
 * rows by these counts; a shop beside them sells beast shards. The hooks drew, spent and gained
 * all go through count, which adds to one value in the deeds of each running goal event and tells
 * the player. The goal rows read the same value back through doneOf.
 */
import { activityOf } from '#game/activity/activityTables';
import { VIEWTYPE } from '#game/activity/activityKinds';
import { beastOf, ShopContent } from '#game/activity/shops';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { DestinyContent, DestinyGoal } from '#modules/tmyw/contents';
import { shardOf } from '../rareBeasts';
import { activities, type ActivityRow, byDeeds, type Deeds } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { shardsFor } from './kerun';

/** What is counted, by the type of the goal: the value that tells it. */
const values = { [DestinyGoal.spins]: 'myvalue', [DestinyGoal.spent]: 'myvalue2', [DestinyGoal.received]: 'myvalue3' } as const;
/**
 * A conditiontype that values does not know finds no number and counts as 0.
 */
const doneOf = (deeds: Deeds, { conditiontype }: ActivityRow): number => Number(deeds[values[conditiontype as keyof typeof values]]) || 0;

function count(player: Player, goal: keyof typeof values, amount: number): void {
  for (const { id, contenttype } of activities.all(player.world)) {
    // Each running goal event keeps its own count, and one that is not running gains nothing.
    if (contenttype !== DestinyContent.goals || !activities.runs(player.world, activityOf(id))) continue;
    const deeds = activities.counted(player, activityOf(id));
    deeds[values[goal]] = (Number(deeds[values[goal]]) || 0) + amount;
    activities.tell(player, activityOf(id));
  }
}

/** The beasts whose shards are on sale. */
const shards = { itemtype1: shardOf(102), itemtype2: shardOf(203) };
const isShard = ({ viewType }: ActivityRow): boolean => viewType === VIEWTYPE.KERUNSUIPIAN;
/**
 * A viewvalue of 1 means the first beast; anything else, also a missing one, means the second.
 */
const shardIn = ({ viewvalue }: ActivityRow): number => shards[Number(viewvalue) === 1 ? 'itemtype1' : 'itemtype2'];

/** The days of destiny. */
export const feature: Feature = {
  functions: { TMYW: { name: 'Thiên Mệnh', place: 'festivals', level: 80, icon: ['star-swirl', 'violet'], activitytime: 1 } },
  drew: (player, times) => count(player, DestinyGoal.spins, times),
  // Only this one currency counts as spent.
  spent: (player, type, amount) => void (type === ItemResource.SPECIAL_EMONEY && count(player, DestinyGoal.spent, amount)),
  gained: (player, _type, amount, isOld) => void (isOld || count(player, DestinyGoal.received, amount)),
  activities: {
    [DestinyContent.goals]: byDeeds({
      refuses: (_player, row, deeds) => (doneOf(deeds, row) >= Number(row.condition) ? undefined : 'Chưa đạt điều kiện nhận'),
    }),
    [ShopContent.beasts]: {
      tells: () => shards,
      limit: (row) => (isShard(row) ? -1 : row.num ?? 1),
      gives: (_player, row) => (isShard(row) ? [{ item: shardIn(row), num: 1 }] : rewardsOf(row.items ?? '')),
      // Shards are bounded by what the beast still needs: if that is 30, buying 30 passes and 31
      // is refused. Other rows go by their limit alone.
      refuses: (player, row, _deeds, _track, amount) =>
        isShard(row) && amount > shardsFor(player, beastOf(shardIn(row))) ? 'Dị thú không cần thêm mảnh' : undefined,
    },
  },
};
