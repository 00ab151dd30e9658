import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { askPlayer, closeQuestion } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';

/** What the map's owner says of the player's stay there. */
interface StayForm {
  /** Asks to be taken out. */
  leave(): void;
  /** What the player gives up by going now, as a question; nothing once it is over. */
  givesUp(): string | undefined;
  /** The next part follows by itself: whoever is asked whether he leaves can still say so. */
  goesOn?(): boolean;
}

const GOES_ON = 'Nơi này chưa kết thúc, rời đi ngay?';
/** With the next map on a slow line. */
const OUT_MS = 30_000;
/** So often it is looked whether what the player is asked about still goes on. */
const LOOK_MS = 300;

let owner: object | undefined;
let form: StayForm | undefined;
/** Where the player wanted to go when he was led out. */
let wish: (() => void) | undefined;
const out = new AwaitedAnswer(() => (wish = undefined), OUT_MS);

/** The player has come to a map that one enters for a while: a duel, an event, a dungeon. */
export function beginStay(of: object, told: StayForm): void {
  if (owner !== of) clearSight(true);
  owner = of;
  form = told;
}

export function endStay(of: object): void {
  if (owner !== of) return;
  owner = undefined;
  form = undefined;
  clearSight(false);
}

/** On a phone the icons of the town would stand over the fight. The arrow beside the map's name brings them back. */
function clearSight(isClear: boolean): void {
  if (!stage.onMobile) return;
  Logics.mainScreenLogic.showIcons(!isClear);
  Common.evtMgr.dispatch(ModuleEvent.hideMapInfoView, !isClear);
}

/** Something goes on where the player is that he gives up by leaving: nothing leads him away but his own will. */
export function isBound(): boolean {
  return Logics.mapLogic.isCopyMap() && (!form || form.givesUp() !== undefined);
}

/** The way out: the player is asked first while he would give something up. */
export function leaveStay(left?: () => void): void {
  const go = (): void => {
    // It may have ended before the player answered.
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
  if (question) ask(question, go);
  else go();
}

/** The question goes with what it asks about: whoever ends that, and wherever the player is by then. */
function ask(question: string, go: () => void): void {
  const asked = { owner, map: Logics.mapLogic.mapId };
  const isOver = (): boolean =>
    owner !== asked.owner || Logics.mapLogic.mapId !== asked.map || (form !== undefined && form.givesUp() === undefined && !form.goesOn?.());
  const watch = Common.timMgr.setInterval(asked, () => {
    if (!isOver()) return;
    Common.timMgr.clearTask(watch);
    closeQuestion();
  }, LOOK_MS);
  askPlayer(question, (yes) => {
    Common.timMgr.clearTask(watch);
    if (yes) go();
  }, { isOver });
}

/**
 * Whether what leads the player elsewhere may begin now. Else he reads what he would give up; if he goes all the same he is led
 * out, and `go` runs once he is there. What nobody has pressed asks nothing: it waits until he is out.
 *
 *     if (!mayLeave(() => this.flyTo(boss))) return;
 */
export function mayLeave(go: () => void): boolean {
  if (!isBound()) return true;
  if (!Logics.driverLogic.actsByItself) leaveStay(go);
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
