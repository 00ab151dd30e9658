/*
 * Shows the pass in the common hub window, under 'ZHANLING'.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class ZhanLingDialog extends ActHubDialogUI {
  override readonly hub = actHub('ZHANLING');
}
