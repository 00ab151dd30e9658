/*
 * Ties the common hub dialog to the hub of waiGuanModule.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { waiGuanModule } from '../WaiGuanModule';

export class WaiGuanDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = waiGuanModule.hub;
}
