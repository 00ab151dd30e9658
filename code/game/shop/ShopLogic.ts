import { claim, priceNow } from '#game/activity/claim';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { confirm, openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { Purchase } from '#game/net/FeatureRecords';
import { can, shortOf } from './costs';
import { type Goods, goodsCell, mallGoods, UnrushInfo } from './UnrushInfo';

/** What the player has bought in the mall, and the way to the dialog in which all shops sell. */
export class ShopLogic extends LogicBase {
  private readonly purchases = new Followed<number>();

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.openshopbuy, this, (record) => openShared('ShopBuyDialog', record));
  }

  /** Limits count by the day. */
  protected override newDay(): void { Game.commander.mall.queryBought(); }

  /** How often goods were bought, as far as they have a limit. */
  bought(goodsId: number): number {
    this.purchases.read(goodsId);
    return Logics.notifyLogic.buyedNumMap[goodsId] ?? 0;
  }

  /** Opens the buy dialog for goods of the mall, by their id, or of any other shop. What does not exist opens nothing. */
  open(what: number | Goods): void {
    const goods = typeof what === 'number' ? UnrushInfo.fromObject(mallGoods.row(what)) : what;
    if (!goods) return;
    if (!can(goods.refusal, 'tell')) return;
    if (goods.asksMoneyFirst && goods.left !== 0 && !can(shortOf(priceNow(goods) ?? []), 'tell')) return;
    if (goods.question && goods.left === 0) return claim(goods);
    if (goods.question) return confirm(goods.question, () => claim(goods, 1, () => {}));
    Common.evtMgr.dispatch(ModuleEvent.openshopbuy, goodsCell(goods));
  }

  /** All purchases of the day: what is not among them has not been bought. */
  onAllBought(list: readonly Purchase[]): void {
    const { notifyLogic } = Logics;
    const before = notifyLogic.buyedNumMap;
    notifyLogic.buyedNumMap = Object.fromEntries(list.map(({ goodsId, count }) => [goodsId, count]));
    for (const id of new Set([...Object.keys(before), ...Object.keys(notifyLogic.buyedNumMap)].map(Number))) {
      if (before[id] !== notifyLogic.buyedNumMap[id]) this.tell(id);
    }
    Common.evtMgr.dispatch(ModuleEvent.shopitembuyinfo, notifyLogic.buyedNumMap);
  }

  onBought({ goodsId, count }: Purchase): void {
    Logics.notifyLogic.buyedNumMap[goodsId] = count;
    this.tell(goodsId);
  }

  private tell(goodsId: number): void {
    this.purchases.changed(goodsId);
    Common.evtMgr.dispatch(ModuleEvent.refreshshopbuy, goodsId);
  }
}
