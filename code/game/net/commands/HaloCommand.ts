/*
 * Ties the shared skin handling to MSG_HALO and hands each decoded action to `haloLogic`.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { SkinCommand } from './SkinCommand';

export class HaloCommand extends SkinCommand {
  constructor() {
    super(Commands.MSG_HALO, (action) => Logics.haloLogic.onAction(action));
  }
}
