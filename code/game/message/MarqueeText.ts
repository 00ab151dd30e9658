import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { StringUtils } from '#game/utils/StringUtils';
import { MarqueeTextUI } from '#layouts/message/MarqueeTextUI';
import { newsSize } from './newsSize';
import { windowTop } from './windowTop';

const TOP = 120;
/** A tip above a question takes so much. */
const TIP = 100;
const PIXELS_PER_SECOND = 90;

/** News that run from right to left under the upper edge. A new text takes the place of the one that runs. */
export class MarqueeText extends MarqueeTextUI {
  private readonly waiting: string[] = [];
  private running = '';

  constructor() {
    super();
    const { width, height } = this.__mask;
    this.__mask.clipRect = { x: 0, y: 0, width, height };
    popupManager.on('open', this, this.place);
  }

  /** Under the upper edge; where a window, or a tip above it, has no other place they run along the foot of the screen, to the text's end. */
  private place(): void {
    const isFree = (windowTop() ?? Infinity) >= TOP + this.height + TIP;
    Common.layoutMgr.register(this, { x: 0, y: isFree ? TOP : 0 }, 'abs', isFree ? 't' : 'b', isFree ? 't' : 'b');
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
    this.removeSelf();
    this.running = this.waiting.shift() ?? '';
    if (this.running) Game.tipsSprite.addChild(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.place();
    const { __textTips, __mask } = this;
    __textTips.innerHTML = StringUtils.format(StringTable.COLOR_STRING_STYLE_SIZE, '#E4DBAE', newsSize(), this.running);
    __textTips.x = __mask.width;
    const way = __mask.width + __textTips.contextWidth;
    this.tween(__textTips, { x: __mask.width - way }, (way / PIXELS_PER_SECOND) * 1000, null, () => this.showNext());
  }
}
