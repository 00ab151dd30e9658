/*
 * Binds the BWTREASURE hub to its dialog and has `BwActivitTabRender` draw the tabs.
 */
import { actHub } from '#game/activity/actHub';
import { BwActivitiDialogUI } from '#layouts/bwactivite/BwActivitiDialogUI';
import { BwActivitTabRender } from './BwActivitTabRender';

export class BwActivitiDialog extends BwActivitiDialogUI {
  override readonly hub = actHub('BWTREASURE', { cell: BwActivitTabRender });
}
export { BwActivitTabRender };
