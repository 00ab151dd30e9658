import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { specialTasks, TextLinkUtils } from '#game/module/TextLinkUtils';
import { isAsked } from '#game/module/tellIfLate';
import { type TaskRow, TaskState } from './taskTables';

/** The player wants to go on with a task: by its own link while it has one, else by itself. For one above his level he gains levels first. */
export function runTask({ id, minlev }: TaskRow): void {
  Logics.driverLogic.take('story');
  Logics.autoTaskLogic.endPause();
  if (isAsked()) Logics.autoTaskLogic.defeats.forget(id);
  const special = specialTasks.row(id);
  const state = Logics.taskLogic.progressOf(id)?.state;
  if (!state && minlev > Game.player.level) Logics.autoTaskLogic.hunt();
  else if (special && state && state !== TaskState.finishable) TextLinkUtils.execTextLink(special);
  else Logics.taskLogic.autoTask(id);
}
