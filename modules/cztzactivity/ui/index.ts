/*
 * Sets up the window for the CZTZACTIVITY activities, with no panel settings.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class CztzActivityDialog extends ActHubDialogUI {
  override readonly hub = actHub('CZTZACTIVITY');
}
