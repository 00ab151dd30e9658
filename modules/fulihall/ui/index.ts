import { HubDialogBase } from '#game/ui/HubDialogBase';
import { fuLiHall } from '../fuLiHall';

export class FuLiHallDialog extends HubDialogBase {
  override readonly hub = fuLiHall;
}
