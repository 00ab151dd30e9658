import type { ChatPartner } from '#game/chat/partners';
import { Logics } from '#game/Logics';
import { showHead } from '#game/ui/head/showHead';
import { ChatChildRenderUI } from '#layouts/chat/ChatChildRenderUI';

/** Somebody with whom the player talks. */
export class ChatChildRender extends ChatChildRenderUI {
  override draw(): void {
    super.draw();
    const { id, param0, data } = this.dataSource;
    const partner = data as ChatPartner | undefined;
    this.__imgLight.visible = Boolean(partner) && id === param0;
    this.__txtName.text = partner?.name ?? '';
    this.__txtDesc.text = partner?.level ? `Cấp ${partner.level}` : '';
    this.__imgWarn.visible = Boolean(partner && Logics.chatLogic.tipsChatCount[partner.id]);
    showHead(this.__imgHide, partner?.profession === undefined ? { profession: 1 } : partner);
  }
}
