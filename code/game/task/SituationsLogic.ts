import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { maybeNum, maybeText, num, type RowOf, type Table, table } from '#game/data/table';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { TaskInfo } from '#game/net/TaskInfo';
import { isStorySeen } from './presence';
import { TaskState } from './taskTables';
import type { Sprite } from '#engine/Sprite';

/** Who says what; 0: the sleeper himself. */
type Said = readonly (readonly [npc: number, words: string])[];

const moments = table('situations', {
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
  /** A monster that falls asleep as a scene on the map, while people speak. */
  sleeper: maybeNum,
});
/** Moments of the story, by task x 10000 + step x 100 + the task's state. */
export const situations = moments as Table<RowOf<typeof moments> & { readonly said?: Said }>;
export type Moment = RowOf<typeof situations>;

interface Aside extends Sprite {
  text: string;
}

/** How often to look whether the player sees the map, and how long a scene takes at most. */
const LOOKS_MS = 500;
const LONGEST_MS = 30_000;

/** Small staged moments at points of a task. What is over changes who stands on the maps. */
export class SituationsLogic extends LogicBase {
  private quietUntilMs = 0;
  private readonly ended = new Set<number>();
  private readonly aside = new SingleView<Aside>('task', 'SituationAsidePanel', (view) => Logics.mainScreenLogic.addView(view));
  private readonly scene = new SingleView<Sprite & { moment: Moment }>('task', 'SleeperScene', (view) => {
    view.once(Events.hidden, this, this.endScene);
    Game.uiTopSprite.addChild(view);
  });

  override initLogin(): void {
    if (this._isInitLogin) return;
    Common.evtMgr.listen(ModuleEvent.task_accept, this, this.onAccept);
    for (const name of [ModuleEvent.task_finishable, ModuleEvent.task_complete]) Common.evtMgr.listen(name, this, this.onState);
    Common.evtMgr.listen(ModuleEvent.task_data_change, this, this.onCount);
  }

  /** A scene is played, or waits for the player to see it: nobody else speaks, and the role stays where he is. */
  get isInSituation(): boolean { return performance.now() < this.quietUntilMs; }

  /** Who fell asleep before the login does not do it once more. */
  private onAccept(task: TaskInfo): void {
    const row = situations.row(keyOf(task.id, 0, task.state));
    if (row?.sleeper && task.state === TaskState.finishable) this.storyEnd(row.id);
    else this.onState(task);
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
    this.stop();
    this.storyEnd(key);
    if (row.talk1 && !stage.onMobile) this.aside.show({ text: row.talk1 });
    if (row.sleeper) this.play(row, Logics.mapLogic.mapId);
    const npc = Logics.npcLogic.find(row.npcid ?? 0);
    if (!npc) return;
    if (row.npceffect) npc.effectPlay.play(row.npceffect, row.npceffectspot ?? '');
    if (row.npcaction) npc.playAction(row.npcaction);
  }

  /** What happens on another map, or while the player lies dead, he does not see. */
  private play(moment: Moment, map: number): void {
    const { autoFightLogic, deathLogic, mapLogic, storyLogic, taskLogic } = Logics;
    if (mapLogic.mapId !== map || mapLogic.changeMaping || deathLogic.isDead) return this.endScene();
    this.quietUntilMs = performance.now() + LONGEST_MS;
    taskLogic.stopAutoTask();
    autoFightLogic.stop();
    mapLogic.stopAutoRun();
    storyLogic.player?.stopMoving();
    const isSpeaking = Common.dlgMgr.getDialogByName('task', 'NPCDialog')?.isPopup;
    if (isStorySeen() && !isSpeaking) this.scene.show({ moment });
    else Common.timMgr.setTimeout(this, this.play, LOOKS_MS, moment, map);
  }

  private endScene(): void { this.quietUntilMs = 0; }

  stop(): void {
    this.aside.close();
  }

  storyEnd(key: number): void {
    this.ended.add(key);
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
