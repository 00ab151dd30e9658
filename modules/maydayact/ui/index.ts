/*
 * Gives the MAYDAYACT hub its dialog and hands on the two pages beside it.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class MayDayActDialog extends ActHubDialogUI {
  override readonly hub = actHub('MAYDAYACT');
}
export { WyHappyView } from './WyHappyView';
export { WyHappyWbView } from './WyHappyWbView';
