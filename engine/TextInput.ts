import { Events, type PointerEvent } from './Events';
import { outline } from './text/outline';
import type { Pen } from './Pen';
import { Changed } from './Sprite';
import { Text } from './Text';
import { asWritten } from './text/peoplesText';
import { layOut } from './text/TextBlock';

/** The page's side of the field that is being typed in: a native element, so that every way of typing works. */
export interface Typing {
  open(input: TextInput): void;
  close(input: TextInput): void;
  /** Text was written by code while the field is open. */
  write(input: TextInput): void;
}

/**
 * A field to type in. Raises "focus", "blur", "input" after each change by the player, "enter", and "keydown" with the
 * key. "blur" comes before the press that caused it reaches another widget.
 */
export class TextInput extends Text {
  static typing: Typing | null = null;
  /** The one field that has the keys, or null. */
  static focused: TextInput | null = null;

  /** A word is being put together that the text does not hold yet: phones and many keyboards do so with each. */
  isComposing = false;
  /** Enter was pressed, and no letter since: what opens now has been asked for. */
  isEntered = false;
  /** Its text is only proposed: what the player types takes its place. */
  isProposed = false;
  /** A name or a code that counts letter by letter: no phone writes its first one large. */
  isCode = false;

  private _prompt = '';
  private _promptColor = '#9a917e';
  private _restrict = '';
  private _maxChars = 0;
  private _type: 'text' | 'password' = 'text';
  private _multiline = false;
  private _editable = true;
  private allowed: RegExp | null = null;

  constructor(text = '') {
    super(text);
    this.listensToPointer = true;
    this.cursor = 'text';
    this.valign = 'middle';
  }

  override get text(): string { return super.text; }
  override set text(value: string | number) {
    // Here it can be changed, and nothing is markup.
    const text = asWritten(String(value ?? ''));
    super.text = this._multiline ? text : text.replace(/[\r\n]+/g, ' ');
    TextInput.typing?.write(this);
  }

  /** Shown while the field is empty. */
  get prompt(): string { return this._prompt; }
  set prompt(value: string) { this._prompt = value ?? ''; this.invalidate(Changed.content); }

  get promptColor(): string { return this._promptColor; }
  set promptColor(value: string) { this._promptColor = value; this.invalidate(Changed.content); }

  /** Characters that may be typed or pasted, as ranges: "0-9" or "a-zA-Z0-9". Empty for all. Code may write any. */
  get restrict(): string { return this._restrict; }
  set restrict(value: string) {
    this._restrict = value ?? '';
    // Who types 30 over a number means thirty, not 130.
    if (this._restrict === '0-9') this.isProposed = true;
    this.allowed = this._restrict ? new RegExp(`[^${this._restrict.replace(/[\]\\]/g, '\\$&')}]`, 'gu') : null;
  }

  /** Most characters that may be typed; 0 for any number. */
  get maxChars(): number { return this._maxChars; }
  set maxChars(value: number) { this._maxChars = Math.max(0, Number(value) || 0); }

  get type(): 'text' | 'password' { return this._type; }
  set type(value: 'text' | 'password') { this._type = value; this.invalidate(Changed.content); }

  get multiline(): boolean { return this._multiline; }
  set multiline(value: boolean) { this._multiline = Boolean(value); this.wordWrap = this._multiline; }

  get editable(): boolean { return this._editable; }
  set editable(value: boolean) {
    this._editable = Boolean(value);
    if (!this._editable) this.focus = false;
  }

  /** The player has begun to write something here. */
  get isBegun(): boolean { return this.isComposing || this.text !== ''; }

  /** Takes or gives back the keys; the caret goes to the end. */
  get focus(): boolean { return TextInput.focused === this; }
  set focus(value: boolean) {
    if (Boolean(value) === this.focus) return;
    if (value) {
      if (!this._editable || !this.onStage) return;
      if (TextInput.focused) TextInput.focused.focus = false;
      TextInput.focused = this;
      this.isEntered = false;
      TextInput.typing?.open(this);
      this.invalidate(Changed.content);
      this.event(Events.focus);
    } else {
      TextInput.focused = null;
      TextInput.typing?.close(this);
      this.invalidate(Changed.content);
      this.event(Events.blur);
    }
  }

  /** What the player typed, with everything taken out that the field does not allow. */
  typed(text: string): void {
    this.isEntered = false;
    const before = this.text;
    this.text = this.cleaned(text);
    if (this.text !== before) this.event(Events.input);
  }

  cleaned(text: string): string {
    let clean = this._multiline ? text : text.replace(/[\r\n]+/g, ' ');
    if (this.allowed) clean = clean.replace(this.allowed, '');
    return this._maxChars ? Array.from(clean).slice(0, this._maxChars).join('') : clean;
  }

  override onPointer(event: PointerEvent): void {
    if (event.type === Events.mouseDown) this.focus = true;
  }

  override paint(pen: Pen): void {
    // While it is typed in, the native element shows the text.
    if (this.focus && TextInput.typing) return this.paintGraphics(pen);
    if (this.text && this._type === 'text') return super.paint(pen);
    this.paintGraphics(pen);
    const text = this.text ? '•'.repeat(this.text.length) : this._prompt;
    const style = { size: this.fontSize, weight: 400 as const, color: this.text ? this.color : this._promptColor, italic: false, underline: false };
    const block = layOut([{ text, style }], { wrapWidth: Infinity, boxWidth: this.width, align: this.align });
    pen.text(block, 0, (this.height - block.height) / 2, outline(this.stroke, this.strokeColor, this.filters));
  }

  protected override onDisable(): void {
    this.focus = false;
  }
}
