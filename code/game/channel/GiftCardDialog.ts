/*
 * Shows one gift in a window and redraws it when its offer changes. `begin` ties the window to the
 * card in its data, on opening and again when another takes its place. `fill` then derives words,
 * rewards and buttons from the offer, or closes the window when the gift is gone or no longer
 * runs. A typed code goes through `redeem`, whose answer may come after the card has changed.
 */
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { claim, isReady, type Offer } from '#game/activity/claim';
import type { Step } from '#game/activity/contentTypes';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { HttpAdapter } from '#game/player/HttpAdapter';
import { showRewards } from '#game/ui/cell/showRewards';
import { GiftCardDialogUI } from '#layouts/common/GiftCardDialogUI';
import { cardInView, type GiftCard } from './GiftCard';

const PICTURE = 'channels/gift.png';
const CLAIM = 'Nhận quà';
const BUTTONS = { left: 236, width: 400, gap: 12 };

/** A gift that has a window for itself. It closes when the gift was taken, and keeps a code that has not done its work. */
export class GiftCardDialog extends GiftCardDialogUI<GiftCard> {
  override _closeOther = false;
  private readonly codes = new HttpAdapter();
  private readonly buttons = [this.__btn1, this.__btn2, this.__btn3];
  private steps: readonly Step[] = [];
  private isAsking = false;
  private endHearing: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    // The step is looked up at the press, so one binding serves although `fill` replaces `steps`.
    this.buttons.forEach((button, i) => this.onClick(button, () => claim(this.steps[i])));
    this.hear(this.__input, Events.enter, this.redeem);
    this.whileShown(() => { cardInView.offer = undefined; });
    this.begin();
  }

  /** Another card takes its place. */
  reOpen(): void {
    this.begin();
  }

  private begin(): void {
    const { offer, opened } = this.data!;
    cardInView.offer = offer;
    this.__input.text = '';
    // `redeem` leaves this set when its card was replaced, so the new card has to clear it.
    this.isAsking = false;
    // The window can outlive an offer; without this the former one would go on redrawing it.
    this.endHearing?.();
    this.endHearing = this.hear(offer, 'commonMaindataChanged', this.fill);
    this.keepDrawn(this.fill);
    opened?.();
  }

  private fill(): void {
    const { offer, picture = PICTURE, takesCode = false } = this.data!;
    const { lines, steps } = offer.content;
    const part = lines?.(offer)[0]?.parts[0];
    if (part?.isGone || !Logics.funnyActLogic.isRunning(offer)) return this.close();
    this.__frame.title = offer.name;
    this.__img.skin = picture;
    this.__desc.innerHTML = offer.desc;
    this.__boxCode.visible = takesCode;
    showRewards(this.__listAward, part?.items ?? []);
    // A code goes before the part's own `send`; with neither there is no claim button.
    const own: readonly Step[] = takesCode ? [{ label: CLAIM, send: () => void this.redeem() }] : part?.send ? [{ label: CLAIM, ...(part as Offer) }] : [];
    this.steps = [...own, ...(steps?.(offer) ?? []).filter(({ isGone }) => !isGone)];
    this.showButtons(own.length > 0);
  }

  private showButtons(hasClaim: boolean): void {
    const { steps, buttons } = this;
    // Two steps give (400 - 12) / 2 = 194, cut to 190 below; three give about 125. No steps give
    // Infinity, which is never used because every button is then hidden.
    const width = (BUTTONS.width - BUTTONS.gap * (steps.length - 1)) / steps.length;
    buttons.forEach((button, i) => {
      const step = steps[i];
      button.visible = step !== undefined;
      if (!step) return;
      const isClaim = hasClaim && i === 0;
      assign(button, {
        label: step.label,
        width: Math.min(190, width),
        x: BUTTONS.left + i * (Math.min(190, width) + BUTTONS.gap),
        gray: step.refusal !== undefined,
        disabled: isClaim && this.isAsking,
      });
      if (isClaim) this.__dot.x = button.x + button.width - 14;
    });
    this.__dot.visible = hasClaim && !this.data!.takesCode && isReady(steps[0]);
  }

  private async redeem(): Promise<void> {
    if (this.isAsking) return;
    // Kept over the wait, since `data` may be another card by the time of the answer.
    const card = this.data!;
    const code = this.__input.text.trim();
    if (!HttpAdapter.isValidCDKey(code)) return Logics.messageLogic.showSystemTips(StringTable.wrongGiftCode);
    this.isAsking = true;
    // Draws the claim button disabled while the answer is awaited.
    this.fill();
    const isDone = await this.codes.getGift(1, code);
    if (isDone) card.redeemed?.();
    // The player may have closed it meanwhile, or look at another gift.
    if (this.destroyed || this.data !== card) return;
    this.isAsking = false;
    // Only the code that was sent is cleared; one typed during the wait stays.
    if (isDone && this.__input.text.trim() === code) this.__input.text = '';
    if (this.isPopup) this.fill();
  }
}
