/*
 * Ties the dialog of the first week to the hub that its module holds, and passes on the three page
 * views so that they can be imported from here too.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { module } from '../SevenDayGiftModule';

/** The gifts of the first week: big prizes, targets, tasks. */
export class SevenDayGiftDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override _isNeedMidNightClose = true;
  override readonly hub = module.hub;
}
export { SevenDayGiftEquipView } from './SevenDayGiftEquipView';
export { SevenDayGiftTargetView } from './SevenDayGiftTargetView';
export { SevenDayGiftTaskView } from './SevenDayGiftTaskView';
