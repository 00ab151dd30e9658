import { Logics } from '#game/Logics';
import { Commands } from '../Commands';
import { SkinCommand } from './SkinCommand';
import type { SkinAction } from './SkinCommand';

export class WingCommand extends SkinCommand {
  readonly INTERESTING = [Commands.MSG_WING];

  protected onAction(action: SkinAction): void {
    Logics.wingLogic.onAction(action);
  }
}
