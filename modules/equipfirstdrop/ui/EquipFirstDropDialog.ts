/*
 * Gives the common hub dialog the hub of equipFirstDropModule to show.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { equipFirstDropModule } from '../EquipFirstDropModule';

export class EquipFirstDropDialog extends HubDialogBase {
  override readonly hub = equipFirstDropModule.hub;
}
