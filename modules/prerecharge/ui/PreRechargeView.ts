import { Common } from '#game/Common';
import { num, table, text } from '#game/data/table';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { rewardsOf } from '#game/items/rewards';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { moneyOffer } from '#game/recharge/moneyOffer';
import { RechargeStringTable } from '#game/recharge/RechargeStringTable';
import { can, heldAmount, JADE } from '#game/shop/costs';
import type { CommonBatchBuyData } from '#game/ui/buy/CommonBatchBuyData';
import { type OfferPage, RechargeView } from '#game/ui/recharge/RechargeView';
import { StringUtils } from '#game/utils/StringUtils';

/** The product of the first tier; the others follow. */
const FIRST_PRODUCT = 701;
/** The plain recharge, in KNB. */
const PLAIN = 300;
const KNB_PER_JADE = 100;

/** What each tier brings: the jade itself, and a second gift with the first purchase. A jade costs 1 K Xu. */
const tiers = table('lysponsor', { id: num, awarditem: text });

export const jadePage = {
  desc: () => `Đang có <font color='#f0d596'>${heldAmount(JADE)} ${Item.fromTypeId(JADE).name}</font>. Mỗi viên thay cho 1K Xu khi mua gói bất kỳ.`,
  offers: () =>
    tiers.rows().map(({ id, awarditem }) => {
      const [jade, gift] = rewardsOf(awarditem);
      const product = FIRST_PRODUCT + id - 1;
      // Payment services know a jade by the KNB that it is worth.
      const label = StringUtils.format(RechargeStringTable.gold, KNB_PER_JADE * jade.num);
      const offer = moneyOffer({
        price: jade.num,
        product,
        label,
        title: `${jade.num} ${Item.fromTypeId(JADE).name}`,
        items: awarditem,
        cells: 1,
        isDirect: true,
      });
      const isFirst = gift && !Logics.daBaoBiLogic.hasBoughtJade(id);
      return { ...offer, items: isFirst ? awarditem : `${jade.item}*${jade.num}`, bonus: isFirst ? 'Quà cho lần mua đầu' : '' };
    }),
  extra: { label: 'Đổi KNB', press: change },
} satisfies OfferPage;

/** The tiers of spirit jade. */
export class PreRechargeView extends RechargeView {
  override data: OfferPage = jadePage;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => Common.evtMgr.dispatch(ModuleEvent.closeBatchBuyDialog));
  }
}

function change(): void {
  const most = heldAmount(JADE);
  if (!can(most ? undefined : `Chưa có ${Item.fromTypeId(JADE).name} để đổi`, 'tell')) return;
  openShared('CommonBatchBuyDialog', {
    goodsType: ItemResource.SPECIAL_EMONEY, goodsAmount: KNB_PER_JADE, costType: JADE, unitPrice: 1, most, kind: 0,
    handler: (count: number) => Logics.daBaoBiLogic.payWithJade(KNB_PER_JADE * count, PLAIN),
  } satisfies CommonBatchBuyData);
}
