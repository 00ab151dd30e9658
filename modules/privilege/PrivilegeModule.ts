import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { askPlayer, SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldAmount } from '#game/shop/costs';
import { WorldEvent } from '#game/WorldEvent';
import { CELLS, type GmLevel, gmLevels, SOLD } from './gmLevels';
import { PrivilegeEName } from './PrivilegeEName';
import { PrivilegeProxy } from './PrivilegeProxy';
import { PrivilegeStringTable as T } from './PrivilegeStringTable';

/** The window of GM levels; other privileges have tabs that lead to theirs. */
export const privilegeHub = hub(F.GMPRIVILEGE, [
  { fun: F.GMPRIVILEGE, name: T.TABS[0], page: 'privilege.GmprivilegeView' }, { fun: F.VIP_BASE, name: T.TABS[1] }, { fun: F.VALDPRIVILEGEALL, name: T.TABS[2] },
]);

/** GM levels, which the player raises one by one. */
export class PrivilegeModule extends ModuleBase {
  override interesting = WorldEvent.loginOk;
  protected override readonly icon = F.GMPRIVILEGE;
  readonly proxy = new PrivilegeProxy(this);
  override readonly dots = new Dots(F.GMPRIVILEGE, { gm: () => this.checkGm() }, PrivilegeEName.updateInfo);
  /** 1: no level is sold for KNB. */
  activeType = 0;
  private readonly tip = new SingleView('privilege', 'PrivilegeTipsView', (view) => Logics.mainScreenLogic.addViewClean(view));
  /** The level that the player was reminded of. */
  private reminded = 0;

  protected override registerUI(): void {
    privilegeHub.register('privilege.PrivilegeDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.gmLevChange, this.changed);
    this.listen(PrivilegeEName.updateInfo, this.remind);
  }

  override loginOk(): void {
    super.loginOk();
    this.proxy.query();
  }

  get gmLev(): number { return Logics.commonLogic.gmlev; }
  get maxGmLev(): number { return gmLevels.ids().length; }
  get next(): GmLevel | undefined { return gmLevels.row(this.gmLev + 1); }

  isSold({ id, originalprice }: GmLevel): boolean { return id <= SOLD && this.activeType !== 1 && Boolean(originalprice); }
  hasItems({ needitem, needitemnum }: GmLevel): boolean { return heldAmount(needitem) >= needitemnum; }
  hasKnb({ originalprice = 0 }: GmLevel): boolean { return Game.player.baseemoney >= originalprice; }

  /** Whether the next level can be had now. */
  checkGm(): boolean {
    const { next } = this;
    return next !== undefined && (this.hasItems(next) || (this.isSold(next) && this.hasKnb(next)));
  }

  /** Raises the level for items. */
  raise(): void {
    const { next } = this;
    if (!next) return;
    if (!this.hasItems(next)) DialogUtils.openDialogBySystmeId(F.RECHARGEDIRECT);
    else if (Logics.itemLogic.checkPackageCount(CELLS, true)) this.toAcitiveGm(1);
  }

  /** Raises it for KNB, after a question. */
  buy(): void {
    const { next } = this;
    if (!next || !this.isSold(next)) return;
    const recharge = (): void => void DialogUtils.openDialogBySystmeId(F.RECHARGEDIRECT);
    if (!this.hasKnb(next)) return recharge();
    if (!Logics.itemLogic.checkPackageCount(CELLS, true)) return;
    askPlayer(T.yuanbaoRemind[next.id], (yes) => {
      if (yes) this.toAcitiveGm(0);
      else if (yes === false) recharge();
    }, { okLabel: T.NEWCONTENT[7], cancelLabel: T.NEWCONTENT[6] });
  }

  /** 1 for items, 0 for KNB. */
  toAcitiveGm(mode = 0): void { this.proxy.toAcitiveGm(mode); }

  removeTipsview(): void { this.tip.close(); }

  // ---- what the server tells

  onActiveType(type: number): void {
    this.activeType = type;
    this.changed();
  }

  onActivated(level: number): void {
    Common.dlgMgr.openByName('privilege', 'GMsuccessDialog', { type: level });
  }

  private changed(): void {
    this.dots.dataChanged();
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
