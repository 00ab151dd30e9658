/*
 * Registers the recharge gift window and two shortcuts into it. RECHARGE1 opens it at activity 260
 * and RECHARGELC at 261, each passing on the toggle it was called with.
 */
import { ActHubModule } from '#game/activity/actHub';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';

/** Functions that lead to one of its activities. */
const ways = [[F.RECHARGE1, 260], [F.RECHARGELC, 261]] as const;

class RechargeGiftModule extends ActHubModule {
  protected override registerUI(): void {
    super.registerUI();
    for (const [fun, activity] of ways)
      DialogUtils.registerFunc(fun, this, ([, toggle]) => void DialogUtils.openDialogBySystmeId(F.RECHARGE, activity, toggle));
  }
}

export const module = new RechargeGiftModule('RECHARGE', 'rechargegift.RechargeGiftDialog');
