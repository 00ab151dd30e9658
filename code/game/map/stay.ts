import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { confirm } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';

/** What the map's owner says of the player's stay there. */
interface StayForm {
  /** Asks to be taken out. */
  leave(): void;
  /** What he gives up by going now, as a question; nothing once it is over. */
  givesUp(): string | undefined;
}

const GOES_ON = 'Nơi này chưa kết thúc, rời đi ngay?';
/** With the next map on a slow line. */
const OUT_MS = 30_000;

let owner: object | undefined;
let form: StayForm | undefined;
/** Where he wanted to go when he was led out. */
let wish: (() => void) | undefined;
const out = new AwaitedAnswer(() => (wish = undefined), OUT_MS);

/** The player has come to a map that one enters for a while: a duel, an event, a dungeon. */
export function beginStay(of: object, told: StayForm): void {
  owner = of;
  form = told;
}

export function endStay(of: object): void {
  if (owner !== of) return;
  owner = undefined;
  form = undefined;
}

/** Something goes on where the player is that he gives up by leaving: nothing leads him away but his own will. */
export function isBound(): boolean {
  return Logics.mapLogic.isCopyMap() && (!form || form.givesUp() !== undefined);
}

/** The way out: he is asked first while he would give something up. */
export function leaveStay(left?: () => void): void {
  const go = (): void => {
    // It may have ended before he answered.
    if (!Logics.mapLogic.isCopyMap()) return left?.();
    wish = left;
    if (left) {
      out.came();
      out.ask();
      Common.evtMgr.listen(ModuleEvent.msgTransferSuccessedChangeMap, out, onArrived);
    }
    if (form) form.leave();
    else Logics.commonduplicateLogic.toExit();
  };
  const question = form ? form.givesUp() : GOES_ON;
  if (question) confirm(question, go);
  else go();
}

/**
 * Whether what leads the player elsewhere may begin now. Else he reads what he would give up; if he goes all the same he is led
 * out, and `go` runs once he is there.
 *
 *     if (!mayLeave(() => this.flyTo(boss))) return;
 */
export function mayLeave(go: () => void): boolean {
  if (!isBound()) return true;
  leaveStay(go);
  return false;
}

function onArrived(): void {
  if (Logics.mapLogic.isCopyMap()) return;
  Common.evtMgr.cancel(ModuleEvent.msgTransferSuccessedChangeMap, out, onArrived);
  const go = wish;
  wish = undefined;
  // The map is entered first.
  if (out.came() && go) frames.once(2, out, go);
}
