import { Events, type PointerEvent } from './Events';
import type { Pen } from './Pen';
import { RichTextStyle } from './RichTextStyle';
import { Changed, Sprite, type Point, type Rectangle } from './Sprite';
import { outline } from './text/outline';
import { parseMarkup } from './text/parseMarkup';
import { cutBelow, cutLines, layOut, lineX, type TextBlock, type TextRun, writtenArea } from './text/TextBlock';
import { widthBetween } from './text/measure';

/** Shrunk letters keep at least this part of their size. */
const LEAST_PART = 0.65;
const LEAST_SIZE = 12;
/** The room below the letters of the last line may stand out. */
const BELOW_LETTERS = 4;
const MOST_KEPT = 3000;

/** By style, room and content: names, attributes and prices come again and again. */
const kept = new Map<string, TextBlock>();

/**
 * Text with colours, sizes, links and small pictures, from a short list of tags. Anything else is shown as written.
 * A pressed link raises "link" with its target as written ("event:fly,...").
 */
export class RichText extends Sprite {
  readonly style = new RichTextStyle(() => this.layoutChanged());
  private markup = '';
  private hasLinks = false;
  private block: TextBlock | null = null;

  get innerHTML(): string { return this.markup; }
  set innerHTML(value: string | number) {
    const next = String(value ?? '');
    if (next === this.markup) return;
    this.markup = next;
    this.hasLinks = /<a\s/i.test(next);
    if (this.hasLinks) this.listensToPointer = true;
    this.layoutChanged();
  }

  /** The content without its tags. Written texts may hold tags too. */
  get text(): string { return this.laidOut.lines.map((line) => line.runs.map((run) => run.text).join('')).join('\n'); }
  set text(value: string | number) { this.innerHTML = value; }

  /** Size of the content, padding included, whatever size was set. */
  get contextWidth(): number {
    const [, right, , left] = this.style.padding;
    return this.laidOut.width + left + right;
  }
  get contextHeight(): number {
    const [top, , bottom] = this.style.padding;
    return this.laidOut.height + top + bottom;
  }

  /** Takes the size of the content. */
  reckonSize(): void {
    this.size(this.contextWidth, this.contextHeight);
  }

  override paint(pen: Pen): void {
    super.paint(pen);
    const { style, width, height } = this;
    if (style.bgColor) pen.shape({ kind: 'rect', x: 0, y: 0, width, height, color: style.bgColor, alpha: 1 });
    if (style.borderColor) pen.shape({ kind: 'frame', x: 0, y: 0, width, height, color: style.borderColor, line: 1 });
    if (!this.markup) return;
    pen.text(style.shrink ? cutLines(this.laidOut) : this.laidOut, style.padding[3], this.textTop, outline(style.stroke, style.strokeColor, this.filters));
  }

  /** Where its letters stand. */
  get written(): Rectangle { return writtenArea(this.laidOut, this.style.padding[3], this.textTop); }

  /** Where its lines stand. */
  get lineBoxes(): { y: number; height: number }[] {
    return this.laidOut.lines.map(({ y, height }) => ({ y: this.textTop + y, height }));
  }

  /** The link under a point of the node, or undefined. */
  linkAt(point: Point): string | undefined {
    const block = this.laidOut;
    const y = point.y - this.textTop;
    const line = block.lines.find((candidate) => y >= candidate.y && y < candidate.y + candidate.height);
    if (!line) return undefined;
    let x = point.x - this.style.padding[3] - lineX(block, line);
    for (const run of line.runs) {
      const width = runWidth(run);
      if (x >= 0 && x < width) return run.link;
      x -= width;
    }
    return undefined;
  }

  override onPointer(event: PointerEvent): void {
    if (!this.hasLinks || (event.type !== Events.click && event.type !== Events.mouseMove)) return;
    const link = this.linkAt(this.globalToLocal({ x: event.stageX, y: event.stageY }));
    this.cursor = link === undefined ? '' : 'pointer';
    if (link !== undefined && event.type === Events.click) this.event(Events.link, link);
  }

  /** With `mouseThrough` the links still take the pointer, the rest of the text does not. */
  override hitTest(parentX: number, parentY: number): Sprite | null {
    const hit = super.hitTest(parentX, parentY);
    if (hit || !this.hasLinks || !this.mouseThrough || !this.visible) return hit;
    return this.linkAt(this.parentToLocal({ x: parentX, y: parentY })) === undefined ? null : this;
  }

  protected override measureWidth(): number { return this.style.width ?? this.contextWidth; }
  protected override measureHeight(): number { return this.style.height ?? this.contextHeight; }

  protected override sizeChanged(): void {
    this.block = null;
    this.invalidate(Changed.content);
  }

  private get textTop(): number {
    const { valign, padding: [top, , bottom] } = this.style;
    const free = this.height - top - bottom - this.laidOut.height;
    return top + (valign === 'middle' ? free / 2 : valign === 'bottom' ? free : 0);
  }

  private get laidOut(): TextBlock {
    return (this.block ??= this.layOut());
  }

  private layOut(): TextBlock {
    const { style } = this;
    const [, right, , left] = style.padding;
    const set = this.hasWidth ? this.width : style.width;
    const boxWidth = set === undefined ? undefined : Math.max(0, set - left - right);
    const boxHeight = style.shrink && style.wordWrap ? (this.hasHeight ? this.height : style.height) : undefined;
    const key = `${style.key}${boxWidth}|${boxHeight}|${this.markup}`;
    let block = kept.get(key);
    if (block) return block;
    block = this.layOutIn(boxWidth, boxHeight && boxHeight - style.padding[0] - style.padding[2] + BELOW_LETTERS);
    if (kept.size >= MOST_KEPT) kept.clear();
    kept.set(key, block);
    return block;
  }

  private layOutIn(boxWidth: number | undefined, boxHeight = Infinity): TextBlock {
    const { style } = this;
    const runs = parseMarkup(this.markup, { size: style.fontSize, weight: style.weight, color: style.color, italic: style.italic, underline: style.underline });
    const room = { wrapWidth: style.wordWrap && boxWidth ? boxWidth : Infinity, boxWidth, align: style.align, leading: style.leading };
    let block = layOut(runs, room);
    if (!style.shrink || !boxWidth) return block;
    // Long names and words come smaller rather than over their neighbours, yet never too small to read.
    const resized = (resize: (size: number) => number): TextBlock =>
      layOut(
        runs.map((run) => ({ ...run, style: { ...run.style, size: Math.max(LEAST_SIZE, resize(run.style.size)) } })),
        room,
      );
    if (block.width > boxWidth) {
      const part = Math.max(LEAST_PART, boxWidth / block.width);
      block = resized((size) => Math.floor(size * part));
    }
    for (let less = 1; block.height > boxHeight && less <= style.fontSize - LEAST_SIZE; less++) block = resized((size) => size - less);
    return cutBelow(block, boxHeight);
  }

  private layoutChanged(): void {
    this.block = null;
    this.invalidate(Changed.content | Changed.size | Changed.place);
    if (!this.hasWidth || !this.hasHeight) this.raiseResize();
  }
}

function runWidth({ text, style, picture }: TextRun): number {
  return picture ? picture.width : widthBetween(text, 0, text.length, style.size, style.weight, -1);
}
