import type { Pen } from './Pen';
import { PictureNode } from './PictureNode';
import { Changed } from './Sprite';

/** Text made of picture glyphs: one row of equal cells, one per character of `sheet`. */
export class FontClip extends PictureNode {
  private _sheet = '';
  private letters: readonly string[] = [];
  private _value = '';
  private _spaceX = 0;
  private _align: 'left' | 'center' | 'right' = 'left';
  /** Places in the sheet of the characters to show; null when to be found anew. */
  private shown: number[] | null = null;

  /** The characters of the picture, in order. */
  get sheet(): string { return this._sheet; }
  set sheet(value: string) {
    this._sheet = String(value ?? '');
    this.letters = Array.from(this._sheet);
    this.change();
  }

  /** A number is shown as its digits. Characters that the sheet lacks take no room. */
  get value(): string { return this._value; }
  set value(value: string | number) {
    const next = String(value ?? '');
    if (next === this._value) return;
    this._value = next;
    this.change();
  }

  /** Gap between glyphs; negative to overlap. */
  get spaceX(): number { return this._spaceX; }
  set spaceX(value: number) {
    this._spaceX = Number(value) || 0;
    this.change();
  }

  /** Where the row stands within a set width. */
  get align(): 'left' | 'center' | 'right' { return this._align; }
  set align(value: 'left' | 'center' | 'right') {
    this._align = value;
    this.invalidate(Changed.content);
  }

  override paint(pen: Pen): void {
    super.paint(pen);
    const { picture, glyphs } = this;
    if (!picture?.hasSize || !glyphs.length) return;
    const cell = this.cellWidth;
    const free = this.width - this.measureWidth();
    let x = this._align === 'center' ? free / 2 : this._align === 'right' ? free : 0;
    for (const index of glyphs) {
      pen.glyph(picture, x, 0, cell, picture.height, index, this.letters.length);
      x += cell + this._spaceX;
    }
  }

  protected override measureWidth(): number {
    const count = this.glyphs.length;
    return count ? Math.max(0, count * this.cellWidth + (count - 1) * this._spaceX) : 0;
  }

  protected override measureHeight(): number { return this.picture?.height ?? 0; }

  private get cellWidth(): number {
    return this.letters.length ? (this.picture?.width ?? 0) / this.letters.length : 0;
  }

  private get glyphs(): readonly number[] {
    return (this.shown ??= Array.from(this._value, (letter) => this.letters.indexOf(letter)).filter((index) => index >= 0));
  }

  private change(): void {
    this.shown = null;
    this.contentResized();
  }
}
