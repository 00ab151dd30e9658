import type { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { ModuleEvent } from '#game/ModuleEvent';
import { isReady, type RealmTask, realmTasks, workOn } from '#game/task/realmTasks';
import { TaskStringtable } from '#game/task/TaskStringtable';
import type { TaskLine } from '#game/task/trackerLines';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { RealmTaskConditionRenderUI } from '#layouts/task/RealmTaskConditionRenderUI';
import { lineLight } from './TaskLineRender';

/** The height of one of its tasks. */
export const SLOT = 45;
const TEXT = 15;
const EDGE = 2;
/** The room of a text beside its progress, and beside the button of one that is met: that one says so too. */
const ROOM = { progress: 178, button: 190 };
/** The guide helps up to here. */
const GUIDED_BELOW = 10;

export interface Slot {
  text: HTMLDivCustom;
  progress: HTMLDivCustom;
  claimed: Image;
  claim: Button;
  rest: readonly Image[];
}

/** Shows one of the realm's tasks, or an empty slot. */
export function showSlot({ text, progress, claimed, claim, rest }: Slot, task: RealmTask | undefined, size: number): void {
  const { isMet = false, isClaimed = false } = task ?? {};
  const waits = isReady(task);
  for (const image of rest) image.visible = task !== undefined;
  claimed.visible = isClaimed;
  claim.visible = waits;
  claim.label = TaskStringtable.take;
  progress.innerHTML = task && !isMet && !isClaimed ? Logics.commonLogic.conditionText(task.condition, { form: 'progress', size }) : '';
  // Where no progress stands beside it, the text itself says how much power.
  const told = { form: waits ? 'calling' : 'underlined', size, targetInName: isMet || isClaimed, isMet: isClaimed, award: isClaimed } as const;
  text.innerHTML = task ? Logics.commonLogic.conditionText(task.condition, told) + (waits ? ` ${StringTable.FINISH_STRING}` : '') : '';
}

/** The guide points at one part of the slots, or at none of them. */
export function pointAt(slots: readonly Slot[], target: Sprite | undefined, isMet = false): void {
  for (const { text, claim } of slots) for (const part of [text, claim]) if (part !== target) Common.hotSpotManager.unregisterHotspot(part);
  if (target) Common.hotSpotManager.registerHotspot('real_guide', target, isMet ? GuideStringTable.takeReward : GuideStringTable.notReached, 1);
}

/** What the player's realm asks for, among his tasks. */
export class RealmTaskCondRender extends RealmTaskConditionRenderUI<TaskLine> {
  private readonly slots: readonly Slot[] = [
    { text: this.__condition1, progress: this.__status1, claimed: this.__ywc1, claim: this.__btn1, rest: [this.__imgbg1, this.__type1] },
    { text: this.__condition2, progress: this.__status2, claimed: this.__ywc2, claim: this.__btn2, rest: [this.__imgbg2, this.__type2] },
    { text: this.__condition3, progress: this.__status3, claimed: this.__ywc3, claim: this.__btn3, rest: [this.__imgbg3, this.__type3] },
    { text: this.__condition4, progress: this.__status4, claimed: this.__ywc4, claim: this.__btn4, rest: [this.__imgbg4, this.__type4] },
  ];

  private readonly lights = this.slots.map(({ rest: [ground] }) => lineLight(ground, 'tsan_'));
  private readonly ready = this.slots.map(({ rest: [ground] }) => lineLight(ground, 'rw_'));
  /** The first whose reward was not taken; -1 none. */
  private next = -1;

  protected override onEnable(): void {
    super.onEnable();
    Logics.guideLogic.realTask = true;
    this.whileShown(() => {
      Logics.guideLogic.realTask = false;
      this.light(false);
      for (const light of this.ready) light.show(false);
      pointAt(this.slots, undefined);
    });
    this.listen(ModuleEvent.currguide_id, (spot) => this.light(spot === 'real_guide'));
    this.slots.forEach(({ text, progress, claim, rest }, i) => {
      for (const part of [text, progress, claim, ...rest]) this.hear(part, Events.click, () => this.press(i));
    });
    for (const name of [
      ModuleEvent.moxiuMaskTaskUpDate,
      ModuleEvent.moxiulevelinfo,
      ModuleEvent.moxiuwarning,
      ModuleEvent.player_moxiulevel_change,
      ModuleEvent.moxiuMaskChange,
      ModuleEvent.commonConditionChange,
    ])
      this.listen(name, () => this.refresh());
  }

  override draw(): void {
    super.draw();
    const tasks = realmTasks() ?? [];
    this.slots.forEach((slot, i) => {
      slot.text.width = isReady(tasks[i]) ? ROOM.button : ROOM.progress;
      showSlot(slot, tasks[i], TEXT);
      // There is no room for figures as long as those of power.
      if (conditionRows.row(tasks[i]?.condition ?? 0)?.isfightcon) slot.progress.innerHTML = '';
      this.ready[i].show(isReady(tasks[i]));
    });
    this.height = SLOT * Math.max(1, tasks.filter(Boolean).length) + EDGE;
    this.next = Logics.commonLogic.realmlevel < GUIDED_BELOW ? tasks.findIndex((task) => task?.isClaimed === false) : -1;
    const next = tasks[this.next];
    pointAt(this.slots, next && this.slots[this.next].text, next?.isMet);
  }

  private light(isGuided: boolean): void {
    this.lights.forEach((light, slot) => light.show(isGuided && slot === this.next));
  }

  private press(slot: number): void {
    const task = realmTasks()?.[slot];
    if (task) workOn(task);
  }
}
