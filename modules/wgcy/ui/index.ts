/*
 * Ties the shared activity hub dialog to the hub keyed WGCY.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class WgcyDialog extends ActHubDialogUI {
  override readonly hub = actHub('WGCY');
}
