/*
 * Shows one text at a time as a strip that lives on the stage only while it runs. `showNext` puts
 * the strip there, which makes `onEnable` start the movement, and the end of the movement calls
 * `showNext` again until nothing waits.
 */
import { popupManager } from '#engine/PopupManager';
import { stage } from '#engine/Stage';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { StringUtils } from '#game/utils/StringUtils';
import { MarqueeTextUI } from '#layouts/message/MarqueeTextUI';
import { newsSize } from './newsSize';

const PIXELS_PER_SECOND = 90;
/** So much is free there beside what a phone's player presses. */
const PHONE_WIDTH = 560;

/** News that run from right to left. A new text takes the place of the one that runs. */
export class MarqueeText extends MarqueeTextUI {
  private readonly waiting: string[] = [];
  private running = '';

  constructor() {
    super();
    if (stage.onMobile) {
      // Must come before the width is overwritten: a strip of 800 gives up 240, and the mask loses
      // the same 240.
      this.__mask.width -= this.width - PHONE_WIDTH;
      this.width = this.__bg.width = PHONE_WIDTH;
    }
    const { width, height } = this.__mask;
    this.__mask.clipRect = { x: 0, y: 0, width, height };
    standAs(this, 'news');
    for (const change of ['open', 'close']) popupManager.on(change, this, arrangeSoon);
  }

  appendText(text: string, atHead = false): void {
    if (text === this.running || this.waiting.includes(text)) return;
    if (atHead) this.waiting.unshift(text);
    else this.waiting.push(text);
    this.showNext();
  }

  clear(): void {
    this.waiting.length = 0;
  }

  private showNext(): void {
    // Taken off first, so that adding it again runs `onEnable` for the new text.
    this.removeSelf();
    this.running = this.waiting.shift() ?? '';
    if (this.running) Game.tipsSprite.addChild(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    const { __textTips, __mask } = this;
    __textTips.innerHTML = StringUtils.format(StringTable.COLOR_STRING_STYLE_SIZE, '#E4DBAE', newsSize(), this.running);
    __textTips.x = __mask.width;
    // With a mask of 400 and a text of 500 the way is 900: it ends at -500, wholly out of sight,
    // after 10 seconds.
    const way = __mask.width + __textTips.contextWidth;
    this.tween(__textTips, { x: __mask.width - way }, (way / PIXELS_PER_SECOND) * 1000, null, () => this.showNext());
  }
}
