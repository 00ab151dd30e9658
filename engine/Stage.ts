import { device } from './device';
import { Sprite } from './Sprite';

/**
 * The root of the display tree, in page pixels (on phones in the pixels of its fixed design, scaled as a whole).
 * Raises "resize", key, focus and visibility events. The browser side fills in size, pointer and keys.
 */
export class Stage extends Sprite {
  /** Pointer position in stage pixels. */
  mouseX = 0;
  mouseY = 0;
  /** A phone or tablet; fixed for the run. */
  onMobile = device.onMobile;
  private _pageScale = 1;
  /** The page can be seen, and has the keys. */
  isVisible = true;
  isFocused = true;
  /** When the player last pressed a key or anything else, in frame time. */
  pressedAtMs = -Infinity;

  constructor() {
    super();
    this.name = 'stage';
    this.mouseEnabled = true;
    this.size(1920, 1080);
    this.setOnStage(true);
  }

  /** Page pixels per stage pixel. */
  get pageScale(): number { return this._pageScale; }
  set pageScale(value: number) {
    if (value === this._pageScale) return;
    this._pageScale = value;
    Sprite.edition += 1;
    this.drawAnew();
  }
}

export const stage = new Stage();
