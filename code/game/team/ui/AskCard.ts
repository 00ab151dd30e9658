import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { isTall } from '#game/mainscreen/screenSpace';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamUpEnterViewUI } from '#layouts/teamupui/TeamUpEnterViewUI';

/** Beside the reminders, which have more time; on phones at the top. On low screens what a map's player presses stands below. */
const CORNER = { x: -316, y: -172 };
const PRESSED = 52;
const TOP = 70;
const GAP = 8;
const LEFT = 'Còn %1 giây';
/** Cards in view. Each keeps its height: it might be just about to be pressed. */
const cards: (object | undefined)[] = [];

/** Somebody asks the player something: a card for each question. It answers no when the time is over; closed, it says nothing. */
export abstract class AskCard extends TeamUpEnterViewUI {
  protected abstract get question(): string;
  protected abstract get msLeft(): number;
  /** Nobody has answered it elsewhere. */
  protected abstract get isOpen(): boolean;
  protected abstract answer(agrees: boolean): void;

  protected override onEnable(): void {
    super.onEnable();
    this.stand();
    this.__txtAsk.text = this.question;
    this.onClick(this.__btnAgree, () => this.reply(true));
    this.onClick(this.__btnRefuse, () => this.reply(false));
    this.onClick(this.__closeBtn, () => this.destroy());
    this.follow();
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

  private stand(): void {
    const free = cards.findIndex((card) => !card);
    const place = free < 0 ? cards.length : free;
    cards[place] = this;
    this.whileShown(() => { cards[place] = undefined; });
    const above = place * (this.height + GAP);
    if (stage.onMobile) Common.layoutMgr.register(this, { x: 0, y: TOP + above }, 'abs', 't', 't');
    else Common.layoutMgr.register(this, { x: CORNER.x, y: CORNER.y - above - (isTall() ? 0 : PRESSED) }, 'abs', 'rb', 'rb');
  }
}
