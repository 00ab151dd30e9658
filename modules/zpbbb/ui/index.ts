/*
 * Shows the activity hub 'ZPBBB' in the shared hub dialog.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class ZpbbbDialog extends ActHubDialogUI {
  override readonly hub = actHub('ZPBBB');
}
