import { Logics } from '#game/Logics';
import { Commands } from '../Commands';
import { SkinCommand } from './SkinCommand';
import type { SkinAction } from './SkinCommand';

export class GodArmsCommand extends SkinCommand {
  readonly INTERESTING = [Commands.MSG_GODARMS];

  protected onAction(action: SkinAction): void {
    Logics.godArmsLogic.onAction(action);
  }
}
