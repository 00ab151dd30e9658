/*
 * Binds the shared activity dialog to the first recharge's hub and exports the card.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export { ShouChongTipView } from './ShouChongTipView';

export class ShouChongGiftActDialog extends ActHubDialogUI {
  override readonly hub = actHub('SHOUCHONGFULI');
}
