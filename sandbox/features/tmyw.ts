import { activityOf } from '#game/activity/activityTables';
import { ItemResource } from '#game/items/ItemResource';
import { DestinyContent, DestinyGoal } from '#modules/tmyw/contents';
import { activities, type ActivityRow, type Deeds } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';

/** What is counted, by the type of the goal: the value that tells it. */
const values = { [DestinyGoal.spins]: 'myvalue', [DestinyGoal.spent]: 'myvalue2', [DestinyGoal.received]: 'myvalue3' } as const;
const doneOf = (deeds: Deeds, { conditiontype }: ActivityRow): number => Number(deeds[values[conditiontype as keyof typeof values]]) || 0;

function count(player: Player, goal: keyof typeof values, amount: number): void {
  for (const { id, contenttype } of activities.all(player.world)) {
    if (contenttype !== DestinyContent.goals || !activities.runs(player.world, activityOf(id))) continue;
    const deeds = activities.counted(player, activityOf(id));
    deeds[values[goal]] = (Number(deeds[values[goal]]) || 0) + amount;
    activities.tell(player, activityOf(id));
  }
}

/** The days of destiny. */
export const feature: Feature = {
  functions: { TMYW: { name: 'Thiên Mệnh', place: 'festivals', level: 30, icon: ['star-swirl', 'violet'], activitytime: 1 } },
  drew: (player, times) => count(player, DestinyGoal.spins, times),
  spent: (player, type, amount) => void (type === ItemResource.SPECIAL_EMONEY && count(player, DestinyGoal.spent, amount)),
  gained: (player, _type, amount) => count(player, DestinyGoal.received, amount),
  activities: {
    [DestinyContent.goals]: { refuses: (_player, row, deeds) => (doneOf(deeds, row) >= Number(row.condition) ? undefined : 'Chưa đạt điều kiện nhận') },
  },
};
