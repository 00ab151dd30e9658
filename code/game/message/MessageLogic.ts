import { notBuilt } from '#core/notBuilt';
import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';
import { MessageUtils } from '#game/utils/MessageUtils';
import { WorldEvent } from '#game/WorldEvent';
import { MessageProxy } from './MessageProxy';
import { PopupKind } from './PopUpTextField';

const GATHER_MS = 500;

/** Tells the player what happens: tips, floating texts, news. */
export class MessageLogic extends LogicBase {
  override interesting = WorldEvent.initLogin;

  /** The publisher, with his sub-platform. */
  platform = 0;
  /** There from the first login on. */
  private proxy: MessageProxy | null = null;
  private powerTask = -1;
  /** Where new lines of the chat are shown. */
  messageView: { onPattern(channel: number, sender: string, message: string): void } | null = null;

  override initLogin(): void {
    super.initLogin();
    this.proxy ??= new MessageProxy();
  }

  /** One line in the upper middle. Takes plain text and the markup of tables. */
  showSystemTips(text: string, seconds = 1.5): void {
    this.proxy?.showSystemTips(MessageUtils.formatString(text), seconds);
  }

  /** A text that floats up from a place, or from the pointer. */
  showMouseTips(text: string, x = 0, y = 0, _scale = 1, _alpha = 1, stayMs = 100): void {
    this.proxy?.showMultiLineTips(text, x, y, stayMs, PopupKind.mouse, 250);
  }

  showMultiLineTips(text: string, x = 0, y = 0, stayMs = 500, delayMs = 2500): void {
    this.proxy?.showMultiLineTips(text, x, y, stayMs, PopupKind.lines, delayMs);
  }

  showPosLineTips(text: string, x = 0, y = 0, riseHeight = 0): void {
    this.proxy?.showMultiLineTips(text, x, y, 100, PopupKind.place, 100, riseHeight);
  }

  /** News that run across the screen. */
  showBroadcastText(text: string, atHead = false): void {
    this.proxy?.showBroadcastText(text, atHead);
  }

  /** Shows nothing, on purpose: what is said here the player sees for himself. */
  showUserSystemTips(_text: string): void {}

  /** Of several changes within half a second the first is shown. */
  showCombatPower(power: number, before: number, changes: readonly number[]): void {
    if (this.powerTask >= 0) return;
    this.powerTask = Common.timMgr.setTimeout(this, () => {
      this.powerTask = -1;
      this.proxy?.showCombatPowerSprite(power, before, changes);
    }, GATHER_MS);
  }

  // ---- chat ----

  /** A line of the chat or an announcement. What is announced is shown; the chat box does not exist yet. */
  onMessage(
    _colour: number, channel: number, _style: number, _time: number, _senderId: number, _vipLevel: number, _profession: number, _level: number,
    _platformLevel: number, _sendFlag: number, senderName: string, _receiverId: number, _online: number, message: string, ..._more: unknown[]
  ): void {
    const text = MessageUtils.formatString(message);
    this.proxy?.onMessage(channel, text);
    if (this.messageView) this.messageView.onPattern(channel, senderName, text);
    else notBuilt('the chat box');
  }

  vItemConsumeShow(channel: number, _receiverId: number, text: string): void {
    if (this.messageView) this.messageView.onPattern(channel, '', MessageUtils.formatString(text));
    else notBuilt('the chat box');
  }
}
