/*
 * Ties the common hub dialog to WEEKCELEBRATE and hands out the picture's view and piece.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class WeekcelebrateDialog extends ActHubDialogUI {
  override readonly hub = actHub('WEEKCELEBRATE');
}
export { WeekPintuRender, WeekPintuView } from './WeekPintuView';
