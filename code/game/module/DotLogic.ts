import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { NotifyBubbleType } from '#game/mainscreen/NotifyBubbleType';
import { ModuleEvent } from '#game/ModuleEvent';
import type { Dots } from './Dots';

/** A login brings hundreds of records: they are counted together. */
const GATHER_MS = 100;
/** A hub counts its pages' dots, and may itself be a page. What still changes after so many rounds waits for the next pass. */
const ROUNDS = 4;

/** Counts the red dots of all features together, and knows in which functions something waits. */
export class DotLogic extends LogicBase {
  private readonly all = new Set<Dots>();
  private readonly stale = new Set<Dots>();
  private readonly waiting = new Set<number>();
  private readonly followed = new Followed<number>();
  private task = -1;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.player_attribute_level_change, this, this.recountAll);
  }

  protected override newDay(): void { this.recountAll(); }

  /** Whether something waits in a function: what its icon, its tab and the hub that holds it show. */
  waits(funId: number): boolean {
    this.followed.read(funId);
    return this.waiting.has(funId);
  }

  /** Something waits in a function, or no longer. */
  mark(funId: number, isOn: boolean): void {
    if (this.waiting.has(funId) === isOn) return;
    this.store(funId, isOn);
    this.show(funId, isOn);
  }

  add(dots: Dots): void {
    this.all.add(dots);
    this.recount(dots);
  }

  recount(dots: Dots): void {
    if (!this.all.has(dots)) return;
    this.stale.add(dots);
    if (this.task < 0) this.task = Common.timMgr.setTimeout(this, this.count, GATHER_MS);
  }

  private store(funId: number, isOn: boolean): void {
    if (isOn) this.waiting.add(funId);
    else this.waiting.delete(funId);
    this.followed.changed(funId);
  }

  private show(funId: number, hasHint: boolean): void {
    const isOn = this.waiting.has(funId);
    const icon = Logics.mainScreenLogic.getRegisterNotifyData(funId);
    if (icon && isOn) icon.bubble = NotifyBubbleType.Notice;
    // A function that is new keeps that mark.
    else if (icon?.bubble === NotifyBubbleType.Notice) icon.bubble = NotifyBubbleType.None;
    Common.evtMgr.dispatch(ModuleEvent.updateHintInfo, funId, hasHint);
  }

  /** A new level or day may change any answer. */
  private recountAll(): void {
    for (const dots of this.all) this.recount(dots);
  }

  private count(): void {
    // First: a listener that fails must not leave the dots waiting for a pass that has been.
    this.task = -1;
    const changed = new Set<Dots>();
    for (let round = 0; round < ROUNDS && this.stale.size; round++) {
      const now = [...this.stale];
      this.stale.clear();
      for (const dots of now) {
        if (!dots.count()) continue;
        changed.add(dots);
        // A window and what it shows may be one function.
        const isOn = dots.any || [...this.all].some((other) => other.funId === dots.funId && other.any);
        if (this.waiting.has(dots.funId) !== isOn) this.store(dots.funId, isOn);
      }
    }
    for (const dots of changed) dots.tell();
    for (const { funId } of changed) this.show(funId, [...this.all].some((dots) => dots.funId === funId && dots.hint));
    if (this.stale.size && this.task < 0) this.task = Common.timMgr.setTimeout(this, this.count, GATHER_MS);
  }
}
