import { runHandler, type HandlerLike } from '#engine/Handler';
import { CommonRemindDialogUI } from '#layouts/common/CommonRemindDialogUI';

interface Remind {
  content: string;
  cancelstr: string;
  okstr: string;
  /** Runs when the player cancels or closes. */
  closeHandler?: HandlerLike;
  okHandler?: HandlerLike;
}

/** A question whose two buttons say what they do. */
export class CommonRemindDialog extends CommonRemindDialogUI<Remind> {
  override _closeOther = false;

  /** What the dialog ends with. The opener's record, kept here: the end of one question may ask the next. */
  private answer: HandlerLike = null;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__okBtn, () => {
      this.answer = this.data.okHandler;
      this.close();
    });
    this.onClick(this.__cancelBtn, () => this.close());
    this.fill();
  }

  reOpen(): void {
    this.fill();
  }

  override onClosed(type?: string): void {
    super.onClosed(type);
    const { answer } = this;
    this.answer = null;
    runHandler(answer);
  }

  private fill(): void {
    const { content, okstr, cancelstr, closeHandler } = this.data ?? { content: '', okstr: '', cancelstr: '' };
    this.__content.innerHTML = content;
    this.__okBtn.label = okstr || 'Đồng ý';
    this.__cancelBtn.label = cancelstr || 'Hủy';
    this.answer = closeHandler;
  }
}
