import { HubDialogBase } from '#game/ui/HubDialogBase';
import { divinityModule } from '../DivinityModule';

export class DivinityDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = divinityModule.hub;
}
