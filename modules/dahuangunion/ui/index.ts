/*
 * Binds the shared activity hub dialog to the DAHUANGUNION hub.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class DahuangUionDialog extends ActHubDialogUI {
  override readonly hub = actHub('DAHUANGUNION');
}
