import type { Sprite } from './Sprite';

/** Names of the events that nodes, the stage and the widgets raise. */
export const Events = {
  // Pointer and touch; they carry a PointerEvent and bubble from the node that was hit up to the stage.
  mouseDown: 'mousedown',
  mouseUp: 'mouseup',
  mouseMove: 'mousemove',
  mouseOver: 'mouseover',
  mouseOut: 'mouseout',
  click: 'click',
  doubleClick: 'doubleclick',
  rightClick: 'rightclick',
  wheel: 'wheel',
  /** The pointer moves while held down on the node. */
  dragMove: 'dragmove',
  // Interface drag and drop, raised on cells.
  dragEnter: 'dragEnter',
  dragMoveOver: 'dragMove',
  dragExit: 'dragExit',
  dragDrop: 'dragDrop',
  // Nodes.
  shown: 'shown',
  hidden: 'hidden',
  destroyed: 'destroyed',
  resize: 'resize',
  // Widgets.
  change: 'change',
  /** A link of a rich text was pressed; carries its target. */
  link: 'link',
  focus: 'focus',
  blur: 'blur',
  input: 'input',
  enter: 'enter',
  complete: 'complete',
  // Loads.
  loaded: 'loaded',
  progress: 'progress',
  error: 'error',
  close: 'close',
  // Stage. Keys carry a KeyEvent.
  keyDown: 'keydown',
  keyUp: 'keyup',
  visibility: 'visibility',
  /** `stage.isPlayed` is another now. */
  played: 'played',
  /** The device has lost its network, and has one again. */
  offline: 'offline',
  online: 'online',
} as const;

/** What pointer events carry. One record serves all nodes on the way up; do not keep it. */
export interface PointerEvent {
  type: string;
  /** The deepest node that was hit, and the one that hears the event now. */
  target: Sprite;
  currentTarget: Sprite;
  stageX: number;
  stageY: number;
  touchId: number;
  /** Wheel only: positive is down. */
  delta: number;
  shiftKey: boolean;
  ctrlKey: boolean;
  stopped: boolean;
  stopPropagation(): void;
}

/** Codes of keys with a meaning of their own. */
export const Key = { tab: 9, enter: 13, shift: 16, escape: 27 } as const;

export interface KeyEvent {
  type: string;
  keyCode: number;
  shiftKey: boolean;
  ctrlKey: boolean;
  altKey: boolean;
  /** The key is held and the system repeats it. */
  repeat: boolean;
}

/** Events that make a node take the pointer as soon as somebody listens. */
export const pointerEvents: ReadonlySet<string> = new Set([
  Events.mouseDown, Events.mouseUp, Events.mouseMove, Events.mouseOver, Events.mouseOut, Events.click,
  Events.doubleClick, Events.rightClick, Events.wheel, Events.dragMove,
]);
