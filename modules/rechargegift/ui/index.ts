/*
 * Ties the shared activity hub dialog to the RECHARGE hub.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class RechargeGiftDialog extends ActHubDialogUI {
  override readonly hub = actHub('RECHARGE');
}
