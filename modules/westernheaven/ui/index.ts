import { HubDialogBase } from '#game/ui/HubDialogBase';
import { timeHub } from '../timeHub';

export class WesternHeavenDialog extends HubDialogBase {
  override readonly hub = timeHub;
}
