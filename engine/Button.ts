import { Events, type PointerEvent } from './Events';
import type { Pen } from './Pen';
import { PictureNode } from './PictureNode';
import { Changed } from './Sprite';
import { outline } from './text/outline';
import { layOut, type TextAlign, type TextBlock } from './text/TextBlock';
import { fontWeight } from './text/TextStyle';

const NORMAL = 0;
const OVER = 1;
const DOWN = 2;
/** What a caption leaves free of the button's width. */
const LABEL_EDGE = 28;
const ORNATE_ENDS = 68;
/** Captions go no smaller; on buttons of this height they take two lines then. */
const SMALLEST_LABEL = 12;
const TWO_LINES = 44;
/** In lines, unless there were more of them than the button is high. */
const [IN_LINES, CROWDED_LABEL] = [14, 12];

/** A picture of one to three states (normal, over, pressed or selected) with a caption. */
export class Button extends PictureNode {
  /** Quick presses in one place may close one window after the other. */
  closesWindow = false;
  private _stateNum = 0;
  private _label = '';
  private _labelFont = 'UTM Cafeta';
  private _labelSize = 18;
  private _labelColors = '#fff4de,#ffffff,#fff4de';
  private colors: readonly string[] = this._labelColors.split(',');
  private _labelWeight = 600;
  private _labelAlign: TextAlign = 'center';
  private _labelStroke = 0;
  private _labelStrokeColor = '#000000';
  private _strokeColors = '';
  private _labelPadding = '0,0,0,0';
  private padding: readonly number[] = [0, 0, 0, 0];
  private _selected = false;
  private _disabled = false;
  private over = false;
  private down = false;
  private block: TextBlock | null = null;

  constructor(skin = '', label = '') {
    super();
    this.listensToPointer = true;
    this.cursor = 'pointer';
    this.skin = skin;
    this.label = label;
  }

  /** Number of states in the picture: as set, else as listed for the picture, else 3. */
  get stateNum(): number { return this._stateNum || (this.picture?.states ?? 3); }
  set stateNum(value: number) {
    this._stateNum = Math.max(0, Math.min(3, Math.floor(value) || 0));
    this.contentResized();
  }

  get label(): string { return this._label; }
  set label(value: string | number) {
    const next = String(value ?? '');
    if (next === this._label) return;
    this._label = next;
    this.labelChanged();
    if (!this.picture) this.contentResized();
  }

  /** Any name: all texts are set in the game's font. */
  get labelFont(): string { return this._labelFont; }
  set labelFont(value: string) { this._labelFont = value; }

  get labelSize(): number { return this._labelSize; }
  set labelSize(value: number) { this._labelSize = Number(value) || 18; this.labelChanged(); }

  /** One colour per state, joined by commas; missing ones are those before. */
  get labelColors(): string { return this._labelColors; }
  set labelColors(value: string) {
    this._labelColors = value;
    this.colors = value.split(',').map((color) => color.trim());
    this.labelChanged();
  }

  get labelBold(): boolean { return this._labelWeight >= 700; }
  set labelBold(value: boolean) { this.labelWeight = value ? 700 : 600; }

  /** 400, 600, 700 or 800. */
  get labelWeight(): number { return this._labelWeight; }
  set labelWeight(value: number) { this._labelWeight = fontWeight(value); this.labelChanged(); }

  get labelAlign(): TextAlign { return this._labelAlign; }
  set labelAlign(value: TextAlign) { this._labelAlign = value; this.labelChanged(); }

  get labelStroke(): number { return this._labelStroke; }
  set labelStroke(value: number) { this._labelStroke = Number(value) || 0; this.labelChanged(); }

  get labelStrokeColor(): string { return this._labelStrokeColor; }
  set labelStrokeColor(value: string) { this._labelStrokeColor = value; this.labelChanged(); }

  /** One outline colour per state, joined by commas; counts before `labelStrokeColor`. */
  get strokeColors(): string { return this._strokeColors; }
  set strokeColors(value: string) { this._strokeColors = value ?? ''; this.labelChanged(); }

  /** Moves the caption's room inwards: "top,right,bottom,left". */
  get labelPadding(): string { return this._labelPadding; }
  set labelPadding(value: string) {
    this._labelPadding = value;
    this.padding = [0, 1, 2, 3].map((side) => Number.parseFloat(value.split(',')[side]) || 0);
    this.labelChanged();
  }

  /** Shows the third state whatever the pointer does. */
  get selected(): boolean { return this._selected; }
  set selected(value: boolean) {
    const next = Boolean(value);
    if (next !== this._selected) { this._selected = next; this.labelChanged(); }
  }

  /** Greyed out and without answer to the pointer. */
  get disabled(): boolean { return this._disabled; }
  set disabled(value: boolean) {
    this._disabled = Boolean(value);
    this.invalidate(Changed.look);
  }
  override get looksGray(): boolean { return this._disabled || super.looksGray; }
  override get mouseEnabled(): boolean { return !this._disabled && super.mouseEnabled; }
  override set mouseEnabled(value: boolean) { super.mouseEnabled = value; }

  /** 0 normal, 1 over, 2 pressed or selected. */
  get state(): number {
    return this._selected || this.down ? DOWN : this.over ? OVER : NORMAL;
  }

  override onPointer(event: PointerEvent): void {
    const before = this.state;
    switch (event.type) {
      case Events.mouseOver: this.over = true; break;
      case Events.mouseOut: this.over = this.down = false; break;
      case Events.mouseDown: this.down = true; break;
      case Events.mouseUp: this.down = false; break;
    }
    if (this.state !== before) this.labelChanged();
  }

  override paint(pen: Pen): void {
    super.paint(pen);
    const { state, stateNum, height } = this;
    if (this.picture) pen.picture(this.picture, 0, 0, this.faceWidth, height, this.activeGrid, Math.min(state, stateNum - 1), stateNum);
    if (!this._label) return;
    const [top, , bottom, left] = this.padding;
    const block = (this.block ??= this.layOutLabel());
    const stroke = outline(this._labelStroke, this._strokeColors ? colorOf(this._strokeColors.split(','), state) : this._labelStrokeColor, null);
    pen.text(block, left, top + (height - top - bottom - block.height) / 2, stroke);
  }

  /** Width of the picture; a caption beside it is left out. */
  protected get faceWidth(): number { return this.width; }

  protected override measureWidth(): number {
    return this.picture ? this.picture.width : this._label ? (this.block ??= this.layOutLabel()).width : super.measureWidth();
  }

  protected override measureHeight(): number {
    return this.picture ? this.picture.height / this.stateNum : this._label ? (this.block ??= this.layOutLabel()).height : super.measureHeight();
  }

  protected override sizeChanged(): void { this.labelChanged(); }
  protected override skinChanged(): void { this.block = null; }

  protected override onDisable(): void {
    this.over = this.down = false;
    this.labelChanged();
  }

  private labelChanged(): void {
    this.block = null;
    this.invalidate(Changed.content);
  }

  /** Pictures with ornaments at their ends have wide ones. */
  protected get labelEdge(): number {
    const { left, right } = this.activeGrid ?? { left: 0, right: 0 };
    return left + right >= ORNATE_ENDS ? 0.8 * (left + right) : LABEL_EDGE;
  }

  private layOutLabel(): TextBlock {
    const boxWidth = this.picture || this.hasWidth ? this.width - this.padding[1] - this.padding[3] : undefined;
    const style = { size: this._labelSize, weight: fontWeight(this._labelWeight), color: colorOf(this.colors, this.state), italic: false, underline: false };
    const block = layOut([{ text: this._label, style }], { wrapWidth: Infinity, boxWidth, align: this._labelAlign });
    // A long caption comes smaller rather than over the button's ends, a very long one in lines.
    const room = this.picture && boxWidth && boxWidth > 60 ? boxWidth - this.labelEdge : Infinity;
    if (block.width <= room) return block;
    const size = Math.floor((style.size * room) / block.width);
    const isLong = size < SMALLEST_LABEL && this.height >= TWO_LINES;
    const place = (fontSize: number, wrapWidth: number): TextBlock =>
      layOut([{ text: this._label, style: { ...style, size: fontSize } }], { wrapWidth, boxWidth, align: this._labelAlign });
    if (!isLong) return place(Math.max(SMALLEST_LABEL, size), Infinity);
    // Lines of like length, unless that takes one more.
    const [full, even] = [place(IN_LINES, room), place(IN_LINES, Math.min(room, (0.6 * block.width * IN_LINES) / style.size))];
    const lines = even.height > full.height || even.width > room ? full : even;
    return lines.height > this.height ? place(CROWDED_LABEL, room) : lines;
  }
}

function colorOf(colors: readonly string[], state: number): string {
  return colors[Math.min(state, colors.length - 1)];
}
