import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';

/** Texts that the server keeps for the player, by kind (`ClientControlActionEnum`). */
export class SysClientControlLogic extends LogicBase {
  save(kind: number, text: string): void {
    Game.commander.utilCommon.saveClientText(kind, text);
  }

  query(kind: number): void {
    Game.commander.utilCommon.queryClientText(kind);
  }
}
