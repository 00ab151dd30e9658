/*
 * Shows doubleHub, the same hub object that the module registers.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { doubleHub } from '../doubleHub';

export class DoubleRechargeDialog extends HubDialogBase {
  override _closeOther = false;
  override readonly hub = doubleHub;
}
