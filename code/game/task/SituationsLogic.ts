import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { maybeNum, maybeText, num, table } from '#game/data/table';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { TaskInfo } from '#game/net/TaskInfo';
import { WorldEvent } from '#game/WorldEvent';
import { TaskState } from './taskTables';
import type { Sprite } from '#engine/Sprite';

/** Moments of the story, by task x 10000 + step x 100 + the task's state. */
export const situations = table('situations', {
  id: num,
  taskid: num,
  /** The record's first count and state; 0: any. */
  step: maybeNum,
  status: maybeNum,
  /** What is told at the side. */
  talk1: maybeText,
  /** Who acts: an effect at one of his joints, an action. */
  npcid: maybeNum,
  npceffect: maybeText, npceffectspot: maybeText,
  npcaction: maybeText,
});

interface Aside extends Sprite {
  text: string;
}

/** Small staged moments at points of a task. What is over changes who stands on the maps. */
export class SituationsLogic extends LogicBase {
  override interesting = WorldEvent.initLogin;
  isInSituation = false;
  private readonly ended = new Set<number>();
  private readonly aside = new SingleView<Aside>('task', 'SituationAsidePanel', (view) => Logics.mainScreenLogic.addView(view));

  override initLogin(): void {
    if (this._isInitLogin) return;
    for (const name of [ModuleEvent.task_accept, ModuleEvent.task_finishable, ModuleEvent.task_complete]) Common.evtMgr.listen(name, this, this.onState);
    Common.evtMgr.listen(ModuleEvent.task_data_change, this, this.onCount);
  }

  /** A new state has its moment at whatever count it comes. */
  private onState({ id, progress1, state }: TaskInfo): void {
    this.start(id, situations.row(keyOf(id, progress1, state)) ? progress1 : 0, state);
  }

  private onCount({ id, progress1, state }: TaskInfo): void {
    this.start(id, progress1, state);
  }

  start(task: number, step: number, state: number, situation = 0): void {
    const row = situations.row(situation || keyOf(task, step, state));
    if (!row || this.ended.has(row.id)) return;
    const key = row.id;
    this.isInSituation = true;
    this.stop();
    this.storyEnd(key);
    if (row.talk1 && !stage.onMobile) this.aside.show({ text: row.talk1 });
    const npc = Logics.npcLogic.find(row.npcid ?? 0);
    if (!npc) return;
    if (row.npceffect) npc.effectPlay.play(row.npceffect, row.npceffectspot ?? '');
    if (row.npcaction) npc.playAction(row.npcaction);
  }

  stop(): void {
    this.aside.close();
  }

  storyEnd(key: number): void {
    this.ended.add(key);
    this.isInSituation = false;
    Logics.simulationLogic.onSituationEnd(key);
    Common.evtMgr.dispatch(ModuleEvent.situations_end, key);
  }

  checkSituationIsComplete(key: number): boolean {
    if (!key || this.ended.has(key)) return key !== 0;
    const row = situations.row(key);
    const info = row && Logics.taskLogic.getTaskInfo(row.taskid);
    if (!info) return false;
    if (info.state === TaskState.complete) return true;
    const { step = 0, status = 0 } = row;
    return (step > 0 || status > 0) && (!step || info.progress1 === step) && (!status || info.state === status);
  }
}

const keyOf = (task: number, step: number, state: number): number => 10_000 * task + 100 * step + state;
