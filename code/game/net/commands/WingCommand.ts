/*
 * Ties the shared skin requests and answers to the wing command and logic.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { SkinCommand } from './SkinCommand';

export class WingCommand extends SkinCommand {
  constructor() {
    super(Commands.MSG_WING, (action) => Logics.wingLogic.onAction(action));
  }
}
