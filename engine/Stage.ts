import { device } from './device';
import { type Point, Sprite } from './Sprite';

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
  private _interfaceScale = 1;
  /** The page can be seen, and has the keys. */
  isVisible = true;
  /** Somebody plays, or the role does by himself: a phone's screen stays on. */
  isPlayed = true;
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
    const isOther = value !== this._pageScale;
    this._pageScale = value;
    if (isOther) this.drawAllAnew();
  }

  /** So large the interface is on the stage: on small desktop pages smaller than it was designed. */
  get interfaceScale(): number { return this._interfaceScale; }
  set interfaceScale(value: number) {
    const isOther = value !== this._interfaceScale;
    this._interfaceScale = value;
    if (isOther) this.drawAllAnew();
  }

  /** Where the pointer is, or the player has pressed last, in the units in which windows and tips stand. */
  get pointer(): Point { return { x: this.mouseX / this._interfaceScale, y: this.mouseY / this._interfaceScale }; }

  private drawAllAnew(): void {
    Sprite.edition += 1;
    this.drawAnew();
  }
}

export const stage = new Stage();
