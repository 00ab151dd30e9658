import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

/** What there is to do today: activities that bring activeness, and events with their hours. */
export const dailyHub = hub(F.DAILY, [
  { fun: F.HUOYUE, name: 'Hoạt động', page: 'huoyue.HuoYueView' },
  { fun: F.ACTNOTICE, name: 'Sảnh Hoạt Động', page: 'acthall.ActHallView' },
]);
