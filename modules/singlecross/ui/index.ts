/*
 * Gathers the duel's screens in one place and adds a dialog that has no layout code here: it hands
 * the module's `prizes` to the hub base.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { singleCrossModule } from '../SingleCrossBattleModule';

export { SingleCrossBattleDialog } from './SingleCrossBattleDialog';
export { SingleCrossBattleResultDialog } from './SingleCrossBattleResultDialog';
export { SingleCrossFameRender, SingleCrossFameView } from './SingleCrossFameView';

/** Prizes, rankings and the shop. */
export class ArenaPrizesDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override readonly hub = singleCrossModule.prizes;
}
