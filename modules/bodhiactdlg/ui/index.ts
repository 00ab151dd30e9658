import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

/** Awakening items for real money, for a time. */
export class BodhiActDialog extends ActHubDialogUI {
  override readonly hub = actHub('PUTIJUEXINGBUY');
}
