import { HubDialogBase } from '#game/ui/HubDialogBase';
import { doubleHub } from '../doubleHub';

export class DoubleRechargeDialog extends HubDialogBase {
  override readonly hub = doubleHub;
}
