import { stage } from '#engine/Stage';
import { bitOf } from '#game/activity/words';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { confirm, openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { JADE } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { DaBaoBiStringTable } from './DaBaoBiStringTable';

/** What the server is asked for. */
const Act = { pay: 1, firstRecharge: 2, uses: 3, use: 4 } as const;
/** A button pressed again within this time means the same purchase. */
const SAME_PRESS_MS = 1000;

/** Every real-money purchase goes through here: from the prepaid quota when it covers the price, else to the platform. */
export class DaBaoBiLogic extends LogicBase {
  /** The tiers of spirit jade that he has bought before: the lowest bit is the first one. */
  firstRechargeMask = 0;
  hasUseCount = 0;
  maxUseCount = 0;

  private readonly followed = new Followed<'firsts'>();
  private lastPurchase = '';
  private lastPurchaseMs = -Infinity;

  /** Hundredths of K Xu that lie in the bag. */
  get curQuota(): number {
    return 100 * Logics.itemLogic.checkItemCountInPackage(JADE);
  }

  protected override newDay(): void { this.query(); }

  onQueryInfo({ param1, param2, param3 }: ActionAnswer): void {
    if (param1 === Act.firstRecharge) {
      this.firstRechargeMask = param2;
      this.followed.changed('firsts');
      Common.evtMgr.dispatch(ModuleEvent.dabaobi_onFirstRecharge);
    } else if (param1 === Act.uses) {
      this.hasUseCount = param2;
      this.maxUseCount = param3;
    }
  }

  /** Whether he has bought a tier of spirit jade before; they count from 1. */
  hasBoughtJade(tier: number): boolean {
    this.followed.read('firsts');
    return bitOf(this.firstRechargeMask, tier - 1) === 1;
  }

  /** Buys something for `count` K Xu. Screens redraw with the server's next answer: nothing comes back from here. */
  toCharge(count: number, product = 300, label = '', _source: number = GameFunNumber.DABAOBI): void {
    if (this.isSamePress(count, product)) return;
    Logics.rechargeLogic.order(product);
    const needed = 100 * count;
    const { curQuota } = this;
    if (needed > curQuota) {
      Game.buyDirect(product, label, count);
      return;
    }
    const question = StringUtils.format(DaBaoBiStringTable.payWithJade, count, Math.floor(curQuota / 100));
    // The box answers once, so a purchase is paid once.
    confirm(question, () => this.payWithJade(needed, product));
  }

  /** Pays with money alone, whatever jade lies in the bag. */
  payDirect(count: number, product: number, label: string): void {
    if (this.isSamePress(count, product)) return;
    Logics.rechargeLogic.order(product);
    Game.buyDirect(product, label, count);
  }

  /** Pays so many KNB's worth of jade for a product. What has been paid until now the server tells when asked. */
  payWithJade(amount: number, product: number): void {
    Game.commander.msgAction.toDaBaoBi(Act.pay, amount, product);
    Logics.rechargeLogic.askPaid();
  }

  /** The player has too little KNB for something. */
  toYuanbaoBuzu(price: number): void {
    openShared('ShortOfEMoneyDialog', price);
  }

  /** The player has too little spirit jade for something: he buys it beside the window that takes it, where two have room. */
  toLingYuBuzu(): void {
    const { PRERECHARGE } = GameFunNumber;
    const isBeside = !stage.onMobile && Common.dlgMgr.isOpenDlg() && Logics.distributeLogic.isFunctionOpen(PRERECHARGE);
    if (isBeside) Common.dlgMgr.openByName('prerecharge', 'PreRechargeDialog');
    else DialogUtils.show(PRERECHARGE);
  }

  toUseDaBaoBi(target: number): void {
    if (this.maxUseCount <= 0) Logics.messageLogic.showSystemTips(DaBaoBiStringTable.noUsesLeft);
    else openShared('DaBaoBiUseDialog', target);
  }

  useDaBaoBi(target: number, amount: number): void {
    Game.commander.msgAction.toDaBaoBi(Act.use, target, amount);
    Game.commander.msgAction.toDaBaoBi(Act.uses);
  }

  /** The way to more KNB: the doubled recharge while its icon is shown, else the ordinary one. */
  toOpenRechargeDialog(): void {
    const fun = GameFunNumber.DOUBLERECHARGE;
    if (Logics.mainScreenLogic.getRegisterNotifyData(fun)?.isShow) DialogUtils.show(fun);
    else this.goRecharge();
  }

  /** The window of all offers while there are some, else the plain recharge, which says why it is closed. */
  goRecharge(): void {
    const { commonLogic, distributeLogic } = Logics;
    const { RECHARGEDIRECT, DAYDAYBUY, PRERECHARGE, RECHARGEENTRANCE } = GameFunNumber;
    const hasOffers =
      distributeLogic.isFunctionOpen(RECHARGEDIRECT) ||
      distributeLogic.isFunctionOpen(DAYDAYBUY) ||
      (distributeLogic.isFunctionOpen(PRERECHARGE) && commonLogic.isPreRechargeOpen);
    DialogUtils.show(hasOffers ? RECHARGEENTRANCE : RECHARGEDIRECT);
  }

  askFirsts(): void {
    Game.commander.msgAction.toDaBaoBi(Act.firstRecharge);
  }

  private query(): void {
    this.askFirsts();
    Game.commander.msgAction.toDaBaoBi(Act.uses);
  }

  private isSamePress(count: number, product: number): boolean {
    const purchase = `${count}.${product}`;
    const now = Common.timMgr.serverTime;
    const same = purchase === this.lastPurchase && now - this.lastPurchaseMs < SAME_PRESS_MS;
    this.lastPurchase = purchase;
    this.lastPurchaseMs = now;
    return same;
  }
}
