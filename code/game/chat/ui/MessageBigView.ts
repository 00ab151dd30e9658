/*
 * Slides a full-height chat in from the left edge and out again. open selects a tab, whose choice
 * goes through ChannelTabs to the lines, and starts the slide; hide starts the way back and calls
 * closing at once, without waiting for its end. The target of the slide in _temp, not the position
 * reached, decides whether the chat counts as open.
 */
import { Ease } from '#engine/Ease';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { nameButtons } from '#game/ui/tips/nameButtons';
import { MessageBigViewUI } from '#layouts/message/MessageBigViewUI';
import type { ChatBigViewInfo } from '../ChatRecords';
import { ownPlace } from '../links';
import { ChannelTabs } from './ChannelTabs';
import { ChatInput } from './ChatInput';
import { ChatLines } from './ChatLines';
import { covers } from './covers';
import { fitTabs } from './fitTabs';
import { MessageBigRender } from './MessageBigRender';

const SLIDE_MS = 800;
const TABS = { widths: [78, 92, 90, 70, 94], height: 36, size: 15 };

/** The chat as high as the screen. It slides in from the left edge, and out again. */
export class MessageBigView extends MessageBigViewUI {
  /** Where it goes: 0 open, else out of sight. */
  private _temp = -this.width;
  private readonly lines = new ChatLines<ChatBigViewInfo>(this.__context, () => new MessageBigRender());
  private readonly tabs = new ChannelTabs(this.lines);
  readonly typing = new ChatInput(this, { __input: this.__input, __send: this.__send, emotions: this.__emotionBtn }, () => ({
    channel: this.tabs._currentSendChannel,
  }), { besideGame: true });

  /** Runs when the player closes it. */
  closing?: () => void;

  constructor() {
    super();
    fitTabs(this.__tab, TABS);
    this.x = this._temp;
    this.visible = false;
  }

  get isOpen(): boolean {
    // True from the first moment of sliding in, false from the first of sliding out.
    return this._temp === 0;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__tab.selectHandler = (index: number) => this.tabs.choose(index);
    this.onClick(this.__btnHide, this.hide);
    this.onClick(this.__imgMap, () => {
      const { name, link } = ownPlace();
      this.typing.appendTagInput(name, link);
    });
    nameButtons([[this.__btnHide, 'Thu gọn'], [this.__imgMap, 'Gửi vị trí']]);
    this.listen(ModuleEvent.gameResizeChange, this._onResize);
    // Without the isOpen check a dialog would hide a closed chat again and call closing once more.
    this.listen(ModuleEvent.opendlg, (dialog) => { if (this.isOpen && covers(this.__chatPanel, dialog)) this.hide(); });
    this._onResize();
  }

  onPattern(channel: number, _sender: number, _line: string): void {
    if (this.isOpen && this.tabs.shows(channel)) this.callLater(this.fill);
  }

  /** Opens with a tab. */
  open(tab: number): void {
    this.visible = true;
    // Through -1 the choice is a change even for the tab shown last, so its lines are filled again
    // after the last closing cleared them.
    this.__tab.selectedIndex = -1;
    this.__tab.selectedIndex = tab;
    this.slideTo(0);
  }

  hide(): void {
    this.slideTo(-this.width);
    this.closing?.();
  }

  private slideTo(x: number): void {
    this._temp = x;
    this.tween(this, { x }, SLIDE_MS, Ease.strongOut, () => {
      // Both slides end here; only the one that leads out takes the lines away.
      if (this.isOpen) return;
      this.visible = false;
      this.lines.clear();
    });
  }

  private fill(): void {
    // The call was put off, and the chat may have begun to close since.
    if (this.isOpen) this.tabs.fill();
  }

  private _onResize(): void {
    const height = Game.scaleHeight - 4;
    // At a scaleHeight of 768 these become 764, and the hide button stands at 305.6.
    this.height = this.__chatPanel.height = this.__imgbg.height = this.__ground.height = height;
    this.__foot.y = height - 20 - this.__foot.height;
    this.__htmlbg.height = height - 80 - this.__htmlbg.y;
    this.__context.height = this.__htmlbg.height - 24;
    this.__btnHide.y = height / 2.5;
  }
}
