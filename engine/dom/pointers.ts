import { pointer } from '../pointer';
import type { Point } from '../Sprite';
import type { Frame } from './Frame';

/** Some browsers count the wheel in lines, three a notch. */
const LINE_PX = 34;

/** Hands what mouse and fingers do on the page over to the display tree. */
export function listenToPointers(element: HTMLElement, frame: Frame): void {
  // A press beside a field closes the keyboard, and the game moves down under the finger: it still means what it came down on.
  const lifts = new Map<number, number>();
  const at = (event: MouseEvent): Point => frame.toStage(event.clientX, event.clientY, lifts.get((event as PointerEvent).pointerId));
  const id = (event: PointerEvent): number => (event.pointerType === 'mouse' ? 0 : event.pointerId + 1);

  element.addEventListener('pointerdown', (event) => {
    // A field that is typed in places its caret by itself.
    if (!isField(event.target)) element.setPointerCapture(event.pointerId);
    lifts.set(event.pointerId, frame.lift);
    const { x, y } = at(event);
    if (event.button === 2) pointer.rightDown(x, y);
    else if (event.button === 0) pointer.down(x, y, id(event), event);
  });
  element.addEventListener('pointermove', (event) => {
    const { x, y } = at(event);
    pointer.move(x, y, id(event), event);
  });
  element.addEventListener('pointerup', (event) => {
    const { x, y } = at(event);
    if (event.button === 2) pointer.rightUp(x, y, event);
    else if (event.button === 0) pointer.up(x, y, id(event), event, event.timeStamp);
    lifts.delete(event.pointerId);
  });
  for (const end of ['pointercancel', 'pointerleave'] as const) {
    element.addEventListener(end, (event) => {
      lifts.delete(event.pointerId);
      pointer.leave(id(event));
    });
  }
  element.addEventListener('wheel', (event) => {
    const { x, y } = at(event);
    pointer.wheel(x, y, event.deltaMode === 1 ? event.deltaY * LINE_PX : event.deltaY, event);
    event.preventDefault();
  }, { passive: false });
  // Selecting text, dragging pictures and taking the keys away from a field are the browser's ideas.
  element.addEventListener('mousedown', (event) => {
    if (!isField(event.target)) event.preventDefault();
  });
  element.addEventListener('contextmenu', (event) => {
    if (!isField(event.target)) event.preventDefault();
  });
}

/** Shows the mouse as the node below it wants. Written only when it changes. */
export function showCursor(element: HTMLElement): void {
  if (pointer.cursor !== shown) {
    shown = pointer.cursor;
    element.style.cursor = shown;
  }
}

let shown = '';

const isField = (target: EventTarget | null): boolean => target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
