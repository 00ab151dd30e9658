/*
 * Draws the head row of one group in the chat tree, with one picture when it is selected and
 * another when not.
 */
import { ChatGroupRenderUI } from '#layouts/chat/ChatGroupRenderUI';

export interface ChatGroup {
  name: string;
  unread(): number;
}

/** Guild, others or friends, and how many lines wait there. */
export class ChatGroupRender extends ChatGroupRenderUI {
  override draw(): void {
    super.draw();
    const { id, param0, data } = this.dataSource;
    const group = data as ChatGroup | undefined;
    this.__imgShow.visible = id === param0;
    this.__imgHide.visible = id !== param0;
    this.__txtName.text = group?.name ?? '';
    // A count of 0 becomes an empty text.
    this.__txtCount.text = group?.unread?.() || '';
  }
}
