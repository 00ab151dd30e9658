import { REG } from '#engine/ClassRegistry';
import { BlackGlowFilter, BlackGlowFilterColor, BlackGlowFilterStroke, glows } from '#engine/filters';
import { RichText } from '#engine/RichText';
import type { VerticalAlign } from '#engine/Text';
import type { TextAlign } from '#engine/text/TextBlock';

/** How a text is to look. Any object with these members will do, such as a label that it takes the place of. */
export interface TextOptions {
  width?: number;
  height?: number;
  color?: string;
  fontSize?: number;
  font?: string;
  leading?: number;
  align?: string;
  valign?: string;
  wordWrap?: boolean;
  italic?: boolean;
  bold?: boolean;
  visible?: boolean;
  padding?: number | string | readonly number[];
  bgColor?: string;
  borderColor?: string;
  text?: string | number;
  underline?: boolean;
  stroke?: number;
  strokeColor?: string;
}

const GAME_FONT = 'UTM Cafeta';

/**
 * Rich text made from a record of options; layouts set the members one by one instead. Tables and servers write line
 * breaks as a backslash and an n.
 */
export class HTMLDivCustom extends RichText {
  constructor(options?: TextOptions) {
    super();
    // Lines of a layout stand as they are written, unless it says otherwise.
    this.style.wordWrap = false;
    if (options) this.applyOptions(options);
  }

  /** Takes the size of the content, as `reckonSize` of the base; kept here for the callers that chain it. */
  override reckonSize(): void {
    this.autoSize();
    super.reckonSize();
  }

  override get text(): string { return super.text; }
  override set text(value: string | number) {
    this.innerHTML = String(value ?? '').replaceAll('\\n', '<br/>');
  }

  get color(): string { return this.style.color; }
  set color(value: string) { this.style.color = value; }

  get fontSize(): number { return this.style.fontSize; }
  set fontSize(value: number) { this.style.fontSize = value; }

  get font(): string { return this.style.family; }
  set font(value: string) { this.style.family = value; }

  get align(): TextAlign { return this.style.align; }
  set align(value: TextAlign) { this.style.align = value; }

  get valign(): VerticalAlign { return this.style.valign; }
  set valign(value: VerticalAlign) { this.style.valign = value; }

  get wordWrap(): boolean { return this.style.wordWrap; }
  set wordWrap(value: boolean) { this.style.wordWrap = value; }

  get leading(): number { return this.style.leading; }
  set leading(value: number) { this.style.leading = value; }

  get bold(): boolean { return this.style.bold; }
  set bold(value: boolean) { this.style.bold = value; }

  get weight(): number { return this.style.weight; }
  set weight(value: number) { this.style.weight = value; }

  get italic(): boolean { return this.style.italic; }
  set italic(value: boolean) { this.style.italic = value; }

  get underline(): boolean { return this.style.underline; }
  set underline(value: boolean) { this.style.underline = value; }

  /** "shrink" sets the letters smaller when a line is wider than the text. */
  get overflow(): string { return this.style.shrink ? 'shrink' : 'visible'; }
  set overflow(value: string) { this.style.shrink = value === 'shrink'; }

  get stroke(): number { return this.style.stroke; }
  set stroke(value: number) { this.style.stroke = value; }

  get strokeColor(): string { return this.style.strokeColor; }
  set strokeColor(value: string) { this.style.strokeColor = value; }

  /** An outline of so many equal halos: more of them make it firmer. */
  strokeFilter(strokeColor = BlackGlowFilterColor, stroke = BlackGlowFilterStroke, strength = 2, offX = 0, offY = 0): void {
    this.filters = glows(strokeColor, stroke, strength, offX, offY);
  }

  resetStrokeFilter(strokeColor?: string, stroke?: number): void {
    this.strokeFilter(strokeColor, stroke);
  }

  /** The usual outline, from the list that all texts share. */
  strokeFilterStatic(): void {
    this.filters = BlackGlowFilter;
  }

  private applyOptions(options: TextOptions): void {
    const { style } = this;
    style.width = options.width || 100;
    style.height = options.height || 100;
    if (options.width) this.width = options.width;
    if (options.height) this.height = options.height;
    style.color = options.color || '#ffffff';
    style.fontSize = options.fontSize || 18;
    style.family = options.font || GAME_FONT;
    style.leading = options.leading || 0;
    style.align = (options.align as TextAlign) || 'left';
    // Centred and right-aligned texts keep breaking as they did.
    if (style.align === 'left') style.wordWrap = Boolean(options.wordWrap);
    style.italic = Boolean(options.italic);
    style.bold = Boolean(options.bold);
    if (options.visible !== undefined) this.visible = options.visible;
    if (options.padding) style.padding = options.padding;
    if (options.valign) style.valign = options.valign as VerticalAlign;
    if (options.bgColor) style.bgColor = options.bgColor;
    if (options.borderColor) style.borderColor = options.borderColor;
    if (options.text) {
      this.text = options.text;
      if (options.underline) this.innerHTML = `<span style='text-decoration:underline;'>${this.innerHTML}</span>`;
    }
    if (options.stroke) {
      const usual = options.stroke === BlackGlowFilterStroke && (!options.strokeColor || options.strokeColor === BlackGlowFilterColor);
      if (usual) this.strokeFilterStatic();
      else this.strokeFilter(options.strokeColor || undefined, options.stroke);
    }
  }
}
REG('core.HTMLDivCustom', HTMLDivCustom);
