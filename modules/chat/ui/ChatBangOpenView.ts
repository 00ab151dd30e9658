import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ChatBangOpenViewUI } from '#layouts/chat/ChatBangOpenViewUI';

/** In place of the guild's talk for who has no guild. */
export class ChatBangOpenView extends ChatBangOpenViewUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => DialogUtils.show(GameFunNumber.XIANMENG));
  }
}
