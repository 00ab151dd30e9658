import { frames } from '../frames';
import { stage } from '../Stage';
import { letterStretch } from '../text/letterStretch';
import { lineHeight } from '../text/measure';
import type { TextInput, Typing } from '../TextInput';
import type { NodeView } from './DomPen';
import type { DomRenderer } from './DomRenderer';
import type { Frame } from './Frame';

/** Room between a field and the on-screen keyboard. */
const KEYBOARD_GAP = 12;

/** Puts a native element over the field that is typed in. */
export class DomTyping implements Typing {
  private field: HTMLInputElement | HTMLTextAreaElement | null = null;
  private input: TextInput | null = null;

  constructor(private readonly renderer: DomRenderer, private readonly frame: Frame) {
    globalThis.visualViewport?.addEventListener('resize', () => this.keepInSight());
  }

  open(input: TextInput): void {
    const field = document.createElement(input.multiline ? 'textarea' : 'input');
    if (field instanceof HTMLInputElement) field.type = input.type;
    if (input.restrict === '0-9') field.inputMode = 'numeric';
    if (input.isCode) field.autocapitalize = 'none';
    field.autocomplete = 'off';
    field.spellcheck = false;
    field.setAttribute('aria-label', input.prompt || input.name);
    field.placeholder = input.prompt;
    field.value = input.text;
    field.style.cssText = `width:${input.width}px;height:${input.height}px;font-size:${input.fontSize * letterStretch(input, input.fontSize)}px;font-weight:${input.weight};color:${input.color};text-align:${input.align};pointer-events:auto;caret-color:#f8e7b6;line-height:${input.multiline ? lineHeight(input.fontSize) : input.height}px`;
    field.addEventListener('input', (event) => {
      // What is said or swiped comes without keys.
      stage.pressedAtMs = frames.time;
      // A letter that is still being put together is taken over when it is done.
      if (!(event as InputEvent).isComposing) this.take(field, input);
    });
    field.addEventListener('compositionstart', () => { input.isComposing = true; });
    field.addEventListener('compositionend', () => {
      input.isComposing = false;
      this.take(field, input);
    });
    field.addEventListener('blur', () => {
      if (this.input === input) input.focus = false;
    });
    this.field = field;
    this.input = input;
    this.renderer.draw();
    this.takeKeys(field, input);
  }

  /** The field's own element may come onto the page only with the next frames: its window opens, or its line was hidden until now. */
  private takeKeys(field: HTMLInputElement | HTMLTextAreaElement, input: TextInput): void {
    if (this.field !== field) return;
    (input.rendered as NodeView | null)?.element.append(field);
    field.focus({ preventScroll: true });
    if (document.activeElement !== field) return frames.once(1, this, this.takeKeys, field, input);
    putCaret(field, field.value.length);
    if (input.isProposed) {
      field.select();
      // The press that has opened the field puts the caret where it was, after this.
      field.addEventListener('click', () => { if (input.isProposed) field.select(); }, { once: true });
    }
    // Who goes on from another field has the keyboard already.
    if ((globalThis.visualViewport?.height ?? Infinity) < this.frame.height) this.keepInSight();
  }

  close(input: TextInput): void {
    if (this.input !== input) return;
    const { field } = this;
    // What stood in the middle of a word when the field was left counts too.
    if (field && field.value !== input.text) input.typed(field.value);
    this.field = this.input = null;
    input.isComposing = false;
    field?.remove();
    this.frame.lift = 0;
    scrollTo(0, 0);
  }

  write(input: TextInput): void {
    const { field } = this;
    if (this.input !== input || !field || field.value === input.text) return;
    // Text that is written back while typing must not throw the caret to the end.
    const fromEnd = field.value.length - (field.selectionEnd ?? field.value.length);
    field.value = input.text;
    putCaret(field, Math.max(0, field.value.length - fromEnd));
  }

  private take(field: HTMLInputElement | HTMLTextAreaElement, input: TextInput): void {
    input.typed(field.value);
    if (field.value !== input.text) this.write(input);
  }

  /** Moves the game up when the on-screen keyboard would cover the field. */
  private keepInSight(): void {
    const { field, frame } = this;
    const view = globalThis.visualViewport;
    if (!field || !view) return;
    const bottom = field.getBoundingClientRect().bottom + frame.lift + KEYBOARD_GAP;
    frame.lift = Math.max(0, bottom - view.height);
  }
}

/** The page itself brings the caret into sight only while somebody types. */
function putCaret(field: HTMLInputElement | HTMLTextAreaElement, caret: number): void {
  field.setSelectionRange(caret, caret);
  if (caret === field.value.length) field.scrollLeft = field.scrollWidth;
}
