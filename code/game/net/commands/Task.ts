import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { TaskAction } from '../TaskAction';
import type { TaskInfo } from '../TaskInfo';
import { TaskAct, dialogAnswer, dialogRequest } from '../TaskRecords';
import type { XByteArray } from '../XByteArray';

/** Nobody stands there: tasks name it when no NPC need be visited. */
const NPCID_FARAWAY = 5;
/** Actor ids of NPCs on the second line of a map and beyond. */
const LINE_NPCS = 1_200_000;
const MOST_TASKS = 20_000;

export class Task extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_TASK, Commands.MSG_DIALOG];
  /** The tasks of a list that is still coming. */
  private begun: TaskInfo[] = [];

  execute(command: number, body: XByteArray): void {
    if (command === Commands.MSG_DIALOG) Logics.npcLogic.onAction(dialogAnswer.read(body));
    else this.onTask(TaskAction.fromBytes(body));
  }

  /** Talks to an NPC. On a map with lines each line has NPCs of its own. */
  talkToNPC(npcId: number, act = 1, option = 0, taskId = 0, input = ''): void {
    const line = Logics.mapLogic.lineID;
    const npc = npcId !== NPCID_FARAWAY && line > 1 && npcId < LINE_NPCS ? LINE_NPCS + 10 * npcId + line : npcId;
    this.send(Commands.MSG_DIALOG, (packet) => {
      dialogRequest.write(packet, { act, reserved: 0, npc, option, taskId, input, reserved2: 0 });
    });
  }

  queryAllTask(num = 1): void {
    this.askTask({ id: TaskAct.all, num });
  }

  dropTask(taskId: number): void {
    this.askTask({ id: TaskAct.drop, data: taskId, num: 1 });
  }

  notifyTaskFailed(taskId: number): void {
    this.askTask({ id: TaskAct.failed, data: taskId, num: 1 });
  }

  updateTask(taskId: number, state: number): void {
    this.askTask({ id: TaskAct.state, data: taskId, num: state });
  }

  private onTask(action: TaskAction): void {
    if (action.more) {
      this.begun.push(...action.infos);
      if (this.begun.length <= MOST_TASKS) return;
      this.begun = [];
      throw new Error('the list of tasks never ends');
    }
    if (this.begun.length) {
      action.infos = [...this.begun, ...action.infos];
      this.begun = [];
    }
    Logics.taskLogic.onTaskAction(action);
  }

  private askTask(values: Partial<TaskAction>): void {
    this.send(Commands.MSG_TASK, (packet) => TaskAction.toBytes(new TaskAction(values), packet));
  }
}
