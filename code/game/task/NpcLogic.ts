import { npcs } from '#game/actors/actorTables';
import { NPCNormal } from '#game/actors/NPCNormal';
import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusType } from '#game/status/StatusType';
import { screenAtClick } from '#game/story/npcScreens';
import { StringUtils } from '#game/utils/StringUtils';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { actorOfNpc, npcOfActor } from '#game/net/lineNpcs';
import type { TaskNPCAction } from '#game/net/TaskRecords';
import { doBeside, isPlayerNear } from './isPlayerNear';
import './taskEvents';
import { FAR_AWAY, type TaskRow, tasks, TaskSort, TaskState } from './taskTables';

/** So near, in nodes, one talks: whoever is led to somebody stops up to four nodes away, on both axes. */
const REACH = 5.7;
export const Option = { accept: 1000, handIn: 1005 } as const;
const Act = { talk: 1, text: 2, line: 3, answer: 10 } as const;
/** The first line opens the dialog so much later: others come with it. It waits in such steps, too. */
const SHOW_MS = 100;
/** What the player has confirmed is not said to him again for so long. */
const CONFIRMED_MS = 5000;

/** People who open a function instead of talking. */
const desks: Readonly<Record<number, () => void>> = {
  101: () => open(Fun.MOXIU),
  102: () => open(Fun.SINGLECROSS),
  103: () => open(Fun.CROSSSERVER3v3),
  104: () => raise(Fun.WORLDBOSS, 'openworldboss'),
  106: () => raise(Fun.FACTIONVIE, 'openfactiondia'),
  107: () => raise(Fun.VLTASK, 'openvltask'),
  108: () => open(Fun.SHENGJIECHALLENGE),
  113: () => open(Fun.SHANHAIGOD),
  114: () => open(Fun.SHANHAILINGJIE),
  115: () => open(Fun.CAMPWARFARE),
};

function open(functionId: number): void {
  DialogUtils.show(functionId);
}

function raise(functionId: number, name: 'openworldboss' | 'openfactiondia' | 'openvltask'): void {
  if (Logics.distributeLogic.isFunctionOpen(functionId, 'tell')) Common.evtMgr.dispatch(ModuleEvent[name]);
}

/** Something that the player can say. */
export interface TalkLine {
  text: string;
  task: number;
  option: number;
  /** The task's sort, 0 without one, and its state for the player, 0 while he has not taken it. */
  sort: number;
  status: number;
}

/** A talk as the dialog shows it; lines may still come. */
export interface Talk {
  npc: number;
  name: string;
  text: string;
  lines: TalkLine[];
}

/** Everything between the player and the people of the maps: walking up, what a talk with them means, what they say. */
export class NpcLogic extends LogicBase {
  private talk: Talk | undefined;
  private _curNPCId = 0;
  private _autoTalk = false;
  /** The player stood beside him who began to speak. Some speak from afar. */
  private isNear = false;
  /** Somebody's dialog will open as soon as its script is there and the player sees him. */
  private isComing = false;
  private readonly confirmed = new Set<string>();

  // ---- talking to somebody ----

  /** Opens the NPC's function, runs his only task, or just talks. */
  talkToNpcWithTask(npcId: number): void {
    const desk = desks[npcId];
    if (desk) return desk();
    const his = this.tasksWith(npcId);
    const screen = screenAtClick(npcId);
    if (his.length === 1) Logics.taskLogic.autoTask(his[0].id);
    // Some have a screen in place of words, however one has come to them.
    else if (screen && !his.length) screen();
    else this.talkTo(npcId);
  }

  /** What can be handed in to somebody, then what he has to give. */
  private tasksWith(npcId: number): TaskRow[] {
    const { availableTasks, trackTasks } = Logics.taskLogic;
    const done = Object.values(trackTasks).filter(({ state }) => state === TaskState.finishable).map(({ id }) => tasks.row(id)!);
    return [...done.filter(({ finishnpc }) => finishnpc === npcId), ...Object.values(availableTasks).filter(({ startnpc }) => startnpc === npcId)]
      .filter(({ minlev }) => minlev <= Game.player.level);
  }

  /** Only talks. */
  talkTo(npcId: number): void {
    const npc = this.find(npcId);
    if (npc) doBeside(npc, REACH, () => this.talkNow(npcId));
    else this.talkNow(npcId);
  }

  /** The player wants to talk to somebody: he walks up first, over maps if he has to. */
  mapTalkTo(npcId: number): void {
    const { mapLogic, taskLogic } = Logics;
    const row = npcs.row(npcId);
    const npc = this.find(npcId);
    const talk = () => {
      // The player stands there already: no button has to take him first, though he may have looked at one from elsewhere.
      Logics.commonLogic.isNeedShanhaiDupJump = false;
      this.talkToNpcWithTask(npcId);
    };
    taskLogic.stopAutoTask();
    if (npc) doBeside(npc, REACH, talk);
    else if (this.isBeside(npcId)) talk();
    else if (row?.mapid === mapLogic.mapId) {
      this.whenNear(row.posx, row.posy, talk);
      mapLogic.autoRunToMpos(row.mapid, row.posx, row.posy);
    } else if (row) mapLogic.autoRunToMpos(row.mapid, row.posx, row.posy, { npc: npcId });
  }

  /** The player stands where one talks with somebody. */
  isBeside(npcId: number): boolean {
    const npc = this.find(npcId);
    if (npc) return isPlayerNear(npc.nodeX, npc.nodeY, REACH);
    const row = npcs.row(npcId);
    return row?.mapid === Logics.mapLogic.mapId && isPlayerNear(row.posx, row.posy, REACH);
  }

  /** Answers somebody about a task, walking up first. */
  answer(npcId: number, option: number, taskId: number): void {
    if (!option && !taskId) return;
    const row = npcs.row(npcId);
    if (!row) return Game.trace(`NPCLogic::answer,${npcId},${taskId},${option}`);
    const answer = () => this.answerNow(npcId, option, taskId);
    if (npcId === FAR_AWAY || (row.mapid === Logics.mapLogic.mapId && isPlayerNear(row.posx, row.posy, REACH))) return answer();
    this.whenNear(row.posx, row.posy, answer);
    Logics.mapLogic.autoRunToMpos(row.mapid, row.posx, row.posy);
  }

  /** After an answer the next main task of the same person follows. */
  autoTalkToCurrentNPC(): boolean {
    const { taskLogic } = Logics;
    if (!this._autoTalk) return false;
    const { currentMainTask, trackTasks } = taskLogic;
    const next = this.tasksWith(this._curNPCId).find(
      (row) => (row.sort === TaskSort.main || row === currentMainTask) && (row.id in trackTasks || taskLogic.suits(row)),
    );
    if (next) taskLogic.autoTask(next.id);
    return next !== undefined;
  }

  /** Somebody's dialog is shown, or about to be. */
  get isTalking(): boolean {
    return this.isComing || Common.dlgMgr.getDialogByName('task', 'NPCDialog')?.isPopup === true;
  }

  setAutoTalk(on: boolean): void {
    this._autoTalk = on;
  }

  /** Somebody in view, on whichever line of the map. */
  find(npcId: number): NPCNormal | undefined {
    const actor = Logics.storyLogic.getActorById(actorOfNpc(npcId, Logics.mapLogic.lineID));
    return actor instanceof NPCNormal ? actor : undefined;
  }

  private whenNear(column: number, row: number, then: () => void): void {
    Logics.storyLogic.player?.rangeTrigger(this, then, REACH, column, row);
  }

  private talkNow(npcId: number): void {
    this.face(npcId);
    Game.commander.task.talkToNPC(npcId);
  }

  private answerNow(npcId: number, option: number, taskId: number): void {
    const { availableTasks, trackTasks } = Logics.taskLogic;
    const isFinishable = trackTasks[taskId]?.state === TaskState.finishable;
    const row = tasks.row(taskId);
    if (npcId === FAR_AWAY) {
      const sent = isFinishable ? Option.handIn : taskId in availableTasks ? Option.accept : option;
      return Game.commander.task.talkToNPC(npcId, Act.answer, sent, taskId);
    }
    if (option <= 0 || npcId <= 0) return;
    this.face(npcId);
    // What is said at the beginning and the end of a task is known here.
    const isKnown = option === taskId && row !== undefined && (isFinishable || taskId in availableTasks);
    const words = (isFinishable ? row?.finishtext : row?.accepttext) ?? '';
    const chosen = !isKnown ? option : isFinishable ? Option.handIn : Option.accept;
    // Where nothing is said there is nothing to wait for.
    if (!isKnown || isEmpty(words)) return Game.commander.task.talkToNPC(npcId, Act.answer, chosen, taskId);
    this.onAction({ id: Act.text, npc: npcId, option: -1, task: 0, text: words });
    this.onAction({ id: Act.line, npc: npcId, option: chosen, task: taskId, text: isFinishable ? StringTable.completeTask : StringTable.acceptTask });
  }

  private face(npcId: number): void {
    const role = Logics.storyLogic.player;
    const npc = this.find(npcId);
    role?.stopMoving(false);
    if (npc && !npcs.row(npcId)?.fixedangle) role?.talkTo(npc);
    Logics.mapLogic.stopAutoRun();
  }

  // ---- what is said ----

  /** The dead do not talk: they have to choose how they return. */
  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    if (roleID !== Game.player?.id || !changedIDs.includes(StatusType.dead) || !Logics.deathLogic.isDead) return;
    this.breakOff();
  }

  /** Whoever has gone elsewhere, perhaps to a fight, hears no more of what somebody was telling him here. */
  override onMapChanged(): void {
    const { mapid } = npcs.row(this.talk?.npc ?? 0) ?? {};
    if (mapid && mapid !== Logics.mapLogic.mapId && this.talk?.npc !== FAR_AWAY) this.breakOff();
  }

  breakOff(): void {
    this.talk = undefined;
    Common.dlgMgr.getDialogByName('task', 'NPCDialog')?.close();
  }

  onAction({ id, npc: actor, option, task, text }: TaskNPCAction): void {
    const npc = npcOfActor(actor);
    if (id === Act.text) this.onText(npc, text);
    else if (id === Act.line) this.onLine(npc, option, task, text);
  }

  private onText(npc: number, text: string): void {
    const row = npcs.row(npc);
    this._curNPCId = npc;
    if (!row) return Game.trace(`error: npc is not exists in db.${npc}`);
    if (!isShown(npc, text)) return Game.trace(`error:auto npc text ${text}`);
    const words = fill(text);
    // What nobody says aloud interrupts nobody.
    if (isEmpty(words)) return;
    this.isNear = this.isBeside(npc);
    this.talk = this.confirmed.has(words) ? undefined : { npc, name: row.name, text: words, lines: [] };
  }

  private onLine(npc: number, option: number, task: number, text: string): void {
    const { talk } = this;
    if (!talk || npc !== talk.npc) return;
    if (!isShown(npc, text)) return Game.trace(`error:auto npc link ${text}`);
    const { taskLogic } = Logics;
    if (taskLogic.isOver(task)) return;
    talk.lines.push({ text: fill(text), task, option, sort: tasks.row(task)?.sort ?? 0, status: taskLogic.progressOf(task)?.state ?? 0 });
    Common.evtMgr.dispatch(ModuleEvent.talkChange, talk);
    if (this.isComing) return;
    this.isComing = true;
    // What the player opens while the script is on its way stays before him.
    Common.moduleMgr.getScreen('task', 'NPCDialog', () => this.showSoon());
  }

  private showSoon(): void { Common.timMgr.setTimeout(this, this.show, SHOW_MS); }

  private show(): void {
    const { talk } = this;
    if (talk && Logics.driverLogic.isHeld('talk')) return this.showSoon();
    this.isComing = false;
    // While the talk waited he may have flown to a fight on the same map.
    if (talk && this.isNear && !this.isBeside(talk.npc)) this.talk = undefined;
    else if (talk && !talk.lines.every(({ task }) => Logics.taskLogic.isOver(task))) Common.dlgMgr.openByName('task', 'NPCDialog', talk);
  }

  /** Its dialog has closed: nothing more is said to it. */
  end(talk: Talk): void {
    if (this.talk === talk) this.talk = undefined;
  }

  /** The player has chosen a line, or let the dialog choose. */
  choose({ npc, text }: Talk, { task, option }: TalkLine): void {
    // The server's answer may take a moment. Who only says goodbye may talk again at once.
    if (task) this.confirmed.add(text);
    Common.timMgr.setTimeout(this, () => this.confirmed.delete(text), CONFIRMED_MS);
    this._autoTalk = task > 0 && option !== task;
    if (!Logics.taskLogic.isOver(task)) Logics.taskLogic.answerNPC(npc, option, task);
  }
}

/** Nobody far away is seen talking, and some texts are for the game alone. */
const isShown = (npc: number, text: string): boolean => npc !== FAR_AWAY && !StringTable.NPC_TEXT_NOT_SHOW.includes(text);

/** Some tables write 0 where nothing is said. */
const isEmpty = (text: string): boolean => !text || text === '0';

/** Here "$" stands for "%", and `$1` for the player. */
const fill = (text: string): string => StringUtils.format(text.replaceAll('$', '%'), Game.player.playerName);
