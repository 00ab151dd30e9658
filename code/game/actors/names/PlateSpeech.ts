import { textWidth } from '#engine/text/measure';
import { PlatePart } from './PlatePart';

const SIZE = 15;
const LEADING = 21;
const WEIGHT = 600;
const MOST_WIDTH = 230;
const EDGE = 12;
const TIP = 9;

/** What somebody says, in a bubble over his name. */
export class PlateSpeech extends PlatePart {
  readonly lines: readonly string[];
  readonly width: number;
  readonly height: number;

  constructor(words: string) {
    super();
    this.lines = broken(words);
    this.width = Math.ceil(Math.max(...this.lines.map(widthOf))) + 2 * EDGE;
    this.height = this.lines.length * LEADING + EDGE + TIP;
  }

  override paint(pen: CanvasRenderingContext2D): void {
    const { width, height } = this;
    const bottom = height - TIP;
    pen.beginPath();
    pen.roundRect(1, 1, width - 2, bottom - 2, 8);
    pen.moveTo(width / 2 - TIP, bottom - 2);
    pen.lineTo(width / 2, height - 1);
    pen.lineTo(width / 2 + TIP, bottom - 2);
    pen.fillStyle = 'rgba(18, 22, 31, 0.9)';
    pen.fill();
    pen.beginPath();
    pen.roundRect(1, 1, width - 2, bottom - 2, 8);
    pen.strokeStyle = '#7d5d2b';
    pen.lineWidth = 1;
    pen.stroke();
    pen.font = `${WEIGHT} ${SIZE}px "Be Vietnam Pro", sans-serif`;
    pen.textBaseline = 'alphabetic';
    pen.fillStyle = '#fff4de';
    this.lines.forEach((line, i) => pen.fillText(line, (width - widthOf(line)) / 2, EDGE / 2 + (i + 0.76) * LEADING));
  }
}

const widthOf = (line: string): number => textWidth(line, SIZE, WEIGHT);

/** Lines of nearly one length: a last line of one word looks forgotten. */
function broken(words: string): string[] {
  const most = Math.min(MOST_WIDTH, widthOf(words) / Math.ceil(widthOf(words) / MOST_WIDTH) + 24);
  const lines = [''];
  for (const word of words.split(' ')) {
    const longer = `${lines.at(-1)} ${word}`.trim();
    if (lines.at(-1) && widthOf(longer) > most) lines.push(word);
    else lines[lines.length - 1] = longer;
  }
  return lines;
}
