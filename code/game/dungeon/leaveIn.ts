import type { Button } from '#engine/Button';
import type { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { darken } from '#game/ui/darken';
import { StringUtils } from '#game/utils/StringUtils';

interface Leaving {
  /** Does the same as the clock. A bar may do without. */
  button?: Button;
  /** A bar leaves the world behind it light and within reach. */
  as?: 'bar';
  label: { text: string };
  /** What the label tells, with "%1" for the seconds that are left; a function where that can change meanwhile. */
  text: string | (() => string);
  /** It asks something itself: the clock stands still while a window lies over it. */
  waits?: boolean;
  /** Runs once: at the press, or when the time is over. Not when something else closes the window, nor when the player is on another map by then. */
  then?(isOver: boolean): void;
}

const TICK_MS = 1000;

/** Windows that lead on by themselves, and what calls each off. */
const standing = new Map<Dialog, () => void>();

/** Whether there is one: then it decides when the player leaves. */
export const resultStands = (): boolean => standing.size > 0;

/** Another run has begun, or the player is out: whatever they wanted to do next is no longer asked for. */
export function closeResults(): void {
  for (const [dialog, end] of standing) {
    end();
    dialog.close();
  }
}

/** The newcomer's guide finds the way out of a dungeon, and on to the next, in every window that ends one: it says what the button says. */
export const pointsAt = (way: 'exit' | 'next', button: Button, dialog: Dialog): void =>
  Common.hotSpotManager.registerHotspot(`duplicate_${way}_btn`, button, button.label, 2, dialog);

/** Lets a window that ends something count down over a dark ground, and closes it. Call it in `onEnable`. What it gives back leads another way out. */
export function leaveIn(dialog: Dialog, seconds: number, { button, as, label, text, waits, then }: Leaving): (then: () => void) => void {
  const { mapId } = Logics.mapLogic;
  let endsAtMs = Common.timMgr.serverTime + 1000 * seconds;
  const dark = as === 'bar' ? undefined : darken(dialog);
  // It leads out of where the player may lie.
  const readEnds = dark && then ? Logics.deathLogic.letRead() : undefined;
  const end = (): void => {
    standing.delete(dialog);
    Common.timMgr.clearTask(task);
    button?.off(Events.click, dialog, go);
    dialog.off(Events.hidden, dialog, end);
    dark?.destroy();
    readEnds?.();
  };
  const leave = (next?: () => void): void => {
    if (!standing.has(dialog)) return;
    end();
    dialog.close();
    if (Logics.mapLogic.mapId === mapId) next?.();
  };
  const go = (): void => leave(() => then?.(false));
  const tick = (): void => {
    if (waits && !popupManager.canReach(dialog)) endsAtMs += TICK_MS;
    const left = Math.ceil((endsAtMs - Common.timMgr.serverTime) / 1000);
    if (left > 0) label.text = StringUtils.format(typeof text === 'string' ? text : text(), left);
    else leave(() => then?.(true));
  };
  standing.set(dialog, end);
  if (button) pointsAt('exit', button, dialog);
  button?.on(Events.click, dialog, go);
  dialog.on(Events.hidden, dialog, end);
  const task = Common.timMgr.setInterval(dialog, tick, TICK_MS);
  tick();
  return leave;
}
