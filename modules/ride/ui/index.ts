export { EquipOptDialog } from './EquipOptDialog';
export { EquipRelatedDialog } from './EquipRelatedDialog';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { rideModule } from '../RideModule';

/**
 * The main window of the mount, with its pages taken from the hub of `rideModule`.
 */
export class RideDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = rideModule.hub;
}
