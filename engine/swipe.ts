import type { Button } from './Button';
import { Events, type PointerEvent } from './Events';
import { frames } from './frames';
import { MOUSE, pointer } from './pointer';
import type { Sprite } from './Sprite';
import { stage } from './Stage';

/** So far, in stage pixels, a finger is drawn sideways. */
const FAR = 40;
/** Whoever has rested on a thing before takes hold of it. */
const RESTED_MS = 350;

const swiped = new WeakSet<Sprite>();

/** A finger that is drawn sideways over a node presses the arrow that leads there. Gives back what ends it. */
export function turnBySwipe(over: Sprite, back: Button, next: Button): () => void {
  const caller = {};
  let from: Pick<PointerEvent, 'stageX' | 'stageY' | 'touchId'> | undefined;
  over.on(Events.mouseDown, caller, ({ stageX, stageY, touchId }: PointerEvent) => { from = { stageX, stageY, touchId }; });
  over.on(Events.dragMove, caller, ({ stageX, stageY, touchId }: PointerEvent) => {
    if (touchId === MOUSE || touchId !== from?.touchId) return;
    const [across, down] = [stageX - from.stageX, stageY - from.stageY];
    if (Math.abs(across) < FAR || Math.abs(across) < 2 * Math.abs(down)) return;
    from = undefined;
    // Pages within pages: the inner ones turn. Nor does a list turn that scrolls, or what is dragged.
    if (!pointer.cancelClick(touchId)) return;
    const arrow = across < 0 ? next : back;
    if (arrow.visible && !arrow.disabled) arrow.event(Events.click);
  });
  swiped.add(over);
  return () => {
    over.offAllCaller(caller);
    swiped.delete(over);
  };
}

/** Whether a finger that has just come down on a node, and goes sideways, turns pages. */
export function isSwiped(node: Sprite): boolean {
  if (frames.time - stage.pressedAtMs > RESTED_MS) return false;
  for (let at: Sprite | null = node; at; at = at.parent) if (swiped.has(at)) return true;
  return false;
}
