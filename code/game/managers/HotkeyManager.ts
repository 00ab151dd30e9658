import { Events, Key, type KeyEvent } from '#engine/Events';
import { stage } from '#engine/Stage';
import { TextInput } from '#engine/TextInput';
import { Common } from '#game/Common';
import { Game } from '#game/Game';

/** What a handler answers that has done all that the key was pressed for: those after it do not hear of it. */
export const TAKEN = Symbol('the key is taken');

type KeyHandler = (keyCode: number) => unknown;

interface Entry {
  caller: object | null;
  handler: KeyHandler;
}

/** Keyboard shortcuts by key code. While the player types into a text field there are none. */
export class HotkeyManager {
  isShiftKey = false;
  /** Shortcuts work while this is 0. */
  private enableTag = 0;
  private held = -1;
  private readonly entries = new Map<number, Entry[]>();

  constructor() {
    stage.on(Events.keyDown, this, this.onKeyDown);
    stage.on(Events.keyUp, this, this.onKeyUp);
  }

  register(keyCode: number, caller: object | null, handler: KeyHandler | null): void {
    if (!handler) return;
    this.unregister(keyCode, caller, handler);
    // Lists are replaced, not changed: a handler may register and unregister while its key is served.
    this.entries.set(keyCode, [...(this.entries.get(keyCode) ?? []), { caller, handler }]);
  }

  /** Takes off the newest entry with that handler, whoever its caller is. */
  unregister(keyCode: number, _caller: object | null, handler: KeyHandler): void {
    const entries = this.entries.get(keyCode);
    const newest = entries?.findLast((entry) => entry.handler === handler);
    if (newest) this.entries.set(keyCode, entries!.filter((entry) => entry !== newest));
  }

  /** Each call needs its own `enableAll`. */
  disableAll(): void {
    this.enableTag += 1;
  }

  enableAll(): void {
    if (this.enableTag > 0) this.enableTag -= 1;
    else Game.trace('hot key enableTag<0,this is error');
  }

  private onKeyDown(event: KeyEvent): void {
    if (this.enableTag !== 0 || TextInput.focused) return;
    // While something is dragged, this key belongs to the drag.
    if (event.keyCode === Key.escape && Common.dragDropManager?.isDragging) return;
    if (event.keyCode === Key.shift) this.isShiftKey = true;
    // A key held down repeats by itself, also one whose first press was a drag's or a text field's.
    if (event.repeat || event.keyCode === this.held) return;
    this.held = event.keyCode;
    for (const { caller, handler } of this.entries.get(event.keyCode) ?? []) if (handler.call(caller, event.keyCode) === TAKEN) return;
  }

  private onKeyUp(event: KeyEvent): void {
    if (event.keyCode === this.held) this.held = -1;
    this.isShiftKey = false;
  }
}
