import { ShopContent, traced } from '#game/activity/shops';
import { lookFragment, titleFragment } from '#game/looks/fragments';
import type { Feature } from '../server/Feature';

/** The turns whose looks are back on sale. */
const turns = { turn1: 1, turn2: 2, turn3: 3 };

export const feature: Feature = {
  functions: { HXCARNIVAL: { name: 'Hội Hóa Hình', place: 'festivals', level: 35, icon: ['robe', 'violet'], activitytime: 1 } },
  activities: {
    [ShopContent.traces]: {
      tells: () => turns,
      gives(_player, { id }) {
        const trace = traced(turns, id % 100);
        return trace ? [{ item: 'look' in trace ? lookFragment(trace.look) : titleFragment(trace.title), num: 1 }] : [];
      },
    },
  },
};
