import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

/** The events after servers were merged. */
export class HeFuActDialog extends ActHubDialogUI {
  override readonly hub = actHub('HEFUACT');
}
