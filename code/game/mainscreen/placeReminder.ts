import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { popupManager } from '#engine/PopupManager';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { isTall } from './screenSpace';

/** Reminders of some kinds are lost when they wait too long: they come first. */
export const Urgency = { soon: 1, now: 2 } as const;

/** Whoever has been seen so long makes room. Most leave earlier, by themselves. */
const SEEN_MS = 40_000;
/** So long the place is empty between two: the second of two quick presses was not meant for the next one. */
const CHANGE_MS = 400;

interface Waiting {
  view: Sprite;
  urgency: number;
  leaves: (() => void) | undefined;
}

/** All that want to be seen: the more urgent first, then the older. */
const waiting: Waiting[] = [];
const known = new WeakSet<Sprite>();

/**
 * Lets a reminder stand in the corner: above the status bar, on low screens above the chat; on phones larger, where neither role,
 * chat, skills nor drawer stand. It can be pressed behind an open window too. They are seen one at a time, and none during a talk.
 * One that was seen long enough `leaves`; without that it lets the others pass.
 */
export function placeReminder(view: Sprite, urgency = 0, leaves?: () => void): void {
  if (!known.has(view)) {
    known.add(view);
    view.on(Events.shown, waiting, () => come(view, urgency, leaves));
    view.on(Events.hidden, waiting, () => {
      leave(view);
      popupManager.mask.reaches.delete(view);
      showFirst();
    });
    if (!isListening) {
      isListening = true;
      // Once the talk has opened or closed.
      for (const change of ['open', 'close']) popupManager.on(change, waiting, () => frames.callLater(waiting, showFirst));
      Common.evtMgr.listen(ModuleEvent.gameResizeChange, waiting, () => waiting.forEach((one) => arrange(one.view)));
    }
  }
  if (view.onStage) come(view, urgency, leaves);
}
let isListening = false;

function come(view: Sprite, urgency: number, leaves: (() => void) | undefined): void {
  if (waiting.some((one) => one.view === view)) return;
  if (stage.onMobile) view.scale = 1.15;
  popupManager.mask.reaches.add(view);
  queue({ view, urgency, leaves });
  arrange(view);
  showFirst();
}

function arrange(view: Sprite): void {
  const [anchor, corner] = stage.onMobile ? (['b', { x: -372, y: -152 }] as const) : isTall() ? (['rb', { x: -20, y: -172 }] as const) : (['lb', { x: 112, y: -412 }] as const);
  Common.layoutMgr.register(view, corner, 'abs', anchor, anchor);
}

function queue(one: Waiting): void {
  const place = waiting.findIndex(({ urgency }) => urgency < one.urgency);
  waiting.splice(place < 0 ? waiting.length : place, 0, one);
}

function leave(view: Sprite): void {
  const place = waiting.findIndex((one) => one.view === view);
  if (place >= 0) waiting.splice(place, 1);
}

function showFirst(): void {
  // Whatever took them away.
  for (const { view } of [...waiting]) if (view.destroyed) leave(view);
  const next = waiting.length > 0 && !Logics.npcLogic.isTalking ? waiting[0] : undefined;
  const now = performance.now();
  if (first && next !== first) leftAtMs = now;
  const isTooSoon = next !== undefined && next !== first && now >= leftAtMs && now < leftAtMs + CHANGE_MS;
  Common.timMgr.clearTask(pause);
  pause = isTooSoon ? Common.timMgr.setTimeout(waiting, showFirst, leftAtMs + CHANGE_MS - now) : -1;
  const seen = isTooSoon ? undefined : next;
  for (const one of waiting) one.view.visible = one === seen;
  if (seen === first) return;
  first = seen;
  Common.timMgr.clearTask(task);
  task = seen ? Common.timMgr.setTimeout(waiting, () => makeRoom(seen), SEEN_MS) : -1;
}
let first: Waiting | undefined;
let task = -1;
let leftAtMs = -Infinity;
let pause = -1;

function makeRoom(one: Waiting): void {
  first = undefined;
  if (one.leaves) return one.leaves();
  leave(one.view);
  queue(one);
  showFirst();
}
