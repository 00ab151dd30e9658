/*
 * Describes the recharge window: one hub with three pages, of which two show offers from the
 * tables and the third has a view of its own. The texts and offers are handed over as functions
 * and worked out when a page asks for them.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { hub } from '#game/module/hub';
import { moneyOffer } from '#game/recharge/moneyOffer';
import type { OfferPage } from '#game/ui/recharge/RechargeView';
import { decimal } from '#game/utils/StringsCommonUtils';
import { dailyOffers, helpOffers } from './offers';

const { RECHARGEENTRANCE, RECHARGEDIRECT, DAYDAYBUY, PRERECHARGE } = GameFunNumber;
/** Their payments take a while. */
const SLOW_CHANNELS: readonly number[] = [1008, 1016];

/**
 * A function because the day's sum grows with each payment. The second line about late arrival is
 * added only on the slow channels.
 */
const today = (): string => (
  `Hôm nay đã nạp: <font color='#f0d596'>${decimal(Logics.rechargeLogic.dailyRechargeRMB)}K Xu</font>`
  + (SLOW_CHANNELS.includes(Game.webParam.channelKey) ? '<br/>Sau khi thanh toán, KNB có thể đến chậm vài phút.' : '')
);

const helpPage: OfferPage = {
  figure: { picture: 'rechargedirect/img_cz_nv.png', shines: true },
  desc: today,
  // Built on each call, so that limits and bonuses match what has been bought by then.
  offers: () => helpOffers().map(moneyOffer),
};

const dailyPage: OfferPage = {
  figure: { picture: 'rechargedirect/img_cz_nv2.png' },
  desc: today,
  offers: () => dailyOffers().map(moneyOffer),
};

/** All ways to pay, in one window. */
export const rechargeHub = hub(RECHARGEENTRANCE, [
  { fun: RECHARGEDIRECT, name: 'Trợ Lực GM', page: 'common.RechargeView', data: helpPage },
  { fun: DAYDAYBUY, name: 'Nạp Trợ Lực', page: 'common.RechargeView', data: dailyPage },
  {
    fun: PRERECHARGE,
    name: 'Trợ Lực Linh Ngọc',
    page: 'prerecharge.PreRechargeView',
    // Both conditions must hold; the other two pages set none here.
    when: () => Logics.commonLogic.isPreRechargeOpen && Logics.distributeLogic.isFunctionOpen(PRERECHARGE),
  },
]);
