/*
 * Two hub dialogs with `_need3D` set, which differ only in the hub they take from the skin module.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { skinModule } from '../SkinModule';

export class SkinDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = skinModule.skinHub;
}

export class HuanHuaDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = skinModule.huanhuaHub;
}
