import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { LineType, showInTracker } from '#game/task/trackerLines';
import { levelHints } from './levelHints';

/** What the tracker tells of the tasks themselves; the game's own task book knows them. */
export class TaskModule extends ModuleBase {
  override initModule(): void {
    super.initModule();
    showInTracker(LineType.levels, () => {
      const task = Logics.taskLogic.currentMainTask;
      const isTooLow = task && !Logics.taskLogic.getTaskInfo(task.id) && Game.player.level < task.minlev;
      const hints = isTooLow ? levelHints() : [];
      return hints.length ? { type: LineType.levels, name: 'Tăng cấp', content: 'Những cách lên cấp nhanh', click: () => void Common.dlgMgr.openByName('task', 'MainUpLevDialog', hints) } : undefined;
    });
    this.listen(ModuleEvent.distribute_open, (id) => { if (id === GameFunNumber.FABAO) Common.dlgMgr.openByName('task', 'FabaoOpenDialg'); });
  }
}
