import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { rechargeHub } from './rechargeHub';

class RechargeDirectModule extends ModuleBase {
  protected override registerUI(): void {
    rechargeHub.register('rechargedirect.RechargeDirectDialog');
    DialogUtils.registerFunc(GameFunNumber.YUANBAOMONEY, null, () => Logics.daBaoBiLogic.goRecharge());
  }
}

export const module = new RechargeDirectModule();
