import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class ZhanlingFlyDialog extends ActHubDialogUI {
  override readonly hub = actHub('ZHANLINGFLY');
}
