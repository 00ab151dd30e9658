import { runHandler, type HandlerLike } from '#engine/Handler';
import { ModuleEvent } from '#game/ModuleEvent';
import { PrivilegeRemindDialogUI } from '#layouts/privilege/PrivilegeRemindDialogUI';

/** Something that can be had in two ways, mostly at two prices. */
export interface PriceQuestion {
  content: string;
  /** The right button: the better price, for who meets the condition. */
  okstr: string;
  /** The left button: the usual price. */
  cancelstr: string;
  /** Gets `param`, `arrive` and `remindstr`. */
  okHandler?: HandlerLike;
  /** Gets `param`. Without it the left button closes. */
  closeHandler?: HandlerLike;
  param?: unknown;
  /** The player meets the condition. */
  arrive?: boolean;
  remindstr?: string;
  /** The condition, below the buttons: green when it is met, else red. */
  btndownstr?: string;
  /** 1: the buttons name no sums. */
  type?: number;
  /** What it asks about is over: it closes by itself. Followed. */
  isOver?(): boolean;
}

const WITH_COIN = '0,0,0,24';

/**
 * Asks which of two prices the player wants; the handlers do the buying. Features have it under names of their own, which
 * differ in when it closes and which buttons bear a coin.
 */
export class PriceQuestionDialog extends PrivilegeRemindDialogUI<PriceQuestion | undefined> {
  override _closeOther = false;

  /** It waits for `close_gmprivilegeremind`, which whoever has bought something raises. */
  protected readonly staysOpen: boolean = false;
  /** Whether the left and the right button bear a coin. */
  protected readonly coins: readonly [left: boolean, right: boolean] = [true, true];

  override get data(): PriceQuestion | undefined { return super.data; }
  override set data(question: PriceQuestion | undefined) {
    super.data = question;
    if (this.isPopup) this.fill();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__okBtn, () => {
      const { okHandler, param, arrive, remindstr } = this.data ?? {};
      this.answer(okHandler, param, arrive, remindstr);
    });
    this.onClick(this.__cancelBtn, () => {
      const { closeHandler, param } = this.data ?? {};
      if (closeHandler) this.answer(closeHandler, param);
      else this.close();
    });
    this.listen(ModuleEvent.close_gmprivilegeremind, () => this.close());
    this.fill();
  }

  private answer(handler: HandlerLike | undefined, ...values: unknown[]): void {
    if (!this.staysOpen) this.close();
    runHandler(handler, ...values);
  }

  private fill(): void {
    const { data } = this;
    if (!data) return;
    this.__str1.innerHTML = data.content;
    this.__okBtn.label = data.okstr;
    this.__cancelBtn.label = data.cancelstr;
    this.__descvalue.text = data.btndownstr ?? '';
    this.__descvalue.color = data.arrive ? '#6bff1b' : '#ff0000';
    const [left, right] = data.type === 1 ? [false, false] : this.coins;
    this.__yb1.visible = left;
    this.__yb2.visible = right;
    this.__cancelBtn.labelPadding = left ? WITH_COIN : '';
    this.__okBtn.labelPadding = right ? WITH_COIN : '';
    this.keepDrawn(this.endWithCause);
  }
}
