/*
 * Gathers the arena's windows for whoever opens them, and adds the one for prizes and rankings,
 * which needs no code of its own beyond its settings.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { crossserver3v3Module } from '../Crossserver3v3Module';

export { BattleShowDialog } from './BattleShowDialog';
export { Crossserver3v3Dialog } from './Crossserver3v3Dialog';
export { Crossserver3v3ResultDialog } from './Crossserver3v3ResultDialog';
export { Crossserver3v3RoleRender } from './Crossserver3v3RoleRender';
export { Crossserver3v3TopTips } from './Crossserver3v3TopTips';
export { Crossserver3v3UpDialog } from './Crossserver3v3UpDialog';

/** Prizes and rankings. */
export class ArenaPrizesDialog extends HubDialogBase {
  override _need3D = true;
  /**
   * Other windows stay open, so the arena and its queue remain below.
   */
  override _closeOther = false;
  override readonly hub = crossserver3v3Module.prizes;
}
