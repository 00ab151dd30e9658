import { pointer } from '../pointer';
import { stage } from '../Stage';

const LINE_PX = 40;

/** Hands what mouse and fingers do on the page over to the display tree. */
export function listenToPointers(element: HTMLElement): void {
  const x = (event: MouseEvent): number => (event.clientX - element.getBoundingClientRect().left) / stage.pageScale;
  const y = (event: MouseEvent): number => (event.clientY - element.getBoundingClientRect().top) / stage.pageScale;
  const id = (event: PointerEvent): number => (event.pointerType === 'mouse' ? 0 : event.pointerId + 1);

  element.addEventListener('pointerdown', (event) => {
    // A field that is typed in places its caret by itself.
    if (!isField(event.target)) element.setPointerCapture(event.pointerId);
    if (event.button === 2) pointer.rightDown(x(event), y(event));
    else if (event.button === 0) pointer.down(x(event), y(event), id(event), event);
  });
  element.addEventListener('pointermove', (event) => pointer.move(x(event), y(event), id(event), event));
  element.addEventListener('pointerup', (event) => {
    if (event.button === 2) pointer.rightUp(x(event), y(event), event);
    else if (event.button === 0) pointer.up(x(event), y(event), id(event), event, event.timeStamp);
  });
  element.addEventListener('pointercancel', (event) => pointer.leave(id(event)));
  element.addEventListener('pointerleave', (event) => pointer.leave(id(event)));
  element.addEventListener('wheel', (event) => {
    pointer.wheel(x(event), y(event), event.deltaMode === 1 ? event.deltaY * LINE_PX : event.deltaY, event);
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
