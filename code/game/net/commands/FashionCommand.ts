/*
 * Ties the shared skin handling to MSG_FASHION and hands each decoded action to `fashionLogic`.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { SkinCommand } from './SkinCommand';

export class FashionCommand extends SkinCommand {
  constructor() {
    super(Commands.MSG_FASHION, (action) => Logics.fashionLogic.onAction(action));
  }
}
