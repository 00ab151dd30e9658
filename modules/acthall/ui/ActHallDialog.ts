/*
 * The dialog around the hall, filled from actHallHub alone.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { actHallHub } from '../actHallHub';

export class ActHallDialog extends HubDialogBase {
  override readonly hub = actHallHub;
}
