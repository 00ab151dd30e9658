import { HubDialogBase } from '#game/ui/HubDialogBase';
import { westernHeavenModule } from '../WesternHeavenModule';

/** The window of the events at fixed hours. */
export class WesternHeavenDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = westernHeavenModule.hub;
}
