import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { DuplicateExitButton } from '#game/dungeon/mapPanels';
import { Logics } from '#game/Logics';
import { beginStay, endStay, leaveStay } from '#game/map/stay';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { TimeUtils } from '#game/utils/TimeUtils';

/** Rather a splash over an empty ground than a fight without one. */
const MOST_WAIT_MS = 3000;
const FORFEIT = 'Rời đi lúc này sẽ bị tính thua. Vẫn rời đi?';

type FightClock = Sprite & { endTime: number };

interface FightMapForm {
  map: number;
  /** Asks to be taken out. */
  leave(): void;
  /** It has a clock of its own. */
  hasClock?: boolean;
  /** The player has come, for the first time or after a lost line. */
  come?(): void;
  /** The player sees where he is. */
  seen?(): void;
  /** The player is elsewhere again. */
  gone?(): void;
}

/** When the present fight ends, by the server's clock; 0 where it does not tell. */
let endsAtMs = 0;
let present: FightMap | undefined;

/** The server has told when the fight ends: YYYYMMDDhhmmss. It may do so before the player has come. */
export function tellEnd(time: number): void {
  endsAtMs = TimeUtils.millSecondByTimeString(time, 'YYYYMMDDhhmmss');
  present?.showClock();
}

/** The player's stay on a map where people fight: the way out, the clock, and what begins and ends with it. Its feature calls `follow` at every change of the map. */
export class FightMap {
  isIn = false;
  /** It is decided: whoever goes now gives nothing up. */
  isDecided = false;
  private readonly clock = new SingleView<FightClock>('common', 'FightClockView', (view) => Logics.mainScreenLogic.addViewClean(view));

  constructor(private readonly form: FightMapForm) {}

  follow(): void {
    const { map, leave, come, seen, gone } = this.form;
    const isIn = Logics.mapLogic.mapId === map;
    if (isIn === this.isIn) return;
    this.isIn = isIn;
    this.isDecided = false;
    // There is nothing to open there, and the clock needs the room.
    Logics.mainScreenLogic.showIcons(!isIn);
    Common.evtMgr.dispatch(ModuleEvent.hideMapInfoView, !isIn);
    if (isIn) {
      // What was open in the town.
      Common.dlgMgr.closeAll(Logics.mapLogic.leftAtMs);
      beginStay(this, { leave, givesUp: () => (this.isDecided ? undefined : FORFEIT) });
      DuplicateExitButton.show(this, () => leaveStay());
      present = this;
      this.showClock();
      come?.();
      if (seen) Logics.mapLogic.whenSeen(() => { if (this.isIn) seen(); }, MOST_WAIT_MS);
    } else {
      DuplicateExitButton.hide(this);
      endStay(this);
      this.clock.close();
      if (present === this) present = undefined;
      endsAtMs = 0;
      gone?.();
    }
  }

  showClock(): void {
    if (endsAtMs > Common.timMgr.serverTime && !this.form.hasClock) this.clock.show({ endTime: endsAtMs });
  }
}
