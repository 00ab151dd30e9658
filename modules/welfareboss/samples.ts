/*
 * Puts the boss screens into chosen situations without a server, by changing the recharge logic or
 * the shared module and then handing back the usual opening data.
 */
import { assign } from '#engine/assign';
import { FestivalContent } from '#game/activity/festivals';
import { bossTiers } from '#game/activity/rechargeBosses';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { welfareBossModule } from './WelfareBossModule';

export const samples = {
  RechargeBossView: sample(() => ({ data: sampleActivity(F.RECHARGE, FestivalContent.bosses, { infotype: 0 }) })),
  RechargeBossRender: sample(() => 0),
};

/** How else they may stand. */
export const states: ScreenStates = {
  RechargeBossView: {
    'his recharge of today just opens the second one': () => {
      // Written as 100 for each unit of the tier: a tier of 20 would need 2000. Equality suffices
      // for isOpen().
      Object.assign(Logics.rechargeLogic, { dailyRecharge: 100 * bossTiers[1].recharge });
      return samples.RechargeBossView();
    },
    'one to fight, one to sweep, one done': () => {
      // Place 0 fights, 1 sweeps, and 2 is refused, which hides his button although he could be
      // swept.
      assign(welfareBossModule, { isOpen: () => true, canSweep: (place) => place > 0, refusalOf: (place) => (place === 2 ? 'Hôm nay đã đánh' : undefined) });
      return samples.RechargeBossView();
    },
  },
};
