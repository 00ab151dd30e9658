import { assign } from '#engine/assign';
import { Events, type PointerEvent } from '#engine/Events';
import { MOUSE, pointer } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { npcs } from '#game/actors/actorTables';
import { NPCNormal } from '#game/actors/NPCNormal';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { TALK } from '#game/mainscreen/screenParts';
import { standAs } from '#game/mainscreen/screenPlan';
import { talkRoom } from '#game/mainscreen/screenSpace';
import { Option, type Talk, type TalkLine } from '#game/task/NpcLogic';
import { isAway } from '#game/task/presence';
import { tasks, TaskState } from '#game/task/taskTables';
import { TaskUtils } from '#game/task/TaskUtils';
import { showRewards } from '#game/ui/cell/showRewards';
import { MessageUtils } from '#game/utils/MessageUtils';
import { readingMs } from '#game/utils/readingMs';
import { NpcDialogUI } from '#layouts/npc/NpcDialogUI';
import { NPCTaskLine } from './NPCTaskLine';

/** It confirms by itself when it has been seen for so long: a talk, and a task that is taken or handed in. */
const TALK_MS = 10_000;
const REWARD_MS = 5000;
/** Whoever has moved the pointer over the words a moment ago, and left it there, reads them. */
const READS_MS = 30_000;
/** Here the player's answer stands, or below a long speech. */
const ANSWER = 150;
const ANSWER_GAP = 8;
const PER_COLUMN = 3;
const COLUMN = 240;
const ROW = 32;
/** Below the words: what the task brings, and the button. */
const [REWARD, FOOT] = [180, 82];
/** A cell of it, with the gap. */
const CELL = 72;
/** Only the first answer of this one is offered. */
const NARROW_NPC = 111;
/** With these the smith speaks of old gear: his furnace opens. */
const meltingTasks: readonly number[] = [4201, 4222, 4231];
const REALM_SORT = 7;
/** The group of lines that are about no task. */
const OTHERS = 3;
/** Pixels that the NPC stands out above the dialog, and how large he is. */
const RISE = 200;
const PERSON_WIDTH = 230;
const SIZE = 1.55;
/** Right above the talk stands a phone's plate of the player. */
const ON_PHONE = 0.78;

/** Somebody speaks: the player answers, takes a task or hands one in. */
export class NPCDialog extends NpcDialogUI<Talk> {
  override _need3D = true;
  override _closeOther = false;
  /** The story goes on by itself behind a window that the player has open. */
  override _toTop = false;
  override isModal = false;
  override isPopupCenter = false;
  override _isneedEffect = false;
  override _dragEnable = false;
  private person: NPCNormal | null = null;
  private lines: NPCTaskLine[] = [];
  private isAnswered = false;
  /** He stands beside whom he talks with. Some speak from afar. */
  private isNear = false;
  private endsAt = 0;
  private pointedAt = -Infinity;
  /** This press only puts away what the player has read about a reward. */
  private endsReading = false;
  /** What is said to the task whose reward is shown. */
  private prized: TalkLine | undefined;

  protected override onAwake(): void {
    super.onAwake();
    standAs(this, 'talk');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.isAnswered = false;
    this.hear(this, Events.mouseDown, () => { this.endsReading = this.isReadingOfReward; });
    this.hear(this, Events.click, this.press);
    this.pointedAt = -Infinity;
    this.hear(this, Events.mouseMove, () => { this.pointedAt = performance.now(); });
    this.listen(ModuleEvent.talkChange, this.fill);
    this.listen(ModuleEvent.gameResizeChange, this.fill);
    Logics.mapLogic.stopAutoRun();
    this.fill();
    this.every(1000, this.countDown);
  }

  protected override onDisable(): void {
    super.onDisable();
    this.clearLines();
    this.person?.destroy();
    this.person = null;
    Logics.npcLogic.end(this.data);
    if (this.isAnswered) return;
    Logics.npcLogic.setAutoTalk(false);
    Logics.taskLogic.getAutoTask.leaveOpen(this.data.lines.map(({ task }) => task));
    if (!Logics.autoTaskLogic.isPaused) Logics.autoTaskLogic.autoFindTaskToDoLowLevel();
  }

  /** Another talk has taken the place of this one. */
  reOpen(): void {
    this.fill();
  }

  private fill(): void {
    const { name, npc, text, lines } = this.data;
    this.isNear = Logics.npcLogic.isBeside(npc);
    this.spread();
    this.__txtName.text = name;
    this.__txtDesc.innerHTML = MessageUtils.formatString(text);
    this.__txtAnswer.y = Math.max(ANSWER, this.__txtDesc.y + this.__txtDesc.height + ANSWER_GAP);
    this.placeLines(lines);
    this.prized = this.lineOfReward(lines);
    this.showReward();
    this.deepen(Math.max(0, this.__txtAnswer.y - ANSWER));
    this.begin();
    this.showPerson();
  }

  /** As wide as the chat and the tasks beside it let it be. */
  private spread(): void {
    const more = talkRoom(TALK).width - this.width;
    if (!more) return;
    for (const part of [this, this.__back, this.__edge, this.__txtDesc, this.__txtAnswer]) part.width += more;
    for (const part of [this.__timeCd, this.__btnCommit]) part.x += more;
  }

  /** A long speech has more lines there, and where the talk is narrow the button stands below what the task brings. */
  private deepen(more: number): void {
    this.__list.y = REWARD + more;
    const isBeside = !this.prized || this.__list.x + CELL * this.__list.length <= this.__timeCd.x;
    const foot = this.__list.y + (isBeside ? 0 : CELL);
    this.__btnCommit.y = foot + 8;
    this.__timeCd.y = foot + 23;
    for (const part of [this, this.__back, this.__edge]) part.height = foot + FOOT;
  }

  // ---- what the player can say ----

  private placeLines(lines: readonly TalkLine[]): void {
    this.clearLines();
    const placed = lines.filter((line) => groupOf(line, this.data.npc) >= 0).sort((a, b) => groupOf(a) - groupOf(b) || a.sort - b.sort);
    this.lines = placed.map((line, i) => {
      const view = this.addChild(new NPCTaskLine());
      view.line = line;
      view.pos(this.__list.x + COLUMN * Math.floor(i / PER_COLUMN), this.__txtDesc.y + this.__txtDesc.height + 12 + ROW * (i % PER_COLUMN));
      view.on(Events.click, this, (event: { stopPropagation(): void }) => {
        event.stopPropagation();
        this.choose(line);
      });
      if (groupOf(line) < OTHERS) this.guide(line);
      return view;
    });
    if (this.lines[0]) this.lines[0].isFirst = true;
    Common.hotSpotManager.resetCurrentHotspot();
  }

  private guide({ task, status }: TalkLine): void {
    const text = status === TaskState.finishable ? GuideStringTable.finishTask : status ? GuideStringTable.doTask : GuideStringTable.acceptTask;
    Common.hotSpotManager.registerHotspot(`task_npc_item${task}`, this.__btnCommit, text, 2, this, { rot: 0, ask: (spot) => spot.target });
  }

  private clearLines(): void {
    for (const line of this.lines) line.destroy();
    this.lines = [];
  }

  /** A press anywhere is an answer. But what a mouse asks of a reward by resting there, a finger asks by a press. */
  private press(event?: PointerEvent): void {
    const { target, touchId = MOUSE } = event ?? {};
    const isOn = (part: Sprite): boolean => target !== undefined && part.contains(target);
    const asks = touchId !== MOUSE && target !== this.__list && isOn(this.__list);
    if (!asks && (!this.endsReading || isOn(this.__btnCommit))) this.confirm();
  }

  /** What brings the reward that is shown, else the first line, or the last that came when none can be placed. */
  private readonly confirm = (): void => {
    const line = this.prized ?? this.lines[0]?.line ?? this.data.lines.at(-1);
    if (line) this.choose(line);
    else this.close();
  };

  private choose(line: TalkLine): void {
    if (this.isAnswered) return;
    this.isAnswered = true;
    const talk = this.data;
    this.close();
    if (meltingTasks.includes(line.task) && line.option !== line.task) openFurnace(line.task);
    Logics.npcLogic.choose(talk, line);
  }

  /** Who turns away says no more, and is not called back at once. */
  override close(type?: string): void {
    if (!this.isAnswered) Logics.autoTaskLogic.cancelAutoTaskLowLevel();
    super.close(type);
  }

  // ---- a task's reward ----

  private lineOfReward(lines: readonly TalkLine[]): TalkLine | undefined {
    const last = lines.at(-1);
    if (last && (last.sort === 1 || last.sort === 2) && (last.option === Option.accept || last.option === Option.handIn)) return last;
    const first = this.lines[0]?.line;
    return first?.sort === REALM_SORT ? first : undefined;
  }

  private showReward(): void {
    const { prized } = this;
    const row = tasks.row(prized?.task ?? 0);
    const isHandIn = prized?.option === Option.handIn;
    for (const line of this.lines) line.visible = !prized;
    this.__list.visible = this.__btnCommit.visible = this.__txtAnswer.visible = prized !== undefined;
    this.__btnCommit.label = isHandIn ? StringTable.takeReward : StringTable.acceptTask;
    this.__txtAnswer.text = (isHandIn ? row?.finishanswer : row?.acceptanswer) ?? '';
    if (prized) showRewards(this.__list, TaskUtils.getTaskAward(prized.task, true));
  }

  private get isReadingOfReward(): boolean { return Common.tipsManager.isPinnedIn(this.__list); }

  private begin(): void {
    this.endsAt = performance.now() + Math.max(this.prized ? REWARD_MS : TALK_MS, readingMs(this.__txtDesc.innerHTML + this.__txtAnswer.text));
  }

  private countDown(): void {
    if (this.isNear && !Logics.npcLogic.isBeside(this.data.npc)) return this.close();
    const isRead = (pointer.isOver(this) && performance.now() - this.pointedAt < READS_MS) || (this.isReadingOfReward && !isAway());
    if (isRead || Logics.driverLogic.isHeld('talk')) this.begin();
    // Ticks come a little late: the last second counts in full.
    const left = Math.round((this.endsAt - performance.now()) / 1000);
    this.__timeCd.text = this.prized ? `(${left}s)` : '';
    if (left < 1) this.confirm();
  }

  // ---- the person ----

  private showPerson(): void {
    const { npc } = this.data;
    const row = npcs.row(npc);
    const scene = this._scene3D;
    if (!row || !scene) return;
    scene.updateViewport(PERSON_WIDTH, this.height + RISE - 4, 10, -RISE);
    const person = (this.person ??= new NPCNormal());
    if (person.resourceId !== row.rid || person.id !== npc) {
      person.reset();
      assign(person, { id: npc, typeId: row.id, resourceId: row.rid });
      person.load();
      person.scale = (row.scale3 || SIZE) * (stage.onMobile ? ON_PHONE : 1);
      person.rotationY = row.rotation ?? 20;
    }
    // A longer speech makes the window deeper.
    const { x, y } = scene.unprojectXZFromScreen(PERSON_WIDTH / 2, this.height + RISE - 10);
    person.position = { x, y: row.y1 || y, z: 0 };
    if (!scene.contains(person.mesh)) scene.addChild3D(person.mesh);
  }
}

/** What can be handed in, what can be taken, what is under way, all else; below 0: not offered. */
function groupOf({ status, task, option }: TalkLine, npc = 0): number {
  if (status === TaskState.finishable) return 0;
  if (status === TaskState.accepted) return 2;
  if (status === 0 && tasks.row(task)) return 1;
  return npc === NARROW_NPC && option !== 1 ? -1 : OTHERS;
}

function openFurnace(task: number): void {
  Common.dlgMgr.openByName('resolveequip', 'ResolveEquipDialog', task);
}
