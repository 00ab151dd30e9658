/*
 * Fills the common hub dialog with the LSZLACT activities, with settings of their own for two
 * panels.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class LszlActDialog extends ActHubDialogUI {
  override readonly hub = actHub('LSZLACT', { panels: { 113: [300, 115], 114: [300, 115] } });
}
