import { Channel } from '#game/chat/channels';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ChatBangViewUI } from '#layouts/chat/ChatBangViewUI';
import { Talk } from './Talk';

/** What the guild says. */
export class ChatBangView extends ChatBangViewUI {
  private readonly talk = new Talk(this, () => ({ channel: Channel.guild }));

  protected override onEnable(): void {
    super.onEnable();
    this.__name.text = Logics.commonLogic.xianmengName;
    this.talk.turnTo();
    this.listen(ModuleEvent.chatTipsCountChange, () => this.callLater(this.chatUpdate));
    this.chatUpdate();
  }

  /** Who sees the lines has read them. */
  private chatUpdate(): void {
    if (!this.isPopup) return;
    const { chatLogic } = Logics;
    this.talk.show(chatLogic.bangInfo);
    if (chatLogic.tipsBangCount) chatLogic.tipsBangCount = 0;
  }
}
