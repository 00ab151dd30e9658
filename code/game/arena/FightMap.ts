import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { DuplicateExitButton } from '#game/dungeon/mapPanels';
import { Logics } from '#game/Logics';
import { beginStay, endStay, leaveStay } from '#game/map/stay';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';

/** Rather a splash over an empty ground than a fight without one. */
const MOST_WAIT_MS = 3000;
const FORFEIT = 'Rời đi lúc này sẽ bị tính thua. Vẫn rời đi?';

type FightClock = Sprite & { endTime: number };

interface FightMapForm {
  map: number;
  /** Asks to be taken out. */
  leave(): void;
  /** The server's time in ms at which the fight ends; 0 where it is not known. */
  endsAtMs?(): number;
  /** The player has come, for the first time or after a lost line. */
  come?(): void;
  /** He sees where he is. */
  seen?(): void;
  /** He is elsewhere again. */
  gone?(): void;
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
    Logics.mainScreenLogic.onHideIcon(!isIn);
    Common.evtMgr.dispatch(ModuleEvent.hideMapInfoView, !isIn);
    if (isIn) {
      // What was open in the town.
      Common.dlgMgr.closeAll();
      beginStay(this, { leave, givesUp: () => (this.isDecided ? undefined : FORFEIT) });
      DuplicateExitButton.show(this, () => leaveStay());
      this.showClock();
      come?.();
      if (seen) Logics.mapLogic.whenSeen(() => { if (this.isIn) seen(); }, MOST_WAIT_MS);
    } else {
      DuplicateExitButton.hide(this);
      endStay(this);
      this.clock.close();
      gone?.();
    }
  }

  /** For an end that the server tells only after the player has come, as after a new start of the page. */
  showClock(): void {
    const endTime = this.isIn && this.form.endsAtMs?.();
    if (endTime) this.clock.show({ endTime });
  }
}
