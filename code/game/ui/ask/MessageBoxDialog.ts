import { runHandler } from '#engine/Handler';
import { Common } from '#game/Common';
import { askMode, dontAskAgain } from '#game/module/askMode';
import { ModuleEvent } from '#game/ModuleEvent';
import { showRewards } from '#game/ui/cell/showRewards';
import { MessageBoxDialogUI } from '#layouts/common/MessageBoxDialogUI';
import { MessageBoxButtons, MessageBoxResult, type MessageBoxData } from './MessageBoxData';

const TOP = 66;
/** A short question stands in the middle of this. */
const LEAST_TEXT = 84;
const GAP = 16;
/** The second of two quick presses was not meant for the question that has come in between. */
const QUICK_MS = 400;

/** Asks the player. There is one box: a new question answers the one that still stands with "gone". */
export class MessageBoxDialog extends MessageBoxDialogUI<Partial<MessageBoxData>> {
  override _closeOther = false;
  override _isLock = true;
  private waiting: Partial<MessageBoxData> | null = null;
  /** When the last question made room for the next. */
  private turnedAtMs = -Infinity;

  /** Asks, or agrees at once when the player has switched this question off. */
  static show(question: MessageBoxData): void {
    if (question.canSilence && askMode(question.key) === 'agreed') runHandler(question.handler, MessageBoxResult.first, question.params);
    else Common.dlgMgr.open(MessageBoxDialog, question);
  }

  override get canEscape(): boolean { return !this.data?.mustChoose; }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__okBtn, () => this.answer(MessageBoxResult.first));
    this.onClick(this.__cancelBtn, () => this.answer(MessageBoxResult.second));
    this.listen(ModuleEvent.onCloseMessageboxdlg, () => this.close());
    this.listen(ModuleEvent.msgTransferSuccessedChangeMap, this.endWithCause);
    this.ask();
  }

  protected override onDisable(): void {
    super.onDisable();
    const { waiting } = this;
    this.waiting = null;
    runHandler(waiting?.handler, MessageBoxResult.gone, waiting?.params);
  }

  /** Another question while one stands. */
  reOpen(): void {
    const before = this.waiting;
    this.turnedAtMs = performance.now();
    this.ask();
    this.center();
    runHandler(before?.handler, MessageBoxResult.gone, before?.params);
  }

  private ask(): void {
    const question = this.data ?? {};
    this.waiting = question;
    const { __str1, __okBtn, __cancelBtn, __checkTips } = this;
    const own = question.buttons === MessageBoxButtons.own;
    __str1.innerHTML = question.text ?? '';
    __okBtn.label = (own && question.okLabel) || 'Đồng ý';
    __cancelBtn.label = (own && question.cancelLabel) || 'Hủy';
    __cancelBtn.visible = Boolean(question.handler);
    this.__frame.closeButton.visible = !question.mustChoose;
    __checkTips.visible = Boolean(question.canSilence) && askMode(question.key) === 'tick';
    __checkTips.selected = false;
    showRewards(this.__listAward, question.awardList ?? []);
    this.arrange();
    this.keepDrawn(this.endWithCause);
  }

  /** One below the other, as high as the text needs. */
  private arrange(): void {
    const { __str1, __listAward, __checkTips, __okBtn, __cancelBtn, __frame, width } = this;
    __str1.height = Math.max(LEAST_TEXT, Math.ceil(__str1.contextHeight));
    let y = TOP + __str1.height + GAP;
    if (__listAward.visible) {
      __listAward.pos(Math.round((width - __listAward.width) / 2), y);
      y += __listAward.height + GAP;
    }
    if (__checkTips.visible) {
      __checkTips.y = y;
      y += __checkTips.height + GAP;
    }
    __okBtn.pos(__cancelBtn.visible ? width - __cancelBtn.x - __okBtn.width : Math.round((width - __okBtn.width) / 2), y);
    __cancelBtn.y = y;
    this.size(width, y + __okBtn.height + 24);
    __frame.size(this.width, this.height);
  }

  private answer(result: number): void {
    if (performance.now() - this.turnedAtMs < QUICK_MS) return;
    this.turnedAtMs = performance.now();
    if (result === MessageBoxResult.first && this.__checkTips.visible && this.__checkTips.selected) dontAskAgain(this.data?.key, this.data?.forRun);
    // The handler may ask the next question, so the box is closed before.
    const { waiting } = this;
    this.waiting = null;
    this.close();
    runHandler(waiting?.handler, result, waiting?.params);
  }
}
