/*
 * Gathers the flight, soul and villa views under one import path, and defines the dialog that
 * gives `flySwordModule.hub` to `HubDialogBase`.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { flySwordModule } from '../FlySwordModule';

export { FlyBossTrace, FlySwordAwardDialog, FlySwordTaskView } from './flight';
export { FlySwordSoulView } from './FlySwordSoulView';
export { FlySwordVillaPannel, FlySwordVillaRender, VillaTraceView } from './FlySwordVillaPannel';

export class FlySwordUpDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = flySwordModule.hub;
}
