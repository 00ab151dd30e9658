import type { ChatBangInfo } from '#game/chat/ChatRecords';
import { ChatStringTable } from '#game/chat/ChatStringTable';
import { MessageBigRender } from '#game/chat/ui/MessageBigRender';

/** A line of a private talk or of the guild; one that reached nobody says so. */
export class ChatBangRender extends MessageBigRender {
  override show(line: ChatBangInfo): void {
    super.show(line);
    if (line.isUndelivered) this.__title.innerHTML = `<font color='#ff3d3d'>${ChatStringTable.notOnline}</font>`;
  }
}
