/*
 * Gives the window of the ring spirit's event its hub, and exports the box screens.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class RingSpiritActDialog extends ActHubDialogUI {
  override readonly hub = actHub('RingSpiritAct');
}
export { RingSpiritActRHBoxDialog, RingSpiritActRHRender, RingSpiritActRHView } from './boxes';
