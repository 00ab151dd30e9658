/*
 * Opens the activity hub 'TMYW' in the common hub dialog.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class TianMingYouWoDialog extends ActHubDialogUI {
  override readonly hub = actHub('TMYW');
}
