/*
 * Binds the shared activity dialog to the hub keyed SHANHAIZHANLING, with default options.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class ShanhaiZhanlingDialog extends ActHubDialogUI {
  override readonly hub = actHub('SHANHAIZHANLING');
}
