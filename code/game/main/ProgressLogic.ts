import { LoadUI } from '#core/LoadUI';
import type { Session } from '#core/Session';
import { Events } from '#engine/Events';
import type { AnyFunction } from '#engine/Handler';
import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { loadMap } from '#game/map/loadMap';
import { mapTable } from '#game/map/mapTables';
import { ModuleEvent } from '#game/ModuleEvent';
import { report } from './report';
import { EnterGameView } from './EnterGameView';
import { ProgressView } from './ProgressView';
import { showWorld } from './showWorld';

/** Who has come in and stands still looks around for so long, and on a slow device until its pictures come smoothly. */
const LOOK_AROUND_MS = 1000;
const MOST_LOOK_MS = 5000;
const SMOOTH_FPS = 20;
/** Where the game goes on meanwhile, the ground of the next map is not waited for long. */
const MOST_WAIT_MS = 4000;
/** Nor are the server's times, on a line that brings nothing. */
const MOST_TIMES_MS = 100_000;

/** Decides which screen covers a load. */
export class ProgressLogic extends LogicBase {
  _enterGameView: EnterGameView | null = null;
  _progressview: ProgressView | null = null;
  /** When the entry screen came up, by the device's own count: the server's clock is set only later. */
  _starTime = 0;
  /** What waits for the player's first steps. Nothing when he has been here for a while. */
  private later: (() => void)[] | null = null;
  private lookTask = -1;

  constructor() {
    super();
    LoadUI.loadHander = (session, callback) => this.load(session, callback);
  }

  /** The player has not taken his first steps yet: whatever he does not need for them would delay them. */
  get isArriving(): boolean {
    return this.later !== null;
  }

  /** Runs when the player has taken them, or has looked around for a moment; at once when that is long past. */
  afterFirstSteps(run: () => void): void {
    if (this.later) this.later.push(run);
    else run();
  }

  /** The player has arrived. Features ask at once for the day of the server's life, which a bad line may bring later than them. */
  private arrive(): void {
    const { timMgr, evtMgr } = Common;
    timMgr.clearTask(this.lookTask);
    if (timMgr.openServerTime) return this.settle();
    evtMgr.listen(ModuleEvent.server_time_init, this, this.settle, 1);
    this.lookTask = timMgr.setTimeout(this, this.settle, MOST_TIMES_MS);
  }

  private settle(): void {
    const later = this.later ?? [];
    this.later = null;
    Common.timMgr.clearTask(this.lookTask);
    for (const run of later) run();
  }

  /** The entry screen comes up with the second stage of loading. */
  enterGame(session: Session): void {
    this.later ??= [];
    this._enterGameView ??= new EnterGameView();
    this._enterGameView.showFirst(session);
    this._starTime = performance.now();
  }

  loadMap(mapId: number, rid: number, caller: object | null, loadMapSingleComplete: AnyFunction, loadMapComplete: AnyFunction): void {
    const session = loadMap(mapId, rid, caller, loadMapSingleComplete);
    if (this._enterGameView) {
      session.on(Events.complete, caller, loadMapComplete);
      this._enterGameView.showSecend(session);
      showWorld();
    } else if (!Logics.mapLogic.isDuplicate(Logics.mapLogic.lastMapId) && mapTable.row(mapId)?.transitionui === 1) {
      // The map logic shows a transition of its own.
      session.on(Events.complete, caller, loadMapComplete);
    } else this.showView(session, caller, loadMapComplete, (gone) => Logics.mapLogic.whenSeen(gone, MOST_WAIT_MS), mapTable.row(mapId)?.name);
  }

  /** Shows the progress of a load that a screen asked for. */
  load(session: Session, callback: AnyFunction | null): void {
    this.showView(session, session, callback);
  }

  showView(session: Session, caller: object | null, callback: AnyFunction | null, leave?: (gone: () => void) => void, place?: string): void {
    this._progressview ??= new ProgressView();
    this._progressview.show(session, caller, callback, leave, place);
  }

  /** The first map stands: the entry screen goes for good. */
  clearEnterGame(): void {
    const view = this._enterGameView;
    if (!view) return;
    this._enterGameView = null;
    view.destroy();
    Common.evtMgr.listen(ModuleEvent.player_move_end, this, this.arrive, 1);
    const { timMgr } = Common;
    const since = performance.now();
    this.lookTask = timMgr.setInterval(this, () => {
      const stood = performance.now() - since;
      if (stood > (timMgr.fps >= SMOOTH_FPS ? LOOK_AROUND_MS : MOST_LOOK_MS)) this.arrive();
    }, 500);
    const seconds = Math.ceil((performance.now() - this._starTime) / 1000);
    report('firstMap', seconds);
  }
}
