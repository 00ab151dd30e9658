import { HubDialogBase } from '#game/ui/HubDialogBase';
import { bountyTaskModule } from '../BountyTaskModule';

/** The tasks, and the boxes that they bring. */
export class BountyTaskDialog extends HubDialogBase {
  override readonly hub = bountyTaskModule.hub;
  override _need3D = true;
}
