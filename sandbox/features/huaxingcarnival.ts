import { ShopContent, traced } from '#game/activity/shops';
import { carnivalItem, carnivalTurn } from '#game/data/common/carnival';
import { rewardsOf } from '#game/items/rewards';
import { lookFragment, titleFragment } from '#game/looks/fragments';
import { activities } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { World } from '../server/World';

/** The turns whose looks are back on sale. */
const turns = { turn1: 1, turn2: 2, turn3: 3 };

/** The carnival's day, by which its turn goes. */
const dayOf = (world: World): number => activities.day(world, 290);

export const feature: Feature = {
  functions: { HXCARNIVAL: { name: 'Hội Hóa Hình', place: 'festivals', level: 35, icon: ['robe', 'violet'], activitytime: 1 } },
  activities: {
    [ShopContent.carnivalDay]: { tells: ({ world }, _deeds, activity) => ({ myvalue: activities.day(world, activity) }) },
    [ShopContent.carnival]: {
      gives: ({ world }, { items }) => rewardsOf(items ?? '').map(({ item, num }) => ({ item: carnivalItem(item, carnivalTurn(dayOf(world))), num })),
    },
    [ShopContent.traces]: {
      tells: () => turns,
      gives(_player, { id }) {
        const trace = traced(turns, id % 100);
        return trace ? [{ item: 'look' in trace ? lookFragment(trace.look) : titleFragment(trace.title), num: 1 }] : [];
      },
    },
  },
};
