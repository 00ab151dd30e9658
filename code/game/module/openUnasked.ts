import type { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { isCalled } from '#game/mainscreen/placeReminder';
import { areaOf } from '#game/mainscreen/screenPlan';
import { isAmongFoes, isEngaged } from '#game/map/ownWay';
import { isBound } from '#game/map/stay';
import { ModuleEvent } from '#game/ModuleEvent';
import { isAway, untouched } from '#game/task/presence';
import { storyGoesOn } from '#game/task/standstill';
import type { NamedScreen } from './ScreenName';

const STAYS_MS = 60_000;
const LOOKS_MS = 1000;
/** Whoever has just pressed something goes on to press: a window would come up under his finger. */
const PRESSES_MS = 3000;
/** Out of a fight he sees first what it has brought. */
const RESTS_MS = 30_000;
/** From one to the next. */
const APART_MS = 60_000;
let openedAtMs = -Infinity;
let engagedAtMs = -Infinity;

/**
 * Opens a window that the player has not asked for: an offer, a gift of the day. It waits until he has nothing else before him and
 * has been in no fight for a while. While he touches nothing it goes again: as soon as the story or a fight goes on, or after a minute. A newcomer is left in peace.
 */
export function openUnasked(...[feature, screen, open]: [...NamedScreen, open: () => void]): void {
  const openIfFree = (): void => {
    if (!isFree()) return later();
    const dialog = openedBy(open);
    if (dialog) openedAtMs = frames.time;
    closeUntouched(dialog, STAYS_MS, () => isLed() || isEngaged());
  };
  const later = (): void => void Common.timMgr.setTimeout(null, look, LOOKS_MS);
  // Its script may take a while: what the player opens meanwhile, or what else opens by itself, stays.
  const look = (): void => (isFree() ? Common.moduleMgr.getScreen(feature, screen, (found) => { if (found) openIfFree(); }) : later());
  look();
}

/** Runs it as soon as the player has nothing else before him and is in no fight: what the story brings is no interruption of it. */
export const whenUnoccupied = (run: () => void): void => whenIt(isUnoccupied, run);
/** Runs it at a quiet moment: besides, the story waits, and the player presses nothing. */
export const whenCalm = (run: () => void): void => whenIt(isCalm, run);

function whenIt(isTime: () => boolean, run: () => void): void {
  if (isTime()) run();
  else Common.timMgr.setTimeout(null, whenIt, LOOKS_MS, isTime, run);
}

/** Opens what tells the player what he has come to, once the story waits; a role that hunts may do so for hours. Its script is there by then. */
export function openOnceStoryWaits(...[feature, screen, open]: [...NamedScreen, open: () => void]): void {
  Common.moduleMgr.getScreen(feature, screen, () => whenIt(() => isAtEase() && !isLed(), open));
}

/** Opens what he wants to know first of all and what goes by itself: between two steps of the story, which would otherwise go on for as long as there is any. */
export function openFirst(...[feature, screen, open]: [...NamedScreen, open: () => void]): void {
  Common.moduleMgr.getScreen(feature, screen, () => whenIt(isAtEase, open));
}

/** The story goes on, with the player or by itself; between two steps, too. */
const isLed = (): boolean => Logics.mapLogic.isAutoRuning || Logics.mapLogic.changeMaping || storyGoesOn();
const isUnoccupied = (): boolean => !Logics.driverLogic.isHeld('open') && !isEngaged();
/** Somebody waits for the player's answer, and not for long. */
const isQuestioned = (): boolean => areaOf('question') !== undefined;
/** Nothing is at stake: the role walks, stands or hunts in the fields. */
const isAtEase = (): boolean =>
  !Logics.driverLogic.isHeld('open') &&
  !isBound() &&
  !Logics.mapLogic.isFightBossMap() &&
  !isAmongFoes() &&
  !isQuestioned() &&
  !isCalled() &&
  isAway(PRESSES_MS);
/** Besides, he does not hunt, and the story waits. */
const isCalm = (): boolean => isAtEase() && !isEngaged() && !isLed();

function isFree(): boolean {
  // A fight may have ended before there was anything to open.
  engagedAtMs = isEngaged() ? frames.time : Math.max(engagedAtMs, Logics.autoFightLogic.endedAtMs);
  return isCalm() && frames.time - engagedAtMs >= RESTS_MS && frames.time - openedAtMs >= APART_MS && !Logics.newcomerLogic.isNewcomer;
}

/** The window that opens at once by it. */
export function openedBy(open: () => void): Dialog | undefined {
  let opened: Dialog | undefined;
  const hear = (dialog: Dialog): void => { opened ??= dialog; };
  Common.evtMgr.listen(ModuleEvent.opendlg, null, hear);
  open();
  Common.evtMgr.cancel(ModuleEvent.opendlg, null, hear);
  return opened;
}

/**
 * A window that has opened by itself goes again after a time, or as another one opens. Who presses anything meanwhile sees to it himself from
 * then on. With `isOver` the story does not wait for it, and it goes as soon as that holds.
 */
export function closeUntouched(dialog: Dialog | null | undefined, staysMs: number, isOver?: () => boolean): void {
  if (!dialog) return;
  if (isOver) untouched.add(dialog);
  const leave = (): void => {
    stay();
    Common.dlgMgr.close(dialog);
  };
  const stay = (): void => {
    untouched.delete(dialog);
    Common.timMgr.clearTask(closing);
    Common.evtMgr.cancel(ModuleEvent.opendlg, null, onOpened);
    stage.off(Events.mouseDown, null, stay);
  };
  // It may open anew with something else: that has a time of its own.
  const onOpened = (opened: Dialog): void => (opened === dialog ? stay() : leave());
  let looks = Math.ceil(staysMs / LOOKS_MS);
  const closing = Common.timMgr.setInterval(null, () => { if (!--looks || isOver?.()) leave(); }, LOOKS_MS);
  Common.evtMgr.listen(ModuleEvent.opendlg, null, onOpened);
  stage.once(Events.mouseDown, null, stay);
}
