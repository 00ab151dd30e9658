/*
 * Gives the shared activity dialog the hub of QELOPLAT, by place.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class QeloplatDialog extends ActHubDialogUI {
  override readonly hub = actHub('QELOPLAT', { byPlace: true });
}
