/*
 * Builds a hub of two recharge pages, one for each doubled activity. The activity number picks
 * both the offers and the time window.
 */
import type { ActivityWindow } from '#game/activity/FunnyActLogic';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { hub, type HubPage } from '#game/module/hub';
import { moneyOffer } from '#game/recharge/moneyOffer';
import type { OfferPage } from '#game/ui/recharge/RechargeView';
import { doubledOffers } from './offers';

function doubled(name: string, activity: keyof typeof doubledOffers, more: Partial<OfferPage>): HubPage {
  // Looked up anew at each call, so the end time and the page's visibility follow the activity as
  // it stands now.
  const window = (): ActivityWindow | undefined => Logics.funnyActLogic.getTime(GameFunNumber.DOUBLERECHARGE, activity);
  const data: OfferPage = {
    offers: () => doubledOffers[activity]().map(moneyOffer),
    endsMs: () => window()?.endTime,
    ...more,
  };
  return { name, page: 'common.RechargeView', data, when: () => Logics.funnyActLogic.isInAct(window()) };
}

export const doubleHub = hub(GameFunNumber.DOUBLERECHARGE, [
  doubled('Nạp Đầu x2', 677, { inOrder: true }),
  doubled('Mỗi Ngày x2', 678, { desc: () => 'Reset mỗi ngày' }),
]);
