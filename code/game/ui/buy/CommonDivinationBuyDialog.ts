import { assign } from '#engine/assign';
import { askMode, dontAskAgain, type AskKey } from '#game/module/askMode';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RenderData } from '#game/ui/RenderData';
import { CommonBuyDialogUI } from '#layouts/common/CommonBuyDialogUI';

/** A draw that needs more key items than there are. */
export interface Shortfall {
  /** Names the question, so that the player can switch it off. */
  type: AskKey;
  /** Whoever ticks not to be asked again is asked after the next start of the client; else from the next day on. */
  forRun?: boolean;
  message: string;
  /** The missing item; none for no icon. */
  itemRendererDate: RenderData | null;
  price?: number;
  needNum?: number;
  /** Draws asked for. */
  num: number;
  /** The handlers run on this object. */
  aller: unknown;
  confirmHandler: (num: number, ticked: boolean) => unknown;
  closeHandler: ((byCancel: boolean, num: number) => unknown) | null;
}

/** Where the question stands without an icon above it. */
const TEXT_ALONE = 95;

/** Asks whether to buy what is missing for a draw. */
export class CommonDivinationBuyDialog extends CommonBuyDialogUI<Shortfall | undefined> {
  override _closeOther = false;
  override _isLock = true;
  private textY = 0;
  /** The question that waits for its answer. However the dialog is closed, it gets one. */
  private open: Shortfall | undefined;

  protected override onAwake(): void {
    super.onAwake();
    assign(this.__lblDesc, { fontSize: 15, stroke: 1, strokeColor: '#000000', leading: 5 });
    this.textY = this.__lblDesc.y;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnOk, this.buy);
    this.onClick(this.__btnNo, () => this.end(true));
    this.onClick(this.__close, () => this.end(true));
    this.listen(ModuleEvent.onCloseMessageboxdlg, () => this.close());
    this.ask();
  }

  reOpen(): void {
    this.ask();
  }

  override onClosed(type?: string): void {
    super.onClosed(type);
    this.answer(true);
  }

  private ask(): void {
    // Another question takes the place of one that has no answer yet.
    this.answer(true);
    this.open = this.data;
    const { __lblDesc, __icon, __checkTips, data } = this;
    const record = data?.itemRendererDate ?? null;
    __lblDesc.innerHTML = data?.message ?? '';
    __lblDesc.y = record ? this.textY : TEXT_ALONE;
    __icon.visible = record !== null;
    if (record) __icon.dataSource = record;
    __icon.refresh();
    __checkTips.label = data?.forRun ? 'Không hỏi lại đến khi thoát game' : 'Hôm nay không hỏi lại';
    __checkTips.visible = askMode(data?.type) === 'tick';
    // A tick of the last question must not switch this one off, least of all unseen.
    __checkTips.selected = false;
  }

  private buy(): void {
    const { data, __checkTips } = this;
    const ticked = __checkTips.visible && __checkTips.selected;
    data?.confirmHandler.call(data.aller, data.num, ticked);
    if (ticked) dontAskAgain(data?.type, data?.forRun);
    this.end(false);
  }

  private end(byCancel: boolean): void {
    this.answer(byCancel);
    this.close();
  }

  private answer(byCancel: boolean): void {
    const { open } = this;
    this.open = undefined;
    open?.closeHandler?.call(open.aller, byCancel, open.num);
  }
}
