/*
 * Shows the activities of `VLXUNBAO` in the shared activity window.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class VLXunBaoDialog extends ActHubDialogUI {
  override readonly hub = actHub('VLXUNBAO');
}
