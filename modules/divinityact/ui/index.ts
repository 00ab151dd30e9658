/*
 * Shows the hub of the DIVINITYACT activity in the shared dialog.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class DivinityActDialog extends ActHubDialogUI {
  override readonly hub = actHub('DIVINITYACT');
}
