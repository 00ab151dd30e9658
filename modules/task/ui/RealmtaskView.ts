/*
 * Every event listened to here, and each fold or unfold, ends in one full redraw from
 * realmTasks(); the fold state is the only thing the view remembers itself. The redraw fills the
 * slots first, then measures the box, and runs the guide last, because the guide reads from the
 * drawn slots and the button what it may point at.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { isReady, realmTasks, workOn } from '#game/task/realmTasks';
import { RealmTaskViewUI } from '#layouts/task/RealmTaskViewUI';
import { pointAt, showSlot, type Slot } from './RealmTaskCondRender';

/** Height of the box and place of its button by how many conditions there are. */
const sizes: Readonly<Record<number, readonly [height: number, button: number]>> = { 2: [268, 201], 3: [334, 261] };
const WHOLE = [384, 321] as const;
const FOOT = 70;
const TEXT = 16;

/** What the player's realm asks for, in a box of its own with the way to the breakthrough. */
export class RealmtaskView extends RealmTaskViewUI {
  private isOpen = true;
  private readonly slots: readonly Slot[] = [
    { text: this.__condition1, progress: this.__status1, claimed: this.__ywc1, claim: this.__btn1, rest: [this.__img1] },
    { text: this.__condition2, progress: this.__status2, claimed: this.__ywc2, claim: this.__btn2, rest: [this.__img2] },
    { text: this.__condition3, progress: this.__status3, claimed: this.__ywc3, claim: this.__btn3, rest: [this.__img3] },
    { text: this.__condition4, progress: this.__status4, claimed: this.__ywc4, claim: this.__btn4, rest: [this.__img4] },
  ];

  protected override onEnable(): void {
    super.onEnable();
    this.slots.forEach(({ text, claim }, i) => {
      // The task is looked up by its place at the moment of the press, so a handler hung up once
      // still fits after the list has changed. An empty place does nothing.
      const press = () => {
        const task = realmTasks()?.[i];
        // What was claimed can still be worked on.
        if (task) workOn({ condition: task.condition, isMet: isReady(task) });
      };
      this.onClick(text, press);
      this.onClick(claim, press);
    });
    this.onClick(this.__btn, () => void DialogUtils.show(GameFunNumber.MOXIU));
    this.onClick(this.__btnhide, () => this.fold(false));
    this.onClick(this.__btnshow, () => this.fold(true));
    for (const name of [
      ModuleEvent.moxiuMaskTaskUpDate,
      ModuleEvent.moxiulevelinfo,
      ModuleEvent.moxiuwarning,
      ModuleEvent.player_moxiulevel_change,
      ModuleEvent.commonConditionChange,
    ])
      this.listen(name, () => this.updateRealmInfo());
    this.updateRealmInfo();
  }

  private fold(isOpen: boolean): void {
    this.isOpen = isOpen;
    Common.evtMgr.dispatch(isOpen ? ModuleEvent.givemovedown : ModuleEvent.givemoveup);
    this.updateRealmInfo();
  }

  private updateRealmInfo(): void {
    this.__taskbox.visible = this.__btnhide.visible = this.isOpen;
    this.__btnshow.visible = !this.isOpen;
    const tasks = realmTasks() ?? [];
    // Empty places are left out of the count but keep their index in `tasks`, so slot i and a
    // press on it mean the same task.
    const all = tasks.flatMap((task) => task ?? []);
    this.slots.forEach((slot, i) => showSlot(slot, tasks[i], TEXT));
    // Without the length check an empty list would pass every() and show the button with nothing
    // done.
    const isWhole = all.length > 0 && all.every(({ isMet, isClaimed }) => isMet && isClaimed);
    const [height, button] = sizes[all.length] ?? WHOLE;
    // A line stands between two neighbours: three tasks show two lines, a single one none.
    [this.__line1, this.__line2, this.__line3].forEach((line, i) => { line.visible = i < all.length - 1; });
    // While the button is hidden its foot is cut off: three tasks take 334 with it and 264
    // without. Any count but two or three takes WHOLE.
    this.__taskbox.height = this.__taskbg.height = height - (isWhole ? 0 : FOOT);
    this.__btn.visible = isWhole;
    this.__btn.y = button;
    this.guide();
  }

  private guide(): void {
    const next = this.slots.find(({ claim }) => claim.visible);
    const open = this.slots.find(({ progress }) => progress.innerHTML);
    const manager = Common.hotSpotManager;
    // A claim button that waits goes before the first slot that shows progress; the last argument
    // tells which of the two was found.
    pointAt(this.slots, next?.claim ?? open?.text, next !== undefined);
    if (this.__btn.visible) manager.registerHotspot('real_guide_award', this.__btn, GuideStringTable.enter, 2, this);
    else manager.unregisterHotspot(this.__btn);
    if (Logics.guideLogic.currGuide) manager.resetCurrentHotspot();
  }
}
