/*
 * Sets the shared hub dialog up with the forge's hub and 3D.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { forgeHub } from '../forgeHub';

export class ForgeDialog extends HubDialogBase {
  override readonly hub = forgeHub;
  override _need3D = true;
}
