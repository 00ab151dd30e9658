import { readableSize } from '#engine/text/letterStretch';
import { textWidth } from '#engine/text/measure';
import { PlatePart } from './PlatePart';

/** Our letters draw smaller than those the sizes were chosen for: 14 becomes 16. */
const SIZE = 8 / 7;
const WEIGHT = 600;
const FAMILY = '"Be Vietnam Pro", sans-serif';

/** A line of text with a dark outline, so that it reads on any ground. */
export class PlateText extends PlatePart {
  strokeColor = '#000000';
  stroke = 1;
  private _text = '';
  private _fontSize = 14;
  private _width = 0;
  /** For letters of this size. */
  private measured = 0;

  constructor(public color = '#ffffff', fontSize = 14) {
    super();
    this._fontSize = fontSize;
  }

  get text(): string { return this._text; }
  set text(value: string) {
    this._text = value;
    this.measured = 0;
  }

  get fontSize(): number { return this._fontSize; }
  set fontSize(value: number) { this._fontSize = value; }

  private get size(): number { return readableSize(this._fontSize * SIZE); }
  private get font(): string { return `${WEIGHT} ${this.size}px ${FAMILY}`; }

  /** The drawn width of the text. */
  get width(): number {
    const { size } = this;
    if (size !== this.measured) {
      this.measured = size;
      this._width = Math.ceil(textWidth(this._text, size, WEIGHT));
    }
    return this._width;
  }
  get height(): number { return Math.ceil(this.size * 1.16); }

  override paint(pen: CanvasRenderingContext2D): void {
    pen.font = this.font;
    pen.textBaseline = 'alphabetic';
    const baseline = this.size * 0.96;
    if (this.stroke > 0) {
      pen.lineJoin = 'round';
      pen.lineWidth = this.stroke * 2;
      pen.strokeStyle = this.strokeColor;
      pen.strokeText(this._text, 0, baseline);
    }
    pen.fillStyle = this.color;
    pen.fillText(this._text, 0, baseline);
  }
}
