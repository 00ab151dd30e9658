/*
 * Breaks a sentence into lines and draws them centred on a dark rounded box whose tip points down.
 * The constructor fixes the lines first, because width and height are reckoned from them; painting
 * only reads the result, so new words need a new part.
 */
import { readableSize } from '#engine/text/letterStretch';
import { textWidth } from '#engine/text/measure';
import { PlatePart } from './PlatePart';

const SIZE = 15;
const WEIGHT = 600;
/** By the size of its letters. */
const LEADING = 1.4;
const MOST_WIDTH = 15.3;
const EDGE = 12;
const TIP = 9;

/** What somebody says, in a bubble over his name. */
export class PlateSpeech extends PlatePart {
  private readonly size = readableSize(SIZE);
  readonly lines: readonly string[];
  readonly width: number;
  readonly height: number;

  constructor(words: string) {
    super();
    // At least one line comes back, an empty one for empty words, so the maximum below has a value
    // to work on.
    this.lines = broken(words, this.size);
    this.width = Math.ceil(Math.max(...this.lines.map((line) => widthOf(line, this.size)))) + 2 * EDGE;
    this.height = Math.round(this.lines.length * LEADING * this.size) + EDGE + TIP;
  }

  /** What three lines take. */
  static get room(): { width: number; height: number } {
    const size = readableSize(SIZE);
    return { width: MOST_WIDTH * size + 2 * EDGE, height: 3 * LEADING * size + EDGE + TIP };
  }

  override paint(pen: CanvasRenderingContext2D): void {
    const { width, height, size } = this;
    const bottom = height - TIP;
    pen.beginPath();
    pen.roundRect(1, 1, width - 2, bottom - 2, 8);
    pen.moveTo(width / 2 - TIP, bottom - 2);
    pen.lineTo(width / 2, height - 1);
    pen.lineTo(width / 2 + TIP, bottom - 2);
    pen.fillStyle = 'rgba(18, 22, 31, 0.9)';
    pen.fill();
    // A new path, so that the border follows the box alone and not the tip.
    pen.beginPath();
    pen.roundRect(1, 1, width - 2, bottom - 2, 8);
    pen.strokeStyle = '#7d5d2b';
    pen.lineWidth = 1;
    pen.stroke();
    pen.font = `${WEIGHT} ${size}px "Be Vietnam Pro", sans-serif`;
    pen.textBaseline = 'alphabetic';
    pen.fillStyle = '#fff4de';
    this.lines.forEach((line, i) => pen.fillText(line, (width - widthOf(line, size)) / 2, EDGE / 2 + (i + 0.76) * LEADING * size));
  }
}

const widthOf = (line: string, size: number): number => textWidth(line, size, WEIGHT);

/** Lines of nearly one length: a last line of one word looks forgotten. */
function broken(words: string, size: number): string[] {
  // With letters of 15 pixels the limit is 229.5. Words 300 wide need two lines, so each may take
  // 300 / 2 + 24 = 174.
  const [widest, whole] = [MOST_WIDTH * size, widthOf(words, size)];
  const most = Math.min(widest, whole / Math.ceil(whole / widest) + 24);
  const lines = [''];
  for (const word of words.split(' ')) {
    const longer = `${lines.at(-1)} ${word}`.trim();
    // A word wider than the limit still goes on an empty line, and the bubble widens with it.
    if (lines.at(-1) && widthOf(longer, size) > most) lines.push(word);
    else lines[lines.length - 1] = longer;
  }
  return lines;
}
