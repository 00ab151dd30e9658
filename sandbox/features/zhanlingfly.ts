import { PassContent } from '#game/activity/passes';
import { activityOf } from '#game/activity/activityTables';
import { activities, type ActivityRow, type Served } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Product } from '../server/purchases';
import { packIsFull } from '../server/refusals';
import type { World } from '../server/World';
import { gain } from './activities';

/** Passes: a free gift in each row, and one more for those who have bought the pass. */
const pass: Served = {
  stays: true,
  refuses: (player, row, deeds, track) => (!activities.isReached(player, row) ? 'Chưa đạt điều kiện nhận' : track && !deeds.bought ? 'Chưa mua Chiến Lệnh' : undefined),
  tells: (_player, { bought = 0 }) => ({ myvalue3: bought }),
  tellsOf: (_player, _row, { myvalue }) => ({ killnum: myvalue }),
  asks: {
    4(player, activity) {
      const refusals = activities.rewards(player.world, activity).flatMap((row) => [0, 1].map((track) => gain(player, row, 1, track)));
      // What is not reached yet is no surprise.
      if (refusals.includes(packIsFull)) player.tip(packIsFull);
      activities.tell(player, activity);
    },
  },
};

const passes: readonly number[] = Object.values(PassContent);
const passesOf = (world: World): ActivityRow[] => activities.all(world).filter(({ contenttype, giftcondition }) => passes.includes(contenttype ?? 0) && Number(giftcondition));

export const feature: Feature = {
  functions: { ZHANLINGFLY: { name: 'Chiến Lệnh', place: 'offers', icon: ['scroll-unfurled', 'gold'], activitytime: 1 } },
  activities: {
    [PassContent.bossKills]: pass, [PassContent.market]: pass,
    // This one tells its kills apart.
    [PassContent.bossPass]: { ...pass, tells: (_player, { bought = 0 }) => ({ myvalue: bought }) },
  },
  products: (world) => Object.fromEntries(passesOf(world).map((main): [number, Product] => [Number(main.giftcondition), {
    price: Number(main.condition1), runs: () => activities.runs(world, activityOf(main.id)),
    refuses: (player) => (activities.counted(player, activityOf(main.id)).bought ? 'Đã mua Chiến Lệnh này' : undefined),
  }])),
  bought(player, product) {
    for (const { id, giftcondition } of passesOf(player.world)) {
      if (Number(giftcondition) !== product) continue;
      activities.counted(player, activityOf(id)).bought = 1;
      activities.tell(player, activityOf(id));
    }
  },
};
