import { assign } from '#engine/assign';
import { TaskInfo } from './TaskInfo';
import { taskAction } from './TaskRecords';
import type { XByteArray } from './XByteArray';

/** What client and server tell each other of tasks. */
export class TaskAction {
  /** One of `TaskAct`. */
  id = 0;
  /** A task, or 0. */
  data = 0;
  target = 0;
  /** A count or a state. */
  num = 0;
  infos: TaskInfo[] = [];
  /** The list goes on in the next packet. */
  more = false;

  constructor(values?: Partial<TaskAction>) {
    Object.assign(this, values);
  }

  static fromBytes(body: XByteArray): TaskAction {
    const { infos, ...same } = taskAction.read(body);
    return assign(new TaskAction(), same, { infos: infos.map((info) => new TaskInfo(info)) });
  }

  static toBytes(action: TaskAction, packet: XByteArray): void {
    taskAction.write(packet, action);
  }
}
