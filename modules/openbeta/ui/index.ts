import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class OpenBetaDialog extends ActHubDialogUI {
  override readonly hub = actHub('OPENBETAACT');
}
