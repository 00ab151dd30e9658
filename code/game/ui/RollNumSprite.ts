import { Image } from '#engine/Image';
import type { Picture } from '#engine/Picture';
import { pictures } from '#engine/pictures';
import { Tween } from '#engine/Tween';

/** One digit that rolls up to its value: two pictures take turns, and only one digit can be seen. */
export class RollNumSprite extends Image {
  _index = 0;
  _duration = 0;
  readonly _sign = '/';
  readonly _formatPng = '.png';
  readonly _skinPrefix: string;
  _curHeight = 0;
  readonly _img1 = this.addChild(new Image());
  readonly _img2 = this.addChild(new Image());
  private target = 0;

  constructor(atlas: string, prefix: string) {
    super();
    this._skinPrefix = atlas + this._sign + prefix;
    this._img1.skin = this._img2.skin = this.picturePath(0);
    this.measure();
  }

  /** Tells by "change" when its size is known. */
  get picture0(): Picture { return pictures.get(this.picturePath(0)); }

  /** Its pictures may have come only now. */
  measure(): void {
    const { width, height } = this._img1;
    this._curHeight = height;
    this._img2.y = height;
    this.size(width, height);
    this.clipRect = { x: 0, y: 0, width, height };
  }

  /** Rolls from 0 to a digit within so many milliseconds. */
  setTarget(num: number, duration: number): void {
    this.stop();
    this._index = 0;
    this.target = num;
    this._duration = num > 0 ? duration / num : 0;
    this._img1.skin = this._img2.skin = this.picturePath(0);
    this._img1.y = 0;
    this._img2.y = this._curHeight;
    if (num > 0) this.step(this._img1, this._img2);
  }

  override destroy(destroyChildren = true): void {
    this.stop();
    super.destroy(destroyChildren);
  }

  private step(shown: Image, next: Image): void {
    next.skin = this.picturePath(this._index + 1);
    next.y = this._curHeight;
    Tween.to(shown, { y: -this._curHeight }, this._duration);
    Tween.to(next, { y: 0 }, this._duration, null, () => {
      this._index += 1;
      if (this._index < this.target) this.step(next, shown);
    });
  }

  private stop(): void {
    Tween.clearAll(this._img1);
    Tween.clearAll(this._img2);
  }

  private picturePath(digit: number): string {
    return this._skinPrefix + digit + this._formatPng;
  }
}
