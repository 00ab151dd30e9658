/*
 * Draws one row for a chat partner or for a guild member; both kinds come in as the data of the
 * same render record, and an empty record clears the row.
 */
import { ChatStringTable } from '#game/chat/ChatStringTable';
import type { ChatPartner } from '#game/chat/partners';
import type { GuildMember } from '#game/data/published';
import { Logics } from '#game/Logics';
import { showHead } from '#game/ui/head/showHead';
import { ChatChildRenderUI } from '#layouts/chat/ChatChildRenderUI';

/** Somebody with whom the player talks, or a member of his guild with his post. */
export class ChatChildRender extends ChatChildRenderUI {
  override draw(): void {
    super.draw();
    const { id, param0, data } = this.dataSource;
    const partner = data as ChatPartner | GuildMember | undefined;
    // Only members carry a post, so that key tells the two apart.
    const member = partner && 'post' in partner ? partner : undefined;
    this.__imgLight.visible = partner !== undefined && !member && id === param0;
    this.__txtName.text = partner?.name ?? '';
    // Posts count from 1: post 1 reads entry 0. A partner of level 60 shows "Cấp 60", one of level
    // 0 nothing.
    this.__txtDesc.text = member ? (ChatStringTable.XIANMENG_POST[member.post - 1] ?? '') : partner?.level ? `Cấp ${partner.level}` : '';
    this.__imgWarn.visible = Boolean(partner && !member && Logics.chatLogic.tipsChatCount[partner.id]);
    this.gray = member?.online === 0;
    showHead(this.__imgHide, partner?.profession === undefined ? { profession: 1 } : partner);
  }
}
