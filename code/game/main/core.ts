/*
 * Fills fields of Common and Game with the instances that the core classes hand out through
 * Inst(). It has to run before code that reads them: the constructor of MainLogic, for one,
 * listens on Common.evtMgr at once.
 */
import { EventManager } from '#core/EventManager';
import { LoadManager } from '#core/LoadManager';
import { TimerManager } from '#core/TimerManager';
import { TrackingManager } from '#core/TrackingManager';
import { WebParam } from '#core/WebParam';
import { WordFilter } from '#core/WordFilter';
import { WorkerMain } from '#core/WorkerMain';
import { Common } from '#game/Common';
import { Game } from '#game/Game';

/** What launcher and game share of `core`: the game reaches it through its registries. */
export function joinCore(): void {
  Common.trackMgr = TrackingManager.Inst();
  Common.ldrMgr = LoadManager.Inst();
  Common.evtMgr = EventManager.Inst();
  Common.timMgr = TimerManager.Inst();
  Game.webParam = WebParam.Inst();
  Game.worker = WorkerMain.Inst();
  Game.wordFilter = WordFilter.Inst();
}
