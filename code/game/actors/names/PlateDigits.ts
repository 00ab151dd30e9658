/*
 * Draws a number by cutting its characters out of a picture sheet. The sheet may arrive late:
 * until then the part has no picture to paint, and `changed` tells the plate to lay itself out
 * again.
 */
import { PlatePart } from './PlatePart';
import { platePicture, type PlatePicture } from './platePictures';

/** The characters of most sheets. */
const DIGITS = '0123456789+-%.';

/** A number in picture digits: one row of equal cells, one for each character of the sheet. */
export class PlateDigits extends PlatePart {
  private picture: PlatePicture | null = null;
  private skin = '';
  private letters: string[] = [];
  private _value = '';
  /**
   * Negative, so that neighbouring cells overlap.
   */
  spaceX = -8;

  constructor(private readonly changed: () => void) {
    super();
  }

  setSkin(address: string, sheet = DIGITS): void {
    this.letters = [...sheet];
    if (address === this.skin) return;
    this.skin = address;
    // Leaves the old sheet's waiting list first, or its arrival would still call `changed`.
    this.picture?.waiting.delete(this.changed);
    this.picture = platePicture(address);
    if (!this.picture.image) this.picture.waiting.add(this.changed);
  }

  get value(): string { return this._value; }
  set value(value: string | number) { this._value = String(value); }

  private get cell(): number { return this.picture && this.letters.length ? this.picture.width / this.letters.length : 0; }

  get width(): number {
    // Counts only characters on the sheet, as `paint` does. Three of them in cells of 20 take 3 *
    // 20 - 2 * 8 = 44.
    const count = [...this._value].filter((letter) => this.letters.includes(letter)).length;
    return count ? count * this.cell + (count - 1) * this.spaceX : 0;
  }
  get height(): number { return this.picture?.height ?? 0; }

  override paint(pen: CanvasRenderingContext2D): void {
    if (!this.picture?.image) return;
    const { cell, height } = this;
    let x = 0;
    for (const letter of this._value) {
      const at = this.letters.indexOf(letter);
      // A character that the sheet lacks is skipped without leaving a gap.
      if (at < 0) continue;
      pen.drawImage(this.picture.image, at * cell, 0, cell, height, x, 0, cell, height);
      x += cell + this.spaceX;
    }
  }

  override destroy(): void {
    super.destroy();
    // A sheet arriving later must not call back for a part that is gone.
    this.picture?.waiting.delete(this.changed);
    this.picture = null;
  }
}
