import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { LineType, showInTracker } from '#game/task/trackerLines';
import { levelHints, promiseOf } from './levelHints';

/** How long the light of a new function takes. */
const OPENING_MS = 4000;

/** What the tracker tells of the tasks themselves; the game's own task book knows them. */
export class TaskModule extends ModuleBase {
  private isAwake = false;

  override initModule(): void {
    super.initModule();
    showInTracker(LineType.levels, () => {
      const task = Logics.taskLogic.currentMainTask;
      const mustGrow = !task || (!Logics.taskLogic.getTaskInfo(task.id) && Game.player.level < task.minlev);
      const hints = mustGrow ? levelHints() : [];
      const [best] = hints;
      if (!best) return undefined;
      // Where something stands out the line leads there; else the player chooses.
      return best.exp ? { type: LineType.levels, name: 'Tăng cấp', content: promiseOf(best), click: best.go }
        : { type: LineType.levels, name: 'Tăng cấp', content: 'Những cách lên cấp nhanh', click: () => void Common.dlgMgr.openByName('task', 'MainUpLevDialog', hints) };
    });
    this.listen(ModuleEvent.distribute_open, this.onOpened);
  }

  /** The first magic treasure wakes when its function has opened and been shown. */
  private onOpened(functionId: number): void {
    const { FABAO } = GameFunNumber;
    if (functionId !== FABAO || this.isAwake || !Common.moduleMgr.featuresOf(FABAO).length || !Logics.distributeLogic.isFunctionOpen(FABAO)) return;
    this.isAwake = true;
    Common.timMgr.setTimeout(this, () => void Common.dlgMgr.openByName('task', 'FabaoOpenDialg'), OPENING_MS);
  }
}
