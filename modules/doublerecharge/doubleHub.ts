import type { ActivityWindow } from '#game/activity/FunnyActLogic';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { maybeText, num, table, text } from '#game/data/table';
import { Logics } from '#game/Logics';
import { hub, type HubPage } from '#game/module/hub';
import { firstOf, moneyOffer } from '#game/recharge/moneyOffer';
import type { OfferPage } from '#game/ui/recharge/RechargeView';

const columns = { id: num, recharge: num, award: num, directid: text, tag: maybeText };

/** Offers of an activity whose first purchase brings KNB on top: the first at all, or that of the day. */
function doubled(name: string, activity: number, rows: string, more: Partial<OfferPage>, isDaily = false): HubPage {
  const tiers = table(rows, columns);
  const window = (): ActivityWindow | undefined => Logics.funnyActLogic.getTime(GameFunNumber.DOUBLERECHARGE, activity);
  const data: OfferPage = {
    offers: () => tiers.rows().map(({ recharge, award, directid, tag }) => moneyOffer({ price: recharge, product: firstOf(directid), award, tag, once: !isDaily, daily: isDaily ? 1 : undefined })),
    endsMs: () => window()?.endTime,
    ...more,
  };
  return { name, page: 'common.RechargeView', data, when: () => Logics.funnyActLogic.isInAct(window()) };
}

export const doubleHub = hub(GameFunNumber.DOUBLERECHARGE, [
  doubled('Nạp Đầu x2', 677, 'doublerecharge', { inOrder: true }),
  doubled('Mỗi Ngày x2', 678, 'doublerechargedaily', { desc: () => 'Reset mỗi ngày' }, true),
]);
