/*
 * Defines two windows that share one layout and differ only in their hub.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class OpStartActDialog extends ActHubDialogUI {
  override readonly hub = actHub('OPSTARTACT');
}

export class OpStartActDialog2 extends ActHubDialogUI {
  override readonly hub = actHub('OPSTARTACT2');
}
