/*
 * Shows the daily hub's tabs in the common hub dialog.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { dailyHub } from '../daily';

export class DailyDialog extends HubDialogBase {
  override _closeOther = false;
  override readonly hub = dailyHub;
}
