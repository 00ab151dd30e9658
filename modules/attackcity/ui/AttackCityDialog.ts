/*
 * A hub dialog that takes its hub from the attack city's module.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { attackCityModule } from '../AttackCityModule';

export class AttackCityDialog extends HubDialogBase {
  override readonly hub = attackCityModule.hub;
}
