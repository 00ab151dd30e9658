/*
 * Ties the umbrella's hub to a dialog with _need3D set.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { huaXingModule } from '../HuaXingModule';

export class HuaXingDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = huaXingModule.hub;
}
