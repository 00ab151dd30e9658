import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';

/** Shorter waits are not noticed. */
const LATE_MS = 400;
/** What opens longer after the last press, the game opens by itself: nobody waits for it. */
const ASKED_MS = 5000;

/** The player has just pressed something: what opens now he has asked for. */
export const isAsked = (): boolean => frames.time - stage.pressedAtMs < ASKED_MS;

let coming = 0;

/** What the player has pressed is still on its way: nothing opens by itself before it. */
export const isOpening = (): boolean => coming > 0;

/** What the player opens needs a script that is still on its way: he sees that it is coming. Call what it gives back when that is over. */
export function tellIfLate(): (hasCome: boolean) => void {
  const { timMgr } = Common;
  const tell = (text: string): void => Logics.messageLogic.showSystemTips(text);
  const isAwaited = isAsked();
  if (isAwaited) coming += 1;
  const late = isAwaited ? timMgr.setTimeout(null, () => tell('Đang mở, chờ một chút…'), LATE_MS) : -1;
  return (hasCome) => {
    if (!isAwaited) return;
    coming -= 1;
    timMgr.clearTask(late);
    if (!hasCome) tell('Chưa mở được. Hãy thử lại lần nữa.');
  };
}
