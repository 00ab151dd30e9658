/*
 * Ties the carnival's dialog to its hub and passes on the shop view beside it.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class HuaXingCarnivalDialog extends ActHubDialogUI {
  override readonly hub = actHub('HXCARNIVAL');
}
export { HxCarnivalShopView } from './HxCarnivalShopView';
