import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { askPlayer, SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { heldAmount } from '#game/shop/costs';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { CELLS, type GmLevel, gmLevels, SOLD } from '#game/player/gmLevels';
import { PrivilegeEName } from './PrivilegeEName';
import { PrivilegeProxy } from './PrivilegeProxy';
import { PrivilegeStringTable as T } from './PrivilegeStringTable';

const questionOf = ({ id, originalprice = 0 }: GmLevel): string => StringUtils.format(T.yuanbaoRemind[id], digits(originalprice));

/** The window of GM levels; other privileges have tabs that lead to theirs. */
export const privilegeHub = hub(F.GMPRIVILEGE, [
  { fun: F.GMPRIVILEGE, name: T.gm, page: 'privilege.GmprivilegeView', dot: () => privilegeModule.checkGm() },
  // The VIP level has a window of its own, to which its function leads.
  { name: T.vip, page: 'privilege.VipprivilegeView', when: () => Logics.distributeLogic.isFunctionOpen(F.VIP_BASE), dot: () => privilegeModule.checkVip() },
  { fun: F.VALDPRIVILEGEALL, name: T.owned },
]);

/** GM levels, which the player raises one by one, and what his VIP levels bring. */
export class PrivilegeModule extends ModuleBase {
  protected override readonly icon = F.GMPRIVILEGE;
  readonly proxy = new PrivilegeProxy(this);
  private readonly hub = privilegeHub;
  override readonly dots = new Dots(F.GMPRIVILEGE, { gm: () => this.checkGm(), vip: () => this.checkVip() }, PrivilegeEName.updateInfo);
  /** 1: no level is sold for KNB. */
  activeType = 0;
  private readonly tip = new SingleView('privilege', 'PrivilegeTipsView', (view) => Logics.mainScreenLogic.addViewClean(view));
  /** The level that the player was reminded of. */
  private reminded = 0;
  private areInPacks = false;
  /** The VIP level whose gift was asked for. */
  private activating = 0;

  protected override registerUI(): void {
    this.hub.register('privilege.PrivilegeDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.gmLevChange, this.changed);
    this.listen(ModuleEvent.vipInfoChange, this.onVipInfo);
    this.listen(PrivilegeEName.updateInfo, this.remind);
    this.listen(ModuleEvent.activity_init_end, this.askAnew);
  }

  override loginOk(): void {
    this.proxy.query();
  }

  get gmLev(): number { return Logics.commonLogic.gmlev; }
  get maxGmLev(): number { return gmLevels.ids().length; }
  get next(): GmLevel | undefined { return gmLevels.row(this.gmLev + 1); }

  isSold({ id, originalprice }: GmLevel): boolean { return id <= SOLD && this.activeType !== 1 && Boolean(originalprice); }
  hasItems({ needitem, needitemnum }: GmLevel): boolean { return heldAmount(needitem) >= needitemnum; }
  hasKnb({ originalprice = 0 }: GmLevel): boolean { return heldAmount(ItemResource.SPECIAL_EMONEY) >= originalprice; }

  /** Whether the next level can be had now. */
  checkGm(): boolean {
    const { next } = this;
    return next !== undefined && (this.hasItems(next) || (this.isSold(next) && this.hasKnb(next)));
  }

  /** Raises the level for items. */
  raise(): void {
    const { next } = this;
    if (!next) return;
    if (!this.hasItems(next)) DialogUtils.show(F.RECHARGEDIRECT);
    else if (Logics.itemLogic.checkPackageCount(CELLS, 'tell')) this.toAcitiveGm(1);
  }

  /** Raises it for KNB, after a question. */
  buy(): void {
    const { next } = this;
    if (!next || !this.isSold(next)) return;
    const recharge = (): void => void DialogUtils.show(F.RECHARGEDIRECT);
    if (!this.hasKnb(next)) return recharge();
    if (!Logics.itemLogic.checkPackageCount(CELLS, 'tell')) return;
    askPlayer(questionOf(next), (yes) => {
      if (yes === false) return recharge();
      // Meanwhile the level may have come for items, and the next one costs more.
      if (yes && this.next?.id === next.id) this.toAcitiveGm(0);
    }, { okLabel: T.activateByGold, cancelLabel: T.recharge });
  }

  /** Asks how the next level is to be paid when KNB are short: the question stays while the player recharges. */
  askKnb(): void {
    const { next } = this;
    if (!next || !this.isSold(next)) return;
    const price = next.originalprice!;
    const arrive = this.hasKnb(next);
    Common.dlgMgr.openByName('privilege', 'PrivilegeRemindDialog', {
      content: questionOf(next),
      okstr: arrive ? T.activateByGold : T.recharge,
      cancelstr: digits(price),
      btndownstr: arrive ? T.enoughGold : T.tooLittleGold,
      param: price,
      arrive,
      okHandler: (sum: number, isMet: boolean) => (isMet ? this.pay(sum) : Logics.commonLogic.toOpenRechargeDialog()),
      closeHandler: (sum: number) => this.pay(sum),
    } satisfies PriceQuestion);
  }

  private pay(price: number): void {
    if (Game.player.baseemoney < price) return Logics.daBaoBiLogic.toYuanbaoBuzu(price);
    // Meanwhile the level may have come for items, and the next one costs more.
    const isSame = this.next?.originalprice === price;
    if (isSame && !Logics.itemLogic.checkPackageCount(CELLS, 'tell')) return;
    if (isSame) this.toAcitiveGm();
    Common.evtMgr.dispatch(ModuleEvent.close_gmprivilegeremind);
  }

  /** The VIP levels whose gifts were taken, one after the other. */
  get vipLev(): number {
    let level = 0;
    while (Logics.vipLogic.hasTaken(level + 1)) level++;
    return level;
  }

  /** Whether the next VIP level is reached and its gift waits. */
  checkVip(): boolean { return Logics.vipLogic.checkIsHasAward(this.vipLev + 1); }

  /** Takes the next VIP level's gift; a level not yet reached leads to the recharge. */
  activateVip(): void {
    if (!this.checkVip()) return Logics.commonLogic.toOpenRechargeDialog();
    this.activating = this.vipLev + 1;
    Logics.vipLogic.toVipAward(this.activating);
  }

  /** 1 for items, 0 for KNB. */
  toAcitiveGm(mode = 0): void { once(() => this.proxy.toAcitiveGm(mode)); }

  removeTipsview(): void { this.tip.close(); }

  /** While packs of GM levels are on sale, none is sold for KNB. */
  private askAnew(): void {
    const areInPacks = Logics.funnyActLogic.running(F.GMUPLEV).length > 0;
    if (areInPacks !== this.areInPacks) this.proxy.query();
    this.areInPacks = areInPacks;
  }

  // ---- what the server tells

  onActiveType(type: number): void {
    this.activeType = type;
    this.changed();
  }

  onActivated(level: number): void {
    Logics.commonLogic.gmlev = level;
    Common.dlgMgr.openByName('privilege', 'GMsuccessDialog', { type: level });
  }

  /** Several levels may wait: the last of them is celebrated. */
  private onVipInfo(): void {
    if (this.activating && this.vipLev >= this.activating) {
      this.activating = 0;
      if (!this.checkVip()) Common.dlgMgr.openByName('privilege', 'VipSuccessDialog');
    }
    this.changed();
  }

  private changed(): void {
    this.dots.dataChanged();
    privilegeHub.dots.dataChanged();
    Common.evtMgr.dispatch(PrivilegeEName.updateInfo);
  }

  /** Once for each level; it goes when the level can no longer be had. */
  private remind(): void {
    const level = this.gmLev + 1;
    if (!this.checkGm()) this.removeTipsview();
    else if (this.reminded !== level) {
      this.reminded = level;
      this.tip.show();
    }
  }
}

export const privilegeModule = new PrivilegeModule();
