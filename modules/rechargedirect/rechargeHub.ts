import { activityRows } from '#game/activity/activityTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { maybeNum, maybeText, num, table, text } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { hub } from '#game/module/hub';
import { firstOf, moneyOffer } from '#game/recharge/moneyOffer';
import type { OfferPage } from '#game/ui/recharge/RechargeView';

const { RECHARGEENTRANCE, RECHARGEDIRECT, DAYDAYBUY, PRERECHARGE } = GameFunNumber;
/** The first of eight rows. */
const DAILY_ROWS = 41_201;
const TIERS = 8;

/** The helps of the game masters; each opens with the one before. */
export const helps = table('rechargedirect', { id: num, recharge: num, award: maybeNum, directid: text, num: maybeNum, items: maybeText });

/** Their payments take a while. */
const SLOW_CHANNELS: readonly number[] = [1008, 1016];

const today = (): string => (
  `Hôm nay đã nạp: <font color='#f0d596'>${Logics.rechargeLogic.dailyRechargeRMB}K Xu</font>`
  + (SLOW_CHANNELS.includes(Game.webParam.channelKey) ? '<br/>Sau khi thanh toán, KNB có thể đến chậm vài phút.' : '')
);

const helpPage: OfferPage = {
  figure: { picture: 'rechargedirect/img_cz_nv.png', shines: true },
  desc: today,
  offers: () => helps.rows().map(({ recharge, award, directid, items, num: daily }, i, all) => {
    const product = firstOf(directid);
    const isFirst = !Logics.rechargeLogic.bought(product).ever;
    return moneyOffer({ price: recharge, product, award: isFirst ? award : 0, items, daily, after: i ? firstOf(all[i - 1].directid) : undefined });
  }),
};

const dailyPage: OfferPage = {
  figure: { picture: 'rechargedirect/img_cz_nv2.png' },
  desc: today,
  offers: () => Array.from({ length: TIERS }, (_, i) => activityRows.row(DAILY_ROWS + i)).flatMap((row) => (
    row ? [moneyOffer({ price: Number(row.condition), product: Number(row.condition1), items: row.items, daily: row.num, cells: 2 })] : []
  )),
};

/** All ways to pay, in one window. */
export const rechargeHub = hub(RECHARGEENTRANCE, [
  { fun: RECHARGEDIRECT, name: 'Trợ Lực GM', page: 'common.RechargeView', data: helpPage },
  { fun: DAYDAYBUY, name: 'Nạp Trợ Lực', page: 'common.RechargeView', data: dailyPage },
  { fun: PRERECHARGE, name: 'Trợ Lực Linh Ngọc', page: 'prerecharge.PreRechargeView', when: () => Logics.commonLogic.isPreRechargeOpen && Logics.distributeLogic.isFunctionOpen(PRERECHARGE) },
]);
