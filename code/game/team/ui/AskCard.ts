import { frames } from '#engine/frames';
import { standAs } from '#game/mainscreen/screenPlan';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamUpEnterViewUI } from '#layouts/teamupui/TeamUpEnterViewUI';

const LEFT = 'Còn %1 giây';
/** The next card comes where the last one stood: the second press of a quick pair is none for it. */
const APART_MS = 500;
let answeredAtMs = -Infinity;

/** Somebody asks the player something: a card for each question. It answers no when the time is over; closed, it says nothing. */
export abstract class AskCard extends TeamUpEnterViewUI {
  protected abstract get question(): string;
  protected abstract get msLeft(): number;
  /** Nobody has answered it elsewhere. */
  protected abstract get isOpen(): boolean;
  protected abstract answer(agrees: boolean): void;

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'question');
    this.__txtAsk.text = this.question;
    this.onClick(this.__btnAgree, () => this.press(() => this.reply(true)));
    this.onClick(this.__btnRefuse, () => this.press(() => this.reply(false)));
    this.onClick(this.__closeBtn, () => this.press(() => this.destroy()));
    this.follow();
  }

  private press(act: () => void): void {
    if (frames.time - answeredAtMs < APART_MS) return;
    answeredAtMs = frames.time;
    act();
  }

  protected reply(agrees: boolean): void {
    this.destroy();
    this.answer(agrees);
  }

  protected follow(): void {
    const seconds = Math.floor(this.msLeft / 1000);
    this.__txtTime.text = StringUtils.format(LEFT, seconds);
    if (seconds <= 0) this.reply(false);
    else if (!this.isOpen) this.destroy();
  }
}
