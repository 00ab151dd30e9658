import { Logics } from '#game/Logics';
import { Commands } from '../Commands';
import { SkinCommand } from './SkinCommand';
import type { SkinAction } from './SkinCommand';

export class HaloCommand extends SkinCommand {
  readonly INTERESTING = [Commands.MSG_HALO];

  protected onAction(action: SkinAction): void {
    Logics.haloLogic.onAction(action);
  }
}
