/*
 * Declares the dialog that shows the `DRAVOAWARD` occasions in the shared hub layout.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class DravoAwardDialog extends ActHubDialogUI {
  override readonly hub = actHub('DRAVOAWARD', { byPlace: true });
}
