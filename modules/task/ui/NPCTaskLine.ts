import type { TalkLine } from '#game/task/NpcLogic';
import { TaskState } from '#game/task/taskTables';
import { NPCTaskLineUI } from '#layouts/npc/NPCTaskLineUI';

/** Something that the player can say to somebody. */
export class NPCTaskLine extends NPCTaskLineUI {
  private shown!: TalkLine;

  get line(): TalkLine { return this.shown; }
  set line(line: TalkLine) {
    this.shown = line;
    this.__txt.text = line.text;
    this.__mark.visible = line.task > 0;
    this.__mark.skin = line.status === TaskState.finishable ? 'maptop/img_dt_wen.png' : 'maptop/img_dt_tan.png';
  }

  /** It is said when the player says nothing. */
  set isFirst(is: boolean) { this.__select.visible = is; }
}
