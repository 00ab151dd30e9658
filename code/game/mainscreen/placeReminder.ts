import { CoreEName } from '#core/EName';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { pointer } from '#engine/pointer';
import { popupManager } from '#engine/PopupManager';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { DuplicateExitButton } from '#game/dungeon/mapPanels';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isAmongFoes } from '#game/map/ownWay';
import { isBound } from '#game/map/stay';
import { arrangeScreen, arrangeSoon, standAs } from './screenPlan';
import { besideChat, isTall } from './screenSpace';

/**
 * Reminders of some kinds are lost when they wait too long: they come first, and of two the one that ends sooner, or that the player would
 * rather not miss. `soon` calls to what comes back, `help` to a friend in need, of whom there are several a day, or to a pack that is full,
 * `hour` to what is open but once a day for a short while; `now` counts down. Before all comes `brief`, what acts by itself after a few
 * seconds: whoever only informs does not keep the player weaker than he is.
 */
export const Urgency = { soon: 1, help: 2, hour: 3, now: 4, brief: 5 } as const;

/** Whoever has been seen so long makes room; so does whoever has found no place for so long. Most leave earlier, by themselves. */
const TURN_S = 40;
/** What cannot wait is to be seen by whoever looks away for a moment, too. */
const URGENT_S = 60;
/** So long the place is empty between two: the second of two quick presses was not meant for the next one. Before, the former one pales as long, and can still be pressed. */
const CHANGE_MS = 400;
const PALE = 0.5;

/** On phones, as far as there is room beside the chat. */
const LARGER = 1.15;

/** Whoever knows the game is reminded of one thing, then left in peace for so long: the others wait in the list of what he can improve. */
const CALM_MS = 60_000;
const NEWCOMER_LEVEL = 100;
/** So often it is looked whether the time for the next has come. */
const LOOK_MS = 5000;

/** Others wait, or do so no longer. */
export const remindersChanged = CoreEName.getNext();

interface Waiting {
  view: Sprite;
  urgency: number;
  leaves: (() => void) | undefined;
  /** Seconds for which it has been seen, in one turn or several. */
  seen: number;
  /** Its turn is over, and it pales until then. */
  palesUntilMs?: number | undefined;
}

/** All that want to be seen: the more urgent first, then the older. */
const waiting: Waiting[] = [];
const known = new WeakSet<Sprite>();
export const isReminder = (view: Sprite): boolean => known.has(view);

/**
 * Lets a reminder stand in the corner: above the status bar, on low screens above the chat; on phones larger, where neither role,
 * chat, skills nor drawer stand. It can be pressed behind an open window too, where that leaves it whole. They are seen one at a
 * time, and none during a talk. One that was seen long enough `leaves`; without that it lets the others pass.
 * To be called before the view is first added: reminders have a layer of their own.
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
    }
  }
  if (view.onStage) come(view, urgency, leaves);
}
let isListening = false;

function come(view: Sprite, urgency: number, leaves: (() => void) | undefined): void {
  if (waiting.some((one) => one.view === view)) return;
  if (stage.onMobile) view.scale = Math.max(1, Math.min(LARGER, besideChat() / view.width));
  popupManager.mask.reaches.add(view);
  queue({ view, urgency, leaves, seen: 0 });
  standAs(view, 'reminder', { when: () => first?.view === view && !callsAway(urgency) && !isHalfCovered() });
  showFirst();
}

function queue(one: Waiting): void {
  const place = waiting.findIndex(({ urgency }) => urgency < one.urgency);
  waiting.splice(place < 0 ? waiting.length : place, 0, one);
}

function leave(view: Sprite): void {
  const place = waiting.findIndex((one) => one.view === view);
  if (place >= 0) waiting.splice(place, 1);
}

/** Whether anything waits for a calmer moment. */
export const hasReminders = (): boolean => waiting.some((one) => one !== chosen);

/** Something that is open for a short while calls the player, or will in a moment: a window would lie over it. */
export const isCalled = (): boolean => waiting.some(({ urgency }) => urgency === Urgency.hour && !callsAway(urgency));

/** The player wants to see them all, one after the other: each time he asks the next one comes, and whoever talks to him waits. */
export function showReminders(): void {
  isAsked = true;
  Logics.npcLogic.breakOff();
  if (first && first.urgency !== Urgency.brief && waiting.length > 1) passOn(first);
  showFirst();
}
let isAsked = false;

function showFirst(): void {
  // Whatever took them away.
  for (const { view } of [...waiting]) if (view.destroyed) leave(view);
  isAsked &&= waiting.length > 0;
  const now = performance.now();
  if (first && !waiting.includes(first)) leftAtMs = now;
  chosen = waiting.find((one) => one === chosen || isTimeFor(one, now));
  const next = Logics.npcLogic.isTalking ? undefined : chosen;
  Common.timMgr.clearTask(pause);
  if (first && next !== first && waiting.includes(first) && lingers(first)) {
    pause = Common.timMgr.setTimeout(waiting, showFirst, CHANGE_MS);
    return;
  }
  if (first && next !== first) leftAtMs = now;
  const isTooSoon = next !== undefined && next !== first && now >= leftAtMs && now < leftAtMs + CHANGE_MS;
  const againMs = isTooSoon ? leftAtMs + CHANGE_MS - now : next || !waiting.length ? 0 : LOOK_MS;
  pause = againMs ? Common.timMgr.setTimeout(waiting, showFirst, againMs) : -1;
  const seen = isTooSoon ? undefined : next;
  if (seen && leftOf(seen) > 1) freshen(seen);
  if (seen !== first) {
    first = seen;
    arrangeScreen();
    Common.timMgr.clearTask(task);
    task = seen ? Common.timMgr.setInterval(waiting, watch, 1000, seen, { unseen: 0 }) : -1;
  }
  if (hadOthers === hasReminders()) return;
  hadOthers = !hadOthers;
  Common.evtMgr.dispatch(remindersChanged);
}
/** Whose turn it is, and who is seen. */
let chosen: Waiting | undefined;
let first: Waiting | undefined;
let task = -1;
let leftAtMs = -Infinity;
let pause = -1;
let hadOthers = false;

/** The player has come here for something that is not over. */
const isAtIt = (): boolean => DuplicateExitButton.isShown || isBound();

/** Where bosses return every few minutes he would stand through the whole evening: between two of them he hears of its events. */
const isBetweenBosses = (): boolean => Logics.mapLogic.isFightBossMap() && !isBound() && !Logics.targetLogic.boss;

/** Nobody is called away from where he has chosen to be, nor by what had come before. */
const callsAway = (urgency: number): boolean =>
  (urgency === Urgency.soon || (urgency === Urgency.hour && !isBetweenBosses())) && isAtIt();

/** On low screens a page leaves only the edge of it in sight. */
const isHalfCovered = (): boolean => Common.dlgMgr.isPageSeen && !stage.onMobile && !isTall();

/** Whether what would lead the player elsewhere may be seen. */
export const isFree = (): boolean => !isAmongFoes() && !isAtIt();

/** Somebody who needs help is heard at once, but by nobody whom players fight. */
function isTimeFor({ urgency }: Waiting, now: number): boolean {
  if (isAmongFoes() || callsAway(urgency)) return false;
  return isAsked || urgency >= Urgency.help || Game.player.level < NEWCOMER_LEVEL || now < leftAtMs || now >= leftAtMs + CALM_MS;
}

/** The finger may be on its way to it when its turn ends or somebody begins to speak: it goes only in a moment, and not while it is being pressed. */
function lingers(one: Waiting): boolean {
  const { view } = one;
  const now = performance.now();
  if (!view.visible) return false;
  one.palesUntilMs ??= now + CHANGE_MS;
  view.alpha = PALE;
  return now < one.palesUntilMs || pointer.isPressed(view);
}

function freshen(one: Waiting): void {
  one.palesUntilMs = undefined;
  one.view.alpha = 1;
}

/** So many seconds more it is to be seen. */
const leftOf = ({ seen, urgency }: Waiting): number => (urgency >= Urgency.help ? URGENT_S : TURN_S) - seen;

/** Once a second while it is somebody's turn. */
function watch(one: Waiting, turn: { unseen: number }): void {
  if (popupManager.canReach(one.view)) one.seen += 1;
  else turn.unseen += 1;
  const isDone = leftOf(one) <= 0;
  const hasNext = one.leaves !== undefined || waiting.length > 1;
  if (!hasNext) freshen(one);
  else if (leftOf(one) <= 1 && lingers(one)) return;
  if (isDone ? hasNext : turn.unseen >= TURN_S) makeRoom(one, isDone);
  // The player may be free by now for something more urgent.
  else if (chosen === one) showFirst();
}

function makeRoom(one: Waiting, isDone: boolean): void {
  if (isDone) leftAtMs = performance.now();
  if (isDone && one.leaves) {
    endTurn();
    return one.leaves();
  }
  passOn(one, isDone);
  showFirst();
}

/** Whoever was seen stands behind all others from then on: the player has been told in time. */
function passOn(one: Waiting, isDone = true): void {
  endTurn();
  leave(one.view);
  queue(isDone ? { ...one, urgency: Math.min(0, waiting.at(-1)?.urgency ?? 0), seen: 0 } : one);
}

function endTurn(): void {
  Common.timMgr.clearTask(task);
  first = chosen = undefined;
  // Perhaps nobody comes after it.
  arrangeSoon();
}
