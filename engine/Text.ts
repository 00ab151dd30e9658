import { BlackGlowFilter, BlackGlowFilterColor, BlackGlowFilterStroke, glows } from './filters';
import type { Pen } from './Pen';
import { Changed, type Rectangle, Sprite } from './Sprite';
import { outline } from './text/outline';
import { cutLines, layOut, type TextAlign, type TextBlock, writtenArea } from './text/TextBlock';
import { lineHeight } from './text/measure';
import { fontWeight, type FontWeight } from './text/TextStyle';

export type VerticalAlign = 'top' | 'middle' | 'bottom';
type Overflow = 'visible' | 'hidden' | 'scroll' | 'shrink';

/** Letters shrink to this size to fit. What does not fit even then is cut off in letters that can be read. */
const LEAST_SIZE = 8;
const CUT_SIZE = 12;

/** Text in one style. Its size is known as soon as it is set. */
export class Text extends Sprite {
  private _text = '';
  private _font = 'UTM Cafeta';
  private _fontSize = 16;
  private _color = '#fff4de';
  private _weight: FontWeight = 400;
  private _italic = false;
  private _underline = false;
  private _align: TextAlign = 'left';
  private _valign: VerticalAlign = 'top';
  private _wordWrap = false;
  private _leading = 0;
  private _overflow: Overflow = 'visible';
  private _stroke = 0;
  private _strokeColor = '#000000';
  private block: TextBlock | null = null;

  constructor(text = '') {
    super();
    this.text = text;
  }

  /** An outline of so many equal halos. */
  strokeFilter(strokeColor = BlackGlowFilterColor, stroke = BlackGlowFilterStroke, strength = 2, offX = 0, offY = 0): void {
    this.filters = glows(strokeColor, stroke, strength, offX, offY);
  }

  /** The usual outline, from the list that all texts share. */
  strokeFilterStatic(): void {
    this.filters = BlackGlowFilter;
  }

  get text(): string { return this._text; }
  /** A number is shown as its digits; nothing as an empty text. */
  set text(value: string | number) {
    const next = String(value ?? '');
    if (next !== this._text) { this._text = next; this.layoutChanged(); }
  }

  /** Any name: all texts are set in the game's font. */
  get font(): string { return this._font; }
  set font(value: string) { this._font = value; }

  get fontSize(): number { return this._fontSize; }
  set fontSize(value: number) {
    const next = Number(value) || 16;
    if (next !== this._fontSize) { this._fontSize = next; this.layoutChanged(); }
  }

  get color(): string { return this._color; }
  set color(value: string) {
    if (value === this._color) return;
    this._color = value;
    this.block = null;
    this.invalidate(Changed.content);
  }

  get bold(): boolean { return this._weight >= 700; }
  set bold(value: boolean) { this.weight = value ? 700 : 400; }

  /** 400, 600, 700 or 800. */
  get weight(): number { return this._weight; }
  set weight(value: number) {
    const next = fontWeight(value);
    if (next !== this._weight) { this._weight = next; this.layoutChanged(); }
  }

  get italic(): boolean { return this._italic; }
  set italic(value: boolean) { this._italic = Boolean(value); this.layoutChanged(); }

  get underline(): boolean { return this._underline; }
  set underline(value: boolean) { this._underline = Boolean(value); this.layoutChanged(); }

  get align(): TextAlign { return this._align; }
  set align(value: TextAlign) { if (value !== this._align) { this._align = value; this.layoutChanged(); } }

  get valign(): VerticalAlign { return this._valign; }
  set valign(value: VerticalAlign) { this._valign = value; this.invalidate(Changed.content); }

  /** Breaks lines at the set width. */
  get wordWrap(): boolean { return this._wordWrap; }
  set wordWrap(value: boolean) {
    const next = Boolean(value);
    if (next !== this._wordWrap) { this._wordWrap = next; this.layoutChanged(); }
  }

  /** Pixels added between lines. */
  get leading(): number { return this._leading; }
  set leading(value: number) { this._leading = Number(value) || 0; this.layoutChanged(); }

  /** "hidden" clips at the set size, "shrink" makes the letters smaller until they fit, and cuts off what never does. */
  get overflow(): Overflow { return this._overflow; }
  set overflow(value: Overflow) {
    this._overflow = value;
    this.clip();
    this.layoutChanged();
  }

  /** Outline around the letters, in pixels. */
  get stroke(): number { return this._stroke; }
  set stroke(value: number) { this._stroke = Number(value) || 0; this.invalidate(Changed.content); }

  get strokeColor(): string { return this._strokeColor; }
  set strokeColor(value: string) { this._strokeColor = value; this.invalidate(Changed.content); }

  /** Width of what is written, whatever size was set. */
  get textWidth(): number { return this.laidOut.width; }
  get lineCount(): number { return this.laidOut.lines.length; }
  /** Where its letters stand. */
  get written(): Rectangle { return writtenArea(this.laidOut, 0, this.textTop); }

  override paint(pen: Pen): void {
    super.paint(pen);
    if (!this._text) return;
    const block = this.laidOut;
    pen.text(
      this._overflow === 'shrink' ? cutLines(block) : block,
      0,
      this.textTop,
      outline(this._stroke, this._strokeColor, this.filters),
    );
  }

  protected override measureWidth(): number { return this.laidOut.width; }
  protected override measureHeight(): number { return this.laidOut.height; }

  protected override sizeChanged(): void {
    this.block = null;
    this.clip();
    this.invalidate(Changed.content);
  }

  private clip(): void {
    const clips = this._overflow === 'hidden' || this._overflow === 'scroll';
    if (clips && (this.hasWidth || this.hasHeight)) this.clipRect = { x: 0, y: 0, width: this.width, height: this.height };
    else if (this.clipRect) this.clipRect = null;
  }

  private get textTop(): number {
    const free = this.height - this.laidOut.height;
    return this._valign === 'middle' ? free / 2 : this._valign === 'bottom' ? free : 0;
  }

  private get laidOut(): TextBlock {
    return (this.block ??= this.layOut());
  }

  private layOut(): TextBlock {
    const block = this.layOutAt(this._fontSize);
    if (this._overflow !== 'shrink' || !this.hasWidth) return block;
    // No letters make a line lower than it is at least.
    const height = this.hasHeight ? Math.max(this.height, lineHeight(0)) : Infinity;
    const fits = (tried: TextBlock): boolean => tried.width <= this.width && tried.height <= height;
    let size = this._fontSize;
    let smaller = block;
    while (!fits(smaller) && size > LEAST_SIZE) smaller = this.layOutAt(--size);
    return smaller.width > this.width ? this.layOutAt(Math.min(this._fontSize, CUT_SIZE)) : smaller;
  }

  private layOutAt(size: number): TextBlock {
    const style = { size, weight: this._weight, color: this._color, italic: this._italic, underline: this._underline };
    const boxWidth = this.hasWidth ? this.width : undefined;
    return layOut([{ text: this._text, style }], {
      wrapWidth: this._wordWrap && boxWidth ? boxWidth : Infinity,
      boxWidth, align: this._align, leading: this._leading,
    });
  }

  private layoutChanged(): void {
    this.block = null;
    this.invalidate(Changed.content | Changed.size | Changed.place);
    if (!this.hasWidth || !this.hasHeight) this.raiseResize();
  }
}
