/*
 * Sends task and dialog requests and puts the server's task list together when it comes in several
 * packets. Answers flagged `more` are held back in `begun`; the next answer without the flag takes
 * the held tasks along and goes to the task logic as a single action. Dialog answers skip this and
 * go straight to the NPC logic.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { actorOfNpc } from '#game/net/lineNpcs';
import { TaskAction } from '#game/net/TaskAction';
import type { TaskInfo } from '#game/net/TaskInfo';
import { TaskAct, dialogAnswer, dialogRequest } from '#game/net/TaskRecords';

const MOST_TASKS = 20_000;

export class Task extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_TASK]: (body) => this.onTask(TaskAction.fromBytes(body)),
    [Commands.MSG_DIALOG]: gives(dialogAnswer, (answer) => Logics.npcLogic.onAction(answer)),
  };
  /** The tasks of a list that is still coming. What a lost line has cut off is asked for anew. */
  private begun: TaskInfo[] = [];

  /** Talks to an NPC. On a map with lines each line has NPCs of its own. */
  talkToNPC(npcId: number, act = 1, option = 0, taskId = 0, input = ''): void {
    // The line is read at the moment of sending, so the same NPC id names another actor after a
    // change of line.
    const npc = actorOfNpc(npcId, Logics.mapLogic.lineID);
    this.request(Commands.MSG_DIALOG, dialogRequest, { act, reserved: 0, npc, option, taskId, input, reserved2: 0 });
  }

  queryAllTask(num = 1): void {
    // Pieces left from an interrupted list would otherwise be put in front of the new one.
    this.begun = [];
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
      // Exactly 20,000 held tasks still pass; one more drops them all and throws, which bounds the
      // memory.
      if (this.begun.length <= MOST_TASKS) return;
      this.begun = [];
      throw new Error('the list of tasks never ends');
    }
    if (this.begun.length) {
      // Held tasks go first, which keeps the order of arrival.
      action.infos = [...this.begun, ...action.infos];
      this.begun = [];
    }
    Logics.taskLogic.onTaskAction(action);
  }

  private askTask(values: Partial<TaskAction>): void {
    this.send(Commands.MSG_TASK, (packet) => TaskAction.toBytes(new TaskAction(values), packet));
  }
}
