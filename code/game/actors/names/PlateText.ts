import { PlatePart } from './PlatePart';

/** Our letters draw smaller than those the sizes were chosen for. */
const SIZE = 1.2;
const FAMILY = '"Be Vietnam Pro", sans-serif';

let measurer: CanvasRenderingContext2D | null | undefined;

/** A line of text with a dark outline, so that it reads on any ground. */
export class PlateText extends PlatePart {
  strokeColor = '#000000';
  stroke = 1;
  private _text = '';
  private _fontSize = 14;
  private _width = 0;

  constructor(public color = '#ffffff', fontSize = 14) {
    super();
    this._fontSize = fontSize;
  }

  get text(): string { return this._text; }
  set text(value: string) {
    this._text = value;
    this._width = measure(value, this.font);
  }

  get fontSize(): number { return this._fontSize; }
  set fontSize(value: number) {
    this._fontSize = value;
    this._width = measure(this._text, this.font);
  }

  private get font(): string { return `700 ${this._fontSize * SIZE}px ${FAMILY}`; }

  /** The drawn width of the text. */
  get width(): number { return this._width; }
  get height(): number { return Math.ceil(this._fontSize * SIZE * 1.16); }

  override paint(pen: CanvasRenderingContext2D): void {
    pen.font = this.font;
    pen.textBaseline = 'alphabetic';
    const baseline = this._fontSize * SIZE * 0.96;
    if (this.stroke > 0) {
      pen.lineJoin = 'round';
      pen.lineWidth = this.stroke * 2 + 1;
      pen.strokeStyle = this.strokeColor;
      pen.strokeText(this._text, 0, baseline);
    }
    pen.fillStyle = this.color;
    pen.fillText(this._text, 0, baseline);
  }
}

/** Without a page, as in tests, letters count as half as wide as high. */
function measure(text: string, font: string): number {
  if (measurer === undefined) measurer = typeof document === 'undefined' ? null : document.createElement('canvas').getContext('2d');
  if (!measurer) return text.length * 9;
  measurer.font = font;
  return Math.ceil(measurer.measureText(text).width);
}
