import { HubDialogBase } from '#game/ui/HubDialogBase';
import { kerunModule } from '../KerunModule';

export class KerunDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override _staying = true;
  override readonly hub = kerunModule.hub;
}
