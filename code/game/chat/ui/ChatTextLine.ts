import { Events } from '#engine/Events';
import { HTMLDivCustom, type TextOptions } from '#game/ui/HTMLDivCustom';
import type { ChatBigViewInfo } from '../ChatRecords';
import { followLink } from '../followLink';
import type { LineCell } from './ChatLines';

/** A line of a small chat: channel, name and words in one text. */
export class ChatTextLine extends HTMLDivCustom implements LineCell<ChatBigViewInfo> {
  constructor(options: TextOptions) {
    super({ ...options, wordWrap: true });
    this.on(Events.link, this, (target: string) => followLink(target, this));
  }

  show(line: ChatBigViewInfo): void {
    this.innerHTML = line.whole;
    this.height = this.contextHeight;
  }
}
