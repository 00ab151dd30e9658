/*
 * Gives out the rewards of a carnival whose items change with its day, and puts the looks of three
 * earlier turns back on sale. Both choices are left to the shared event rules; here they get the
 * day and the turns.
 */
import { ShopContent } from '#game/activity/shops';
import { rewardsOf } from '#game/items/rewards';
import { activities } from '../server/activities';
import { inTurn, onSaleAgain } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import type { World } from '../server/World';

/** The turns whose looks are back on sale. */
const turns = { turn1: 1, turn2: 2, turn3: 3 };

/** The carnival's day, by which its turn goes. */
const dayOf = (world: World): number => activities.day(world, 290);

export const feature: Feature = {
  functions: { HXCARNIVAL: { name: 'Hội Hóa Hình', place: 'festivals', level: 89, icon: ['robe', 'violet'], activitytime: 1 } },
  activities: {
    [ShopContent.carnivalDay]: { tells: ({ world }, _deeds, activity) => ({ myvalue: activities.day(world, activity) }) },
    [ShopContent.carnival]: {
      // Only the item goes through `inTurn`; its number stays as the row has it. The day is that
      // of activity 290, whichever row asks.
      gives: ({ world }, { items }) => rewardsOf(items ?? '').map(({ item, num }) => ({ item: inTurn(world, item, dayOf(world)), num })),
    },
    [ShopContent.traces]: {
      tells: () => turns,
      gives: ({ world }, row) => [{ item: onSaleAgain(world, Object.values(turns), row), num: 1 }],
    },
  },
};
