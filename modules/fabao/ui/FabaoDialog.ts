/*
 * Shows the pages of the treasure hub in one window.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { fabaoModule } from '../FabaoModule';

export class FabaoDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = fabaoModule.hub;
}
