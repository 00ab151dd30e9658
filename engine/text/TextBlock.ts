import { lineHeight, textWidth, widthBetween } from './measure';
import type { FontWeight, TextStyle } from './TextStyle';

/** A piece of text in one style, or a picture that stands in the text. */
export interface TextRun {
  readonly text: string;
  readonly style: TextStyle;
  /** Target of the link that the run belongs to. */
  readonly link?: string;
  readonly picture?: { readonly url: string; readonly width: number; readonly height: number };
}

export interface TextLine {
  readonly runs: readonly TextRun[];
  /** Without blanks at the end. */
  readonly width: number;
  readonly height: number;
  readonly y: number;
}

/** Text broken into lines: all that drawing, measuring and pressing links need. */
export interface TextBlock {
  readonly lines: readonly TextLine[];
  /** Of the widest line, and of all lines. */
  readonly width: number;
  readonly height: number;
  /** Room in which the lines are aligned. */
  readonly boxWidth: number;
  readonly align: TextAlign;
  /** Belongs to the renderer: blocks that come again and again are worked out once. */
  written: unknown;
}

export type TextAlign = 'left' | 'center' | 'right';

interface BlockOptions {
  /** Lines are broken to fit; Infinity for none. */
  wrapWidth: number;
  /** For alignment; the widest line when not given. */
  boxWidth?: number;
  align?: TextAlign;
  /** Added between lines. */
  leading?: number;
}

const BLANK = 32;

/** Breaks runs into lines: at line breaks, between words, and inside a word that is wider than a line. */
export function layOut(runs: readonly TextRun[], options: BlockOptions): TextBlock {
  const { wrapWidth, align = 'left', leading = 0 } = options;
  const lines: TextLine[] = [];
  let width = 0;
  let y = 0;
  for (const line of align === 'center' ? evenLines(runs, wrapWidth) : new Breaker(runs, wrapWidth).lines()) {
    lines.push({ ...line, y });
    width = Math.max(width, line.width);
    y += line.height + leading;
  }
  const height = lines.length ? y - leading : 0;
  return { lines, width, height, boxWidth: options.boxWidth ?? width, align, written: null };
}

/** Halvings of the room that is too wide: then the lines differ by less than a word. */
const EVENINGS = 5;

/** Centred lines are about equally long: they have the narrowest room in which they are no more, no word is cut and no "tầng 1" parted. */
function evenLines(runs: readonly TextRun[], wrapWidth: number): readonly Omit<TextLine, 'y'>[] {
  const first = new Breaker(runs, wrapWidth);
  let lines = first.lines();
  if (!first.hasTurned || first.hasCut) return lines;
  let [tooNarrow, wide] = [wrapWidth / 2, wrapWidth];
  for (let i = 0; i < EVENINGS; i++) {
    const width = (tooNarrow + wide) / 2;
    const tried = new Breaker(runs, width);
    const narrower = tried.lines();
    if (tried.hasCut || narrower.length > lines.length || (beginsWithNumber(narrower) && !beginsWithNumber(lines))) tooNarrow = width;
    else [wide, lines] = [width, narrower];
  }
  return lines;
}

const beginsWithNumber = (lines: readonly Pick<TextLine, 'runs'>[]): boolean => lines.some(({ runs: [first] }, i) => i > 0 && /^\d/.test(first?.text ?? ''));

/** Left edge of a line within its box. */
export function lineX(block: TextBlock, line: Pick<TextLine, 'width'>): number {
  const free = block.boxWidth - line.width;
  return block.align === 'center' ? free / 2 : block.align === 'right' ? free : 0;
}

/** What is written of a block that is drawn there. */
export function writtenArea(block: TextBlock, x: number, y: number): { x: number; y: number; width: number; height: number } {
  const { width, height } = block;
  return { x: x + lineX(block, { width }), y, width, height };
}

const CUT = '…';

/** The block as it is drawn where nothing may stand out: lines wider than their room end in "…". */
export function cutLines(block: TextBlock): TextBlock {
  const { boxWidth, lines } = block;
  return !boxWidth || block.width <= boxWidth
    ? block
    : { ...block, written: null, width: boxWidth, lines: lines.map((line) => (line.width <= boxWidth ? line : cutLine(line, boxWidth))) };
}

/** The lines that a height has room for; where there were more, the last one ends in "…". */
export function cutBelow(block: TextBlock, height: number): TextBlock {
  const lines = block.lines.filter((line, i) => i === 0 || line.y + line.height <= height);
  const last = lines.at(-1);
  if (!last || lines.length === block.lines.length) return block;
  return { ...block, lines: [...lines.slice(0, -1), cutLine(last, Math.min(last.width, block.boxWidth))], height: last.y + last.height };
}

/** As much of a text as has room, with "…" behind it. */
export function cutText(text: string, room: number, size: number, weight: FontWeight): string {
  const free = room - textWidth(CUT, size, weight);
  let end = 0;
  while (end < text.length && widthBetween(text, 0, nextLetter(text, end), size, weight, -1) <= free) end = nextLetter(text, end);
  return text.slice(0, end).trimEnd() + CUT;
}

function cutLine(line: TextLine, room: number): TextLine {
  const runs: TextRun[] = [];
  let width = 0;
  for (const run of line.runs) {
    const { text, picture, link, style: { size, weight } } = run;
    const free = room - width - textWidth(CUT, size, weight);
    const wide = picture?.width ?? textWidth(text, size, weight);
    if (wide <= free) {
      runs.push(run);
      width += wide;
      continue;
    }
    const last = picture ? CUT : cutText(text, room - width, size, weight);
    runs.push({ text: last, style: run.style, link });
    width += textWidth(last, size, weight);
    break;
  }
  return { ...line, runs, width };
}

class Breaker {
  /** A line had no room for all of its words; or a single word had none. */
  hasTurned = false;
  hasCut = false;
  private readonly done: Omit<TextLine, 'y'>[] = [];
  private runs: TextRun[] = [];
  private width = 0;
  /** Width up to the last letter. */
  private inked = 0;
  /** The present line goes on with what had no room in the one before. */
  private isTurned = false;

  constructor(private readonly source: readonly TextRun[], private readonly limit: number) {}

  lines(): Omit<TextLine, 'y'>[] {
    for (const run of this.source) {
      if (run.picture) this.addPicture(run);
      else this.addText(run);
    }
    const last = this.source.at(-1);
    if (last) {
      const isTurned = this.isTurned;
      this.end(last);
      if (isTurned) this.keepCompany();
    }
    return this.done;
  }

  /** A short word alone in the last line takes the one before it along. */
  private keepCompany(): void {
    const [before, last] = this.done.slice(-2);
    const run = before.runs.at(-1);
    const isAlone = last.runs.length > 0 && last.runs.every(({ text, picture }) => !picture && !text.trim().includes(' '));
    if (!run || run.picture || !isAlone || last.width > before.width / 2) return;
    const from = run.text.trimEnd().lastIndexOf(' ') + 1;
    const word = { ...run, text: run.text.slice(from) };
    const wide = runWidth(word);
    if (!from || !word.text.endsWith(' ') || last.width + wide > this.limit) return;
    const rest = { ...run, text: run.text.slice(0, from) };
    const gone = runWidth({ ...run, text: run.text.trimEnd() }) - runWidth({ ...rest, text: rest.text.trimEnd() });
    this.done.splice(
      -2, 2,
      { ...before, runs: [...before.runs.slice(0, -1), rest], width: before.width - gone },
      { runs: [word, ...last.runs], width: last.width + wide, height: Math.max(last.height, lineHeight(run.style.size)) },
    );
  }

  private addPicture(run: TextRun): void {
    const { width } = run.picture!;
    if (this.width > 0 && this.width + width > this.limit) {
      this.hasTurned = true;
      this.end(run);
    }
    this.runs.push(run);
    this.width += width;
    this.inked = this.width;
  }

  private addText(run: TextRun): void {
    const { text, style } = run;
    let start = 0;
    let before = -1;
    let at = 0;
    const cut = (end: number): void => {
      if (end > start) this.runs.push(start === 0 && end === text.length ? run : { ...run, text: text.slice(start, end) });
    };
    const turn = (end: number, next: number): void => {
      cut(end);
      this.end(run);
      this.isTurned = end === next;
      this.hasTurned ||= this.isTurned;
      start = next;
      before = -1;
    };
    while (at < text.length) {
      if (text.charCodeAt(at) === 10) {
        turn(at, at + 1);
        at += 1;
        continue;
      }
      const end = wordEnd(text, at);
      const wide = widthBetween(text, at, end, style.size, style.weight, before);
      const blank = text.charCodeAt(at) === BLANK;
      // Blanks may hang over the edge, words not.
      if (!blank && this.width + wide > this.limit + 0.01) {
        if (this.width > 0) {
          const joined = at === 0 ? this.takeJoined(text, wide) : [];
          turn(at, at);
          for (const one of joined) {
            this.runs.push(one);
            this.width = this.inked = this.width + runWidth(one);
          }
          continue;
        }
        // Even alone the word is too wide: as many letters as fit, one at least. In an upright column words stay whole.
        let fits = isUpright(this.limit, style.size) ? end : nextLetter(text, at);
        while (fits < end && widthBetween(text, at, nextLetter(text, fits), style.size, style.weight, before) <= this.limit) fits = nextLetter(text, fits);
        if (fits < end) {
          this.hasCut = true;
          this.width = this.inked = widthBetween(text, at, fits, style.size, style.weight, before);
          turn(fits, fits);
          at = fits;
          continue;
        }
      }
      this.width += wide;
      if (!blank) this.inked = this.width;
      before = text.charCodeAt(end - 1);
      at = end;
    }
    cut(text.length);
  }

  /** The line's last word comes along to the next one where only a sign behind it, or all within its bracket, has another style. */
  private takeJoined(next: string, wide: number): TextRun[] {
    const last = this.runs.at(-1)!;
    if (last.picture || (!/^[,.:;!?)\]%…/]/.test(next) && !/[([]$/.test(last.text))) return [];
    const from = last.text.lastIndexOf(' ') + 1;
    const word = { ...last, text: last.text.slice(from) };
    if (!word.text || (!from && this.runs.length === 1) || runWidth(word) + wide > this.limit) return [];
    this.runs.pop();
    const rest = { ...last, text: last.text.slice(0, from) };
    if (from) this.runs.push(rest);
    this.inked = this.width - runWidth(last) + runWidth({ ...rest, text: rest.text.trimEnd() });
    return [word];
  }

  private end(run: TextRun): void {
    let height = this.runs.length ? 0 : lineHeight(run.style.size);
    for (const { picture, style } of this.runs) height = Math.max(height, picture ? picture.height : lineHeight(style.size));
    this.done.push({ runs: this.runs, width: this.inked, height });
    this.runs = [];
    this.width = this.inked = 0;
  }
}

const runWidth = ({ text, style: { size, weight } }: TextRun): number => widthBetween(text, 0, text.length, size, weight, -1);

/** A column as wide as one letter, as upright tabs have, holds one word a line; they stand out on both sides. */
const isUpright = (width: number, size: number): boolean => width >= size && width < 1.5 * size;

/** End of the piece that begins here and stays together: blanks, one Chinese character, or a word. */
function wordEnd(text: string, from: number): number {
  let at = from;
  if (text.charCodeAt(at) === BLANK) {
    while (text.charCodeAt(at) === BLANK) at += 1;
    return at;
  }
  if (standsAlone(text.charCodeAt(at))) return nextLetter(text, at);
  while (at < text.length) {
    const code = text.charCodeAt(at);
    if (code === BLANK || code === 10 || standsAlone(code)) break;
    at += 1;
  }
  return at;
}

const standsAlone = (code: number): boolean => code >= 0x2e80 && code < 0xd800;

/** Does not part what belongs to one letter: pairs, and marks that follow their letter. */
function nextLetter(text: string, at: number): number {
  let next = at + ((text.codePointAt(at) ?? 0) > 0xffff ? 2 : 1);
  while (next < text.length && /\p{M}/u.test(text[next])) next += 1;
  return next;
}
