/*
 * Sets up the window for the CSMYACT activities and passes on the view for signing in.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class CsmyActDialog extends ActHubDialogUI {
  /**
   * The keys are content types; 95 is signIn from contents.ts.
   */
  override readonly hub = actHub('CSMYACT', { panels: { 76: [300, 116], 78: [302, 300], 95: [300, 116], 96: [302, 255] } });
}
export { CsmyActSignView } from './CsmyActSignView';
