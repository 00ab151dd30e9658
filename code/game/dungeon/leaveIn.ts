import type { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { darken } from '#game/ui/darken';

interface Countdown {
  /** Does the same as the clock. */
  button: Button;
  /** Told at once and every second. */
  tell(secondsLeft: number): void;
  /** Runs once: at the press, or when the time is over. Not when something else closes the view. */
  then(): void;
}

let standing = 0;

/** Whether such a view stands: then it decides when the player leaves. */
export const resultStands = (): boolean => standing > 0;

/** Lets a view that ends something count down over a dark ground. Call it in `onEnable`; what it gives back calls it off. */
export function leaveIn(view: Sprite, seconds: number, { button, tell, then }: Countdown): () => void {
  const endsAtMs = Common.timMgr.serverTime + 1000 * seconds;
  const dark = darken(view);
  let isOver = false;
  const end = (): void => {
    if (isOver) return;
    isOver = true;
    standing -= 1;
    Common.timMgr.clearTask(task);
    button.off(Events.click, view, go);
    view.off(Events.hidden, view, end);
    dark.destroy();
  };
  const go = (): void => {
    if (isOver) return;
    end();
    then();
  };
  const tick = (): void => {
    const left = Math.ceil((endsAtMs - Common.timMgr.serverTime) / 1000);
    if (left > 0) tell(left);
    else go();
  };
  standing += 1;
  button.on(Events.click, view, go);
  view.on(Events.hidden, view, end);
  const task = Common.timMgr.setInterval(view, tick, 1000);
  tick();
  return end;
}
