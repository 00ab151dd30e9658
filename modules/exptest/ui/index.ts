import { HubDialogBase } from '#game/ui/HubDialogBase';
import { expTestModule } from '../ExpTestModule';

export { ExpTestFailView, ExpTestTraceView } from './inFloor';
export { ExpForgeDIalog, ExpTestTipView } from './bead';
export { ExpSweepHintDialog } from './ExpSweepHintDialog';
export { ExpTestRender, ExpTestView } from './ExpTestView';

/** The hall of trials: that for experience, and the road to the gods. */
export class ExpTestsDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = expTestModule.hub;
}
