/*
 * Fills the guild page: what the guild has said, and the roll of its members. Both are drawn on
 * enabling; later a changed unread count redraws the lines, through callLater, and updateMember
 * rebuilds the roll. Drawing the lines also sets the unread count to zero.
 */
import { assign } from '#engine/assign';
import { Channel } from '#game/chat/channels';
import { ChatStringTable } from '#game/chat/ChatStringTable';
import { openPlayerMenu } from '#game/chat/playerMenu';
import type { GuildMember } from '#game/data/published';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { RenderData } from '#game/ui/RenderData';
import { StringUtils } from '#game/utils/StringUtils';
import { ChatBangViewUI } from '#layouts/chat/ChatBangViewUI';
import { ChatChildRender } from './ChatChildRender';
import { Talk } from './Talk';

/** What the guild says, and who is in it: those who play first, then by post. */
export class ChatBangView extends ChatBangViewUI {
  private readonly talk = new Talk(this, () => ({ channel: Channel.guild }));
  private readonly members = this.__members.of(ChatChildRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    this.__name.text = Logics.commonLogic.xianmengName ?? '';
    this.talk.turnTo();
    this.listen(ModuleEvent.chatTipsCountChange, () => this.callLater(this.chatUpdate));
    this.listen(ModuleEvent.updateMember, this.showMembers);
    // The record is looked up at the press, since showMembers puts a new array in place at each
    // update.
    this.members.pressHandler = (index: number) => openPlayerMenu((this.members.array[index].data as GuildMember).id);
    this.whileShown(() => this.members.release());
    this.showMembers();
    this.chatUpdate();
  }

  private showMembers(): void {
    // Online 1 goes before 0, then post 1 before post 3; within one post the stronger comes first.
    const all = Object.values(Logics.commonLogic.xianmengMember).sort((a, b) => b.online - a.online || a.post - b.post || b.fightPower - a.fightPower);
    this.members.release();
    this.members.array = all.map((data, id) => assign(RenderData.request(), { id, data }));
    this.__txtOnline.text = StringUtils.format(ChatStringTable.MEMBERS, all.filter(({ online }) => online).length, all.length);
  }

  /** Who sees the lines has read them. */
  private chatUpdate(): void {
    // The call put off may run after closing; the lines must then stay unread.
    if (!this.isPopup) return;
    const { chatLogic } = Logics;
    this.talk.show(chatLogic.bangInfo);
    if (chatLogic.tipsBangCount) chatLogic.tipsBangCount = 0;
  }
}
