import { Logics } from '#game/Logics';
import { Commands } from '../Commands';
import { SkinCommand } from './SkinCommand';
import type { SkinAction } from './SkinCommand';

export class FashionCommand extends SkinCommand {
  readonly INTERESTING = [Commands.MSG_FASHION];

  protected onAction(action: SkinAction): void {
    Logics.fashionLogic.onAction(action);
  }
}
