import { EngineViewBase } from './EngineViewBase';
import { runHandler, type HandlerLike } from './Handler';
import { popupManager } from './PopupManager';

/** A window that the popup manager shows, with an effect at its coming and going. `Data` is what it is opened with. */
export class Dialog<Data = unknown> extends EngineViewBase {
  /** A dimming mask lies below the dialog and takes clicks. */
  isModal = true;
  isPopupCenter = true;

  /**
   * Run with the dialog and what ends the effect. Null: the dialog is there, or gone, at once.
   * The end may come twice (a tween and its safety timer) or late: it counts once, for this opening or closing only.
   */
  popupEffect: HandlerLike = null;
  closeEffect: HandlerLike = null;

  #data: Data | undefined;

  protected override createChildren(): void {
    super.createChildren();
    // The gaps of a window belong to it; a layout or screen may let clicks through.
    this.mouseThrough = false;
  }

  /** What the opener handed over; set before the dialog comes onto the stage, and maybe again while it is shown. */
  get data(): Data {
    return this.#data as Data;
  }
  set data(value: Data) {
    this.#data = value;
  }

  override get comesBack(): boolean { return !this.autoDestroyAtClosed; }

  /** False as soon as the dialog begins to close. */
  override get isPopup(): boolean {
    return super.isPopup && !popupManager.isClosing(this);
  }

  popup(): void {
    popupManager.open(this);
  }

  close(type?: string): void {
    popupManager.close(this, type);
  }

  /** Another dialog that the mask of this one must not cover. */
  get maskPartner(): Dialog | null {
    return null;
  }

  /** The popup manager calls this when the dialog stands on the stage, before an effect begins: the place to set it. */
  beforeEffect(_opening: boolean): void {}

  /** The opening, effect included, is over. */
  onOpened(_param?: Data): void {}

  /** The dialog has left the stage. */
  onClosed(_type?: string): void {}

  protected override onDisable(): void {
    super.onDisable();
    popupManager.left(this);
  }

  /** @internal */
  runEffect(opening: boolean, done: () => void): void {
    this.beforeEffect(opening);
    const effect = opening ? this.popupEffect : this.closeEffect;
    if (effect) runHandler(effect, this, done);
    else done();
  }
}
