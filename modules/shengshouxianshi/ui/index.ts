/*
 * Binds the common activity hub dialog to the SHENGSHOUXIANSHI hub.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class ShengShouXianShiDialog extends ActHubDialogUI {
  override readonly hub = actHub('SHENGSHOUXIANSHI');
}
