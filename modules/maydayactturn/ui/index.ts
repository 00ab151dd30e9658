/*
 * Gives the MAYDAYACTTURN hub its dialog, in the common layout.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class MayDayActTurnDialog extends ActHubDialogUI {
  override readonly hub = actHub('MAYDAYACTTURN');
}
