/*
 * Shows the SHANHAIZHIYUE hub in the shared activity dialog, with number pairs for three panels.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class ShanHaiZhiYueDialog extends ActHubDialogUI {
  override readonly hub = actHub('SHANHAIZHIYUE', { panels: { 82: [300, 240], 107: [300, 116], 108: [300, 116] } });
}
