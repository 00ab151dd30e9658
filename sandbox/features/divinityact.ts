import { GameFunNumber } from '#game/data/GameFunNumber';
import { activities } from '../server/activities';
import type { Feature } from '../server/Feature';
import { divinityAction } from '../tables/sevendaylateron.divinityact';
import { gain } from './activities';

const summons = 618;
/** What is asked, and the kind of the answer. */
const Act = { state: 5, take: 6 } as const;

/** The days of divinity, whose summons are told in a text of their own. */
export const feature: Feature = {
  functions: { DIVINITYACT: { name: 'Thần Tính', place: 'festivals', level: 94, icon: ['sun-radiations', 'gold'], activitytime: 1 } },
  drew: (player, _count, fun) => void (fun === GameFunNumber.DIVINITYACT && activities.tell(player, summons, Act.state)),
  actions: {
    [divinityAction](player, [act, index]) {
      const row = act === Act.take ? activities.row(player.world, summons, index) : undefined;
      const refusal = row && gain(player, row);
      if (refusal) player.tip(refusal);
      activities.tell(player, summons, Act.state);
    },
  },
};
