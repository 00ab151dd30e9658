/*
 * Binds the shared hub dialog to the recharge hub's pages.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { rechargeHub } from '../rechargeHub';

export class RechargeDirectDialog extends HubDialogBase {
  override readonly hub = rechargeHub;
}
