/*
 * Registers the recharge window through its hub and leads YUANBAOMONEY straight to `goRecharge`.
 * Whenever the hub reports a change, the present state of its dots goes out as one boolean, so
 * listeners on the main screen need not know the hub.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { rechargeHub } from './rechargeHub';

class RechargeDirectModule extends ModuleBase {
  private readonly hub = rechargeHub;

  protected override registerUI(): void {
    this.hub.register('rechargedirect.RechargeDirectDialog');
    DialogUtils.registerFunc(GameFunNumber.YUANBAOMONEY, null, () => Logics.daBaoBiLogic.goRecharge());
  }

  protected override registerEvent(): void {
    this.listen(this.hub.changed, () => Common.evtMgr.dispatch(ModuleEvent.onRechargeDirectBubbleChange, this.hub.dots.any));
  }
}

export const module = new RechargeDirectModule();
