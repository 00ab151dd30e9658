/*
 * Holds the look of a text and reports writes to it through the callback given at construction.
 * Most setters bring their value into shape, store it and go through `changed`, which drops the
 * cached key before it calls back. The key is put together again when it is next read, so many
 * writes in a row cost no string building.
 */
import type { VerticalAlign } from './Text';
import type { TextAlign } from './text/TextBlock';
import { fontWeight, type FontWeight } from './text/TextStyle';

/** The style that a rich text starts from. Writing a member lays the text out again. */
export class RichTextStyle {
  private _color = '#ffffff';
  private _fontSize = 18;
  private _family = 'UTM Cafeta';
  private _leading = 0;
  private _align: TextAlign = 'left';
  private _valign: VerticalAlign = 'top';
  private _wordWrap = true;
  private _shrink = false;
  private _italic = false;
  private _weight: FontWeight = 400;
  private _underline = false;
  private _width: number | undefined;
  private _height: number | undefined;
  private _padding: readonly [top: number, right: number, bottom: number, left: number] = [0, 0, 0, 0];
  private _bgColor = '';
  private _borderColor = '';
  private _stroke = 0;
  private _strokeColor = '#000000';

  /**
   * Empty means not built yet. A built key holds its separators and so cannot be empty, which lets
   * `||=` tell the two apart.
   */
  private _key = '';

  constructor(private readonly tell: () => void) {}

  /** All that lines are broken by. */
  get key(): string {
    // Width, height, padding and vertical alignment are not part of it: writing them clears the
    // key too, but it comes out the same again.
    return (this._key ||= `${this._fontSize}|${this._weight}|${this._color}|${this._italic}|${this._underline}|${this._wordWrap}|${this._shrink}|${this._align}|${this._leading}|`);
  }

  /**
   * The key goes first, so that a callback which reads it at once gets the new one.
   */
  private changed(): void {
    this._key = '';
    this.tell();
  }

  get color(): string { return this._color; }
  /**
   * Unlike the other setters that report, this one stays silent when the value is the same.
   */
  set color(value: string) { if (value !== this._color) { this._color = value; this.changed(); } }

  get fontSize(): number { return this._fontSize; }
  /**
   * Zero and whatever is not a number become 18.
   */
  set fontSize(value: number) { this._fontSize = Number(value) || 18; this.changed(); }

  /** "18px name" */
  get font(): string { return `${this._fontSize}px ${this._family}`; }
  set font(value: string) {
    // "24px Arial" gives size 24 and the name "Arial"; "Arial" alone leaves the size as it is. The
    // name is stored before the size, since writing the size calls back.
    const found = /^\s*(?:(\d+(?:\.\d+)?)px\s+)?(.*)$/.exec(value);
    this._family = found?.[2] || this._family;
    if (found?.[1]) this.fontSize = Number(found[1]);
  }

  /** Any name: all texts are set in the game's font. */
  get family(): string { return this._family; }
  /**
   * Neither clears the key nor calls back; the name only shows in `font`.
   */
  set family(value: string) { this._family = value; }

  get leading(): number { return this._leading; }
  set leading(value: number) { this._leading = Number(value) || 0; this.changed(); }

  get align(): TextAlign { return this._align; }
  set align(value: TextAlign) { this._align = value; this.changed(); }

  get valign(): VerticalAlign { return this._valign; }
  set valign(value: VerticalAlign) { this._valign = value; this.changed(); }

  get wordWrap(): boolean { return this._wordWrap; }
  set wordWrap(value: boolean) { this._wordWrap = Boolean(value); this.changed(); }

  /** Sets the letters smaller when a line is wider than its room. */
  get shrink(): boolean { return this._shrink; }
  set shrink(value: boolean) { this._shrink = Boolean(value); this.changed(); }

  get italic(): boolean { return this._italic; }
  set italic(value: boolean) { this._italic = Boolean(value); this.changed(); }

  get bold(): boolean { return this._weight >= 700; }
  /**
   * Goes through `weight`, which reports the change. False sets 400 whatever the weight was
   * before, so a 600 is lost.
   */
  set bold(value: boolean) { this.weight = value ? 700 : 400; }

  get weight(): FontWeight { return this._weight; }
  set weight(value: number) { this._weight = fontWeight(value); this.changed(); }

  get underline(): boolean { return this._underline; }
  set underline(value: boolean) { this._underline = Boolean(value); this.changed(); }

  /** Room for the text when the node has no set size. */
  get width(): number | undefined { return this._width; }
  /**
   * Zero counts as not set and is kept as undefined.
   */
  set width(value: number | undefined) { this._width = value || undefined; this.changed(); }

  get height(): number | undefined { return this._height; }
  set height(value: number | undefined) { this._height = value || undefined; this.changed(); }

  /** Top, right, bottom, left; one number for all sides. */
  get padding(): readonly [top: number, right: number, bottom: number, left: number] { return this._padding; }
  set padding(value: number | string | readonly number[]) {
    // Missing sides follow the CSS order: 5 gives 5 on all sides, "4 8" gives 4, 8, 4, 8, and
    // "10,20,30" gives 10, 20, 30, 20. Parts of a string that are no numbers count as 0; the
    // entries of an array are taken as they are.
    const [top = 0, right = top, bottom = top, left = right] =
      typeof value === 'object'
        ? value
        : String(value)
            .split(/[\s,]+/)
            .map((part) => Number.parseFloat(part) || 0);
    this._padding = [top, right, bottom, left];
    this.changed();
  }

  get bgColor(): string { return this._bgColor; }
  set bgColor(value: string) { this._bgColor = value ?? ''; this.changed(); }

  get borderColor(): string { return this._borderColor; }
  set borderColor(value: string) { this._borderColor = value ?? ''; this.changed(); }

  get stroke(): number { return this._stroke; }
  set stroke(value: number) { this._stroke = Number(value) || 0; this.changed(); }

  get strokeColor(): string { return this._strokeColor; }
  set strokeColor(value: string) { this._strokeColor = value; this.changed(); }
}
