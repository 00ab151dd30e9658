/*
 * Declares two dialogs that differ only in the function name from which their hub is made.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class OVIQvipDialog extends ActHubDialogUI {
  override readonly hub = actHub('OVIQVIP', { byPlace: true });
}

export class OVIQsuperplayDialog extends ActHubDialogUI {
  override readonly hub = actHub('OVIQSUPERPLAY', { byPlace: true });
}
