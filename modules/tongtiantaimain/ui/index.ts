/*
 * Shows the pages gathered in towerHub; its behaviour comes from the base dialog.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { towerHub } from '../index';

export class TongTianTaiMainDialog extends HubDialogBase {
  override _need3D = true;
  override _isNeedMidNightClose = true;
  override readonly hub = towerHub;
}
