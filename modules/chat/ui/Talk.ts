/*
 * Joins the scrolling lines of a talk to its input, for the guild page and the page of a partner
 * alike. The page calls show for new lines and turnTo when the talk itself changes; whom an answer
 * goes to is asked of the listener function.
 */
import type { ScrollPanel } from '#engine/ScrollPanel';
import type { Sprite } from '#engine/Sprite';
import type { TextInput } from '#engine/TextInput';
import { Channel } from '#game/chat/channels';
import type { ChatBangInfo } from '#game/chat/ChatRecords';
import { ChatInput, type Listener } from '#game/chat/ui/ChatInput';
import { ChatLines } from '#game/chat/ui/ChatLines';
import { ChatBangRender } from './ChatBangRender';

interface Parts extends Sprite {
  __context: ScrollPanel;
  __input: TextInput;
  __send: Sprite;
  __btnEmotion: Sprite;
}

/**
 * Taken off the panel's width for each line: 400 leaves 378.
 */
const BAR = 22;
const GAP_MS = 2000;

/** The lines of one talk and the answer below them. */
export class Talk {
  readonly typing: ChatInput;
  private readonly lines: ChatLines<ChatBangInfo>;

  constructor(view: Parts, listener: () => Listener | null) {
    this.lines = new ChatLines(view.__context, () => new ChatBangRender(view.__context.width - BAR));
    const gapMs = (channel: number): number => (channel === Channel.whisper ? GAP_MS : 3000);
    this.typing = new ChatInput(view, { __input: view.__input, __send: view.__send, emotions: view.__btnEmotion }, listener, { gapMs });
  }

  /** Another talk begins. */
  turnTo(lines: readonly ChatBangInfo[] = []): void {
    // Cleared first, so nothing of the earlier talk stays.
    this.lines.clear();
    this.show(lines);
  }

  show(lines: readonly ChatBangInfo[] = []): void {
    this.lines.show(lines);
  }
}
