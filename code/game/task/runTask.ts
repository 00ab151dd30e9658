import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { specialTasks, TextLinkUtils } from '#game/module/TextLinkUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { type TaskRow, TaskState } from './taskTables';

/** The player turns to another task: the day's kills no longer run by themselves. */
export function stopDailyKills(): void {
  if (Logics.commonLogic.vltask) Common.evtMgr.dispatch(ModuleEvent.chessboard_autotask, false);
}

/** The player wants to go on with a task: by its own link while it has one, else by itself. */
export function runTask({ id }: TaskRow): void {
  stopDailyKills();
  Logics.autoTaskLogic.isOnOwnWay = false;
  const special = specialTasks.row(id);
  const state = Logics.taskLogic.progressOf(id)?.state;
  if (special && state && state !== TaskState.finishable) TextLinkUtils.execTextLink(special);
  else Logics.taskLogic.autoTask(id);
}
