import { Button } from './Button';
import { Events, type PointerEvent } from './Events';
import { frames } from './frames';
import { popupManager } from './PopupManager';
import type { Sprite } from './Sprite';
import { stage } from './Stage';
import { TextInput } from './TextInput';

/** Two clicks on one node within this time are a double click, and two quick ones where nobody waits for that. */
export const DOUBLE_CLICK_MS = 300;
/** Presses in one place that follow each other so closely all mean the same. */
const RUN_MS = 500;
/** Who presses on for longer means what he sees by now. */
const LONGEST_RUN_MS = 1500;
/** How often to look whether what lies under the resting pointer has changed. */
const LOOK_MS = 50;
export const MOUSE = 0;
/** A pointer that moved no further, in stage pixels, still means what it pressed. */
const RESTS = 8;
/** A finger hits a small button up to so many page pixels from its middle. */
const FINGER_REACH = 20;
const around = [[0, -1], [0, 1], [-1, 0], [1, 0], [-0.7, -0.7], [0.7, -0.7], [-0.7, 0.7], [0.7, 0.7]] as const;

interface Touch {
  id: number;
  x: number;
  y: number;
  /** Nodes under the pointer, the deepest first. */
  over: Sprite[];
  pressed: Sprite | null;
  pressedX: number;
  pressedY: number;
  /** What was to be seen there: cells may be filled anew before the pointer is let go. */
  subject: string;
  rightPressed: Sprite | null;
  clickCancelled: boolean;
}

interface Click {
  node: Sprite;
  /** The node and all that it stood in. */
  path: readonly Sprite[];
  subject: string;
  x: number;
  y: number;
  atMs: number;
  /** The last press that went on in its place. */
  lastMs: number;
  /** It was the second of a double click: the next one begins anew. */
  isDouble: boolean;
}

interface PointerKeys {
  shiftKey?: boolean;
  ctrlKey?: boolean;
}

const NO_KEYS: PointerKeys = {};

/**
 * Finds the nodes that the mouse and the fingers are on and raises their events. It knows nothing of a page: the
 * browser side, or a test, tells it what the player does, in stage pixels. Each finger presses and clicks on its own.
 */
class Pointer {
  private readonly touches = new Map<number, Touch>();
  private lastClick: Click | null = null;
  private lookedAtMs = 0;

  constructor() {
    frames.loop(this, this.look);
  }

  move(x: number, y: number, id = MOUSE, keys: PointerKeys = NO_KEYS): void {
    const touch = this.at(id, x, y);
    const target = this.hover(touch, keys);
    if (touch.pressed) this.raise(Events.dragMove, touch.pressed, touch, keys);
    this.raise(Events.mouseMove, target, touch, keys);
  }

  down(x: number, y: number, id = MOUSE, keys: PointerKeys = NO_KEYS): void {
    const touch = this.at(id, x, y);
    const target = this.hover(touch, keys);
    stage.pressedAtMs = frames.time;
    // The amount that was typed has to be settled before the button that uses it is pressed.
    if (TextInput.focused && !TextInput.focused.contains(target)) TextInput.focused.focus = false;
    touch.pressed = target;
    touch.pressedX = x;
    touch.pressedY = y;
    touch.subject = subjectOf(target);
    touch.clickCancelled = false;
    this.raise(Events.mouseDown, target, touch, keys);
  }

  up(x: number, y: number, id = MOUSE, keys: PointerKeys = NO_KEYS, atMs = performance.now()): void {
    const touch = this.at(id, x, y);
    const target = this.hover(touch, keys);
    const { pressed, clickCancelled } = touch;
    touch.pressed = null;
    this.raise(Events.mouseUp, target, touch, keys);
    if (pressed?.onStage && !clickCancelled && subjectOf(pressed) === touch.subject && (pressed === target || isMeantYet(pressed, touch)))
      this.click(pressed, touch, keys, atMs);
    if (id !== MOUSE) this.leave(id);
  }

  rightDown(x: number, y: number): void {
    const touch = this.at(MOUSE, x, y);
    touch.rightPressed = this.hover(touch, NO_KEYS);
    stage.pressedAtMs = frames.time;
    touch.subject = subjectOf(touch.rightPressed);
  }

  rightUp(x: number, y: number, keys: PointerKeys = NO_KEYS): void {
    const touch = this.at(MOUSE, x, y);
    const target = this.hover(touch, keys);
    if (touch.rightPressed === target && subjectOf(target) === touch.subject) this.raise(Events.rightClick, target, touch, keys);
    touch.rightPressed = null;
  }

  /** Positive is down. */
  wheel(x: number, y: number, delta: number, keys: PointerKeys = NO_KEYS): void {
    const touch = this.at(MOUSE, x, y);
    this.raise(Events.wheel, this.hover(touch, keys), touch, keys, delta);
  }

  /** The pointer left the page, or the system took the touch away. Nothing is clicked. */
  leave(id = MOUSE): void {
    const touch = this.touches.get(id);
    if (!touch) return;
    this.touches.delete(id);
    touch.pressed = null;
    this.setOver(touch, [], NO_KEYS);
  }

  /** Called by what was dragged or scrolled: letting go is no click then. False where that is so already. */
  cancelClick(id = MOUSE): boolean {
    const touch = this.touches.get(id);
    if (!touch || touch.clickCancelled) return false;
    touch.clickCancelled = true;
    return true;
  }

  /** The deepest node under the mouse, or null when it is not on the page. */
  get target(): Sprite | null {
    return this.touches.get(MOUSE)?.over[0] ?? null;
  }

  /** The mouse's shape where it is now. */
  get cursor(): string {
    return this.touches.get(MOUSE)?.over.find((node) => node.cursor)?.cursor ?? '';
  }

  isOver(node: Sprite): boolean {
    for (const touch of this.touches.values()) if (touch.over.includes(node)) return true;
    return false;
  }

  /** The mouse or a finger went down there, and has not been let go: what now stands there is what the player means. */
  isPressed(node: Sprite): boolean {
    for (const { pressed } of this.touches.values()) if (pressed && node.contains(pressed)) return true;
    return false;
  }

  private click(target: Sprite, touch: Touch, keys: PointerKeys, atMs: number): void {
    const { x, y, subject } = touch;
    const { lastClick } = this;
    if (lastClick && isForClosed(lastClick, target, touch, atMs)) {
      lastClick.lastMs = atMs;
      return;
    }
    // Where nobody waits for a double click, quick clicks are all clicks.
    const isDouble = lastClick?.node === target && lastClick.subject === subject && !lastClick.isDouble
      && atMs - lastClick.atMs < DOUBLE_CLICK_MS && waitsForDouble(target);
    this.lastClick = { node: target, path: pathOf(target), subject, x, y, atMs, lastMs: atMs, isDouble };
    this.raise(isDouble ? Events.doubleClick : Events.click, target, touch, keys);
  }

  private at(id: number, x: number, y: number): Touch {
    let touch = this.touches.get(id);
    if (!touch)
      this.touches.set(id, (touch = { id, x, y, over: [], pressed: null, pressedX: 0, pressedY: 0, subject: '', rightPressed: null, clickCancelled: false }));
    touch.x = x;
    touch.y = y;
    stage.mouseX = x;
    stage.mouseY = y;
    return touch;
  }

  private hover(touch: Touch, keys: PointerKeys): Sprite {
    const target = touch.id === MOUSE ? (stage.hitTest(touch.x, touch.y) ?? stage) : underFinger(touch);
    if (!isPath(touch.over, target)) this.setOver(touch, pathOf(target), keys);
    return target;
  }

  /** Tells the nodes that were left, then those that were entered. A node stays entered while the pointer is on its children. */
  private setOver(touch: Touch, path: Sprite[], keys: PointerKeys): void {
    const before = touch.over;
    touch.over = path;
    for (const node of before) if (!path.includes(node) && !node.destroyed) this.tell(Events.mouseOut, node, before[0], touch, keys);
    for (const node of path) {
      // A listener may have changed the tree, and with it what lies under the pointer.
      if (touch.over !== path) return;
      if (!before.includes(node)) this.tell(Events.mouseOver, node, path[0], touch, keys);
    }
  }

  private tell(type: string, node: Sprite, target: Sprite, touch: Touch, keys: PointerKeys): void {
    const event = record(type, target, touch, keys, 0);
    event.currentTarget = node;
    node.onPointer(event);
    node.event(type, event);
  }

  private raise(type: string, target: Sprite, touch: Touch, keys: PointerKeys, delta = 0): void {
    target.passUp(record(type, target, touch, keys, delta));
  }

  /** What moves, opens or goes away under a resting pointer is left and entered too. */
  private look(): void {
    if (frames.time - this.lookedAtMs < LOOK_MS) return;
    this.lookedAtMs = frames.time;
    for (const touch of this.touches.values()) this.hover(touch, NO_KEYS);
  }
}

/** Who presses on where a press has closed a window means the window: not what lay behind it, nor the window once more. */
function isForClosed(last: Click, target: Sprite, { x, y }: Touch, atMs: number): boolean {
  if (Math.hypot(x - last.x, y - last.y) > RESTS || !last.path.some((node) => node.hasClosed)) return false;
  if (closesWindow(last.node) && closesWindow(target)) return false;
  return (atMs - last.lastMs < RUN_MS && atMs - last.atMs < LONGEST_RUN_MS) || popupManager.stoodAt(x, y);
}

const closesWindow = (node: Sprite): boolean => node instanceof Button && node.closesWindow;

/** A press on a button counts, whatever came over it or moved it away before the pointer was let go. */
function isMeantYet(pressed: Sprite, { x, y, pressedX, pressedY }: Touch): boolean {
  if (!buttonOf(pressed) || Math.hypot(x - pressedX, y - pressedY) > RESTS) return false;
  for (let node: Sprite | null = pressed; node; node = node.parent) if (!node.visible || (node instanceof Button && node.disabled)) return false;
  return true;
}

/** What the cells around a node show. */
function subjectOf(node: Sprite): string {
  let subject = '';
  for (let at: Sprite | null = node; at; at = at.parent) subject += at.subject;
  return subject;
}

/** What a finger means: the button under it or, beside small ones, the nearest. */
function underFinger({ x, y, pressed }: Touch): Sprite {
  const exact = stage.hitTest(x, y) ?? stage;
  const own = buttonOf(exact);
  // A flat card may hold a cross.
  if (own && (own instanceof Button || isSmall(own, 1, Math.max))) return exact;
  const reach = FINGER_REACH / stage.pageScale;
  const row = rowOf(exact);
  // One that drags the world or a list looks for no buttons on its way.
  if (pressed) {
    const held = buttonOf(pressed);
    if (!held || awayFrom(held, x, y, reach) === Infinity) return exact;
  }
  let found = exact;
  let nearest = Infinity;
  // What is smaller than the reach lies between the finger and its end.
  for (const part of [0.5, 1]) {
    for (const [across, down] of around) {
      const near = stage.hitTest(x + across * part * reach, y + down * part * reach);
      const button = near && buttonOf(near);
      if (!button || (row && !row.contains(button))) continue;
      const away = awayFrom(button, x, y, reach);
      if (away >= nearest) continue;
      nearest = away;
      found = near;
    }
  }
  return found;
}

/** How far a finger is from the middle of a button; infinite when it is out of reach. */
function awayFrom(button: Sprite, x: number, y: number, reach: number): number {
  const from = button.localToGlobal({ x: 0, y: 0 });
  const to = button.localToGlobal({ x: button.width, y: button.height });
  const awayX = Math.abs(x - (from.x + to.x) / 2);
  const awayY = Math.abs(y - (from.y + to.y) / 2);
  const isInReach = awayX <= Math.max(reach, Math.abs(to.x - from.x) / 2) && awayY <= Math.max(reach, Math.abs(to.y - from.y) / 2);
  return isInReach ? Math.hypot(awayX, awayY) : Infinity;
}

function buttonOf(node: Sprite): Sprite | null {
  for (let at: Sprite | null = node; at; at = at.parent) if (at instanceof Button || (at.hasListener(Events.click) && isSmall(at))) return at;
  return null;
}

/** Who presses on a line or a card means it, or what stands on it, not what lies beside it. */
function rowOf(node: Sprite): Sprite | null {
  for (let at: Sprite | null = node; at; at = at.parent) if (at.hasListener(Events.click)) return isSmall(at, 2) ? at : null;
  return null;
}

/** Pictures and lines that can be pressed are buttons too where they are no larger. */
function isSmall({ width, height }: Sprite, times = 1, side = Math.min): boolean {
  return side(width, height) * stage.pageScale < 2 * times * FINGER_REACH;
}

/** A node and all those above it. */
function pathOf(target: Sprite): Sprite[] {
  const path: Sprite[] = [];
  for (let node: Sprite | null = target; node; node = node.parent) path.push(node);
  return path;
}

/** Whether a list still holds a node and all those above it. */
function isPath(path: readonly Sprite[], target: Sprite): boolean {
  let at = 0;
  for (let node: Sprite | null = target; node; node = node.parent) if (path[at++] !== node) return false;
  return at === path.length;
}

function waitsForDouble(target: Sprite): boolean {
  for (let node: Sprite | null = target; node; node = node.parent) if (node.hasListener(Events.doubleClick)) return true;
  return false;
}

function record(type: string, target: Sprite, touch: Touch, keys: PointerKeys, delta: number): PointerEvent {
  return {
    type, target, currentTarget: target, stageX: touch.x, stageY: touch.y, touchId: touch.id, delta,
    shiftKey: keys.shiftKey ?? false, ctrlKey: keys.ctrlKey ?? false,
    stopped: false,
    stopPropagation() { this.stopped = true; },
  };
}

export const pointer = new Pointer();
