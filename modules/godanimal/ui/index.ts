/*
 * Shows the module's two beast pages inside the shared hub window.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { godAnimalModule } from '../GodAnimalModule';

export class GodAnimalDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = godAnimalModule.hub;
}
