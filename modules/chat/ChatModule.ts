import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';

/** The player's private talks. What was said keeps the chat itself. */
export class ChatModule extends ModuleBase {
  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.CHATGATHER, 'chat.ChatDialog');
  }
}
