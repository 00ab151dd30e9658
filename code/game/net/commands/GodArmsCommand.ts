/*
 * Ties the shared skin handling to MSG_GODARMS and hands each decoded action to `godArmsLogic`.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { SkinCommand } from './SkinCommand';

export class GodArmsCommand extends SkinCommand {
  constructor() {
    super(Commands.MSG_GODARMS, (action) => Logics.godArmsLogic.onAction(action));
  }
}
