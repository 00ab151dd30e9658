/*
 * Binds the hub dialog to BEASTKINGACT and passes the turn view on beside it.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export class BeastKingActDialog extends ActHubDialogUI {
  override readonly hub = actHub('BEASTKINGACT');
}
export { BeastKingTurnView } from './BeastKingTurnView';
