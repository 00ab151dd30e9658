/*
 * Binds the dialog to its hub; the key must match the module's.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class FsActivityDialog extends ActHubDialogUI {
  override readonly hub = actHub('FSACTIVITY');
}
