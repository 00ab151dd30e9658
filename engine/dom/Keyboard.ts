import { Events, Key, type KeyEvent } from '../Events';
import { frames } from '../frames';
import { popupManager } from '../PopupManager';
import type { Sprite } from '../Sprite';
import { stage } from '../Stage';
import { TextInput } from '../TextInput';

/** Whoever has typed a letter so lately goes on writing, whether his field has gone meanwhile or not. */
const WRITES_MS = 1000;

/** Hands the keys to the field that is typed in, else to the stage. */
export class Keyboard {
  private readonly held = new Set<number>();
  private typedAtMs = -Infinity;

  constructor() {
    stage.on(Events.mouseDown, this, () => { this.typedAtMs = -Infinity; });
    addEventListener('keydown', (event) => {
      stage.pressedAtMs = frames.time;
      const isLetter = event.key !== 'Enter' && event.key !== 'Escape';
      const isAstray = !TextInput.focused && isLetter && frames.time - this.typedAtMs < WRITES_MS;
      if (isAstray || TextInput.focused) this.typedAtMs = isLetter ? frames.time : -Infinity;
      // Keys of an input method belong to it until the word is done.
      if (event.isComposing || event.keyCode === 229) return;
      // Would lead the keys out of the game.
      if (event.keyCode === Key.tab) event.preventDefault();
      if (TextInput.focused) return this.type(TextInput.focused, event);
      // The letter itself comes into the field that has the keys by then.
      const field = !event.ctrlKey && !event.altKey && !event.metaKey && event.key.length === 1 && meantField(event.key);
      if (field) {
        field.focus = true;
        this.typedAtMs = frames.time;
        return;
      }
      if (isAstray) return;
      this.held.add(event.keyCode);
      stage.event(Events.keyDown, record(event));
    });
    addEventListener('keyup', (event) => {
      if (event.isComposing || event.keyCode === 229) return;
      if (TextInput.focused) TextInput.focused.event(Events.keyUp, record(event));
      // Also one that was pressed before the field had the keys.
      if (this.held.delete(event.keyCode)) stage.event(Events.keyUp, record(event));
    });
    addEventListener('blur', () => this.releaseAll());
  }

  private type(input: TextInput, event: KeyboardEvent): void {
    const { keyCode } = event;
    const listens = input.hasListener(Events.keyDown);
    // Who listens to the arrows uses them for something else than the caret.
    if (listens && !input.multiline && (event.key === 'ArrowUp' || event.key === 'ArrowDown')) event.preventDefault();
    if (listens) input.event(Events.keyDown, record(event));
    if (keyCode === Key.enter && !input.multiline) {
      input.isEntered = true;
      input.event(Events.enter);
    }
    if (keyCode === Key.escape) input.focus = false;
  }

  /** The page no longer hears what is let go. */
  private releaseAll(): void {
    for (const keyCode of this.held) {
      stage.event(Events.keyUp, { type: Events.keyUp, keyCode, shiftKey: false, ctrlKey: false, altKey: false, repeat: false } satisfies KeyEvent);
    }
    this.held.clear();
  }
}

/** Who types in front of a window with a single field for that means the field, though he has not pressed it. One that he cannot press is only read. */
function meantField(letter: string): TextInput | undefined {
  const dialog = popupManager.dialogs.findLast(({ isModal }) => isModal);
  const fields: TextInput[] = [];
  const look = (node: Sprite): void => {
    if (node instanceof TextInput && node.editable && node.mouseEnabled && node.cleaned(letter) === letter && popupManager.canReach(node)) fields.push(node);
    node.children.forEach(look);
  };
  if (dialog) look(dialog);
  return fields.length === 1 ? fields[0] : undefined;
}

function record({ type, keyCode, shiftKey, ctrlKey, altKey, repeat }: KeyboardEvent): KeyEvent {
  return { type, keyCode, shiftKey, ctrlKey, altKey, repeat };
}
