import type { Button } from '#engine/Button';
import { Key } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { SingleView } from '#game/module/screens';
import { nameButtons } from '#game/ui/tips/nameButtons';
import { MessageViewUI } from '#layouts/message/MessageViewUI';
import { Channel, CHANNELS } from '../channels';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ChatView } from '../ChatLogic';
import type { ChatBigViewInfo } from '../ChatRecords';
import { ownPlace } from '../links';
import { ChannelTabs } from './ChannelTabs';
import { ChatInput } from './ChatInput';
import { ChatLines } from './ChatLines';
import { ChatTextLine } from './ChatTextLine';
import type { MessageBigView } from './MessageBigView';

/** So many lines of this moment's channel bring it to the front. */
const CALLS = 3;
/** With all its lines, and with the last three. */
const HEIGHT = { most: 244, least: 146 };

/** The desktop's chat: the last lines of a channel, and one to say something. The large chat takes its place when it opens. */
export class MessageView extends MessageViewUI implements ChatView {
  private readonly big = new SingleView<MessageBigView>('common', 'MessageBigView', (view) => {
    Game.uiTopSprite.addChild(view);
    this.visible = false;
    view.open(CHANNELS.indexOf(this.tabs._currentShowChannel));
    this.begun?.(view.typing);
    this.isCalled = this.begun !== undefined;
    this.begun = undefined;
  }, 'keeps');
  /** What the player has begun to write as the large chat was called for it. */
  private begun: ((typing: ChatInput) => void) | undefined;
  /** The large chat has come for that alone, and goes with the window before it. */
  private isCalled = false;
  private readonly _btnChannelArr: readonly Button[] = [this.__btn1, this.__btn2, this.__btn3, this.__btn4, this.__btn5];
  private readonly lines = new ChatLines<ChatBigViewInfo>(
    this.__htmlpanel,
    () => new ChatTextLine({ width: 317, fontSize: 14, color: '#a6dfff', leading: 3, stroke: 1, strokeColor: '#0b0e14' }),
    3,
  );
  private readonly tabs = new ChannelTabs(this.lines);
  private readonly typing = new ChatInput(this, { __input: this.__input, __send: this.__send, emotions: this.__btnEmotion }, () => ({
    channel: this.tabs._currentSendChannel,
  }), { besideGame: true });
  /** Lines of this moment's channel while another was shown. */
  private _temp = 0;

  protected override onEnable(): void {
    super.onEnable();
    this._btnChannelArr.forEach((button, index) => this.onClick(button, () => this._onChannelChange(index)));
    this.onClick(this.__btnShow, this._hideView);
    this.onClick(this.__imgMap, this._onSendMyPos);
    nameButtons([[this.__btnShow, 'Mở rộng'], [this.__imgMap, 'Gửi vị trí']]);
    Common.hotKeyMgr.register(Key.enter, this, this._onGlobalKeyDown);
    this.whileShown(() => Common.hotKeyMgr.unregister(Key.enter, this, this._onGlobalKeyDown));
    standAs(this, 'chat', { least: HEIGHT.least, fit: (height) => this.stretch(Math.floor(Math.min(HEIGHT.most, height))) });
    this.listen(ModuleEvent.pageseen, () => {
      const big = this.big.shown;
      if (this.isCalled && big?.isOpen && !Common.dlgMgr.isPageSeen && !big.typing.isBusy) big.hide();
    });
    this._onChannelChange(CHANNELS.indexOf(this.tabs._currentShowChannel));
  }

  onPattern(channel: number, sender: number, line: string): void {
    this.big.shown?.onPattern(channel, sender, line);
    if (!this.visible) return;
    if (this.tabs.shows(channel)) this.callLater(this.fill);
    if (channel !== Channel.current || this.tabs._currentShowChannel === channel) return;
    this._temp += 1;
    // Who is writing to others goes on writing to them.
    if (this._temp >= CALLS && !this.typing.isBusy) this._onChannelChange(CHANNELS.indexOf(channel));
  }

  appendTagInput(name: string, link: string, prefix: string): void {
    const write = (typing: ChatInput): void => typing.appendTagInput(name, link, prefix);
    if (!this.isBehind) return write(this.shownTyping);
    this.begun = write;
    this._hideView();
  }

  /** Enter begins a line, where the player sees it. */
  private _onGlobalKeyDown(): void {
    if (!this.isBehind) this.shownTyping.focus();
  }

  /** Behind a window nobody sees what he writes here; the large chat lies above it. */
  private get isBehind(): boolean { return this.visible && Common.dlgMgr.isPageSeen; }

  private get shownTyping(): ChatInput {
    return (!this.visible && this.big.shown?.typing) || this.typing;
  }

  override destroy(destroyChildren = true): void {
    super.destroy(destroyChildren);
    this.big.shown?.destroy();
  }

  /** The large chat has made room again. */
  showView(): void {
    this.visible = true;
    arrangeSoon();
    this._onChannelChange(CHANNELS.indexOf(this.tabs._currentShowChannel));
  }

  private _hideView(): void {
    this.big.show({ closing: () => this.showView() });
  }

  private _onChannelChange(index: number): void {
    if (CHANNELS[index] === Channel.current) this._temp = 0;
    this._btnChannelArr.forEach((button, i) => { button.selected = i === index; });
    this.tabs.choose(index);
  }

  private fill(): void {
    this.tabs.fill();
  }

  private _onSendMyPos(): void {
    const { name, link } = ownPlace();
    this.typing.appendTagInput(name, link);
  }

  /** On low pages it shows fewer lines and leaves the icons above it free. */
  private stretch(height: number): void {
    const more = height - this.height;
    if (!more) return;
    this.height = height;
    const foot = this.__htmlpanel.y + this.__htmlpanel.height;
    for (const part of this.children) if (part.y >= foot) part.y += more;
    for (const part of [this.__imgbg, this.__htmlpanel]) part.height += more;
  }
}
