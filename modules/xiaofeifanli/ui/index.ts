/*
 * Shows the common activity window for the hub named XIAOFEIFANLI.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class XiaofeifanliDialog extends ActHubDialogUI {
  override readonly hub = actHub('XIAOFEIFANLI');
}
