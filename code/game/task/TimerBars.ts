import type { Sprite } from '#engine/Sprite';
import { Latest } from '#engine/Latest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';

/** Drawing water has a bar of its own. */
const SPECIAL_TASK = 4203;

export interface BarWork {
  seconds: number;
  /** Said beside the bar. */
  text: string;
  task: number;
  /** The item in use or gathered, and the actor it is gathered from. */
  item: number;
  actor: number;
  /** Runs once, when the bar is full. */
  done(): void;
}

/** What a bar's screen takes. */
export interface Bar extends Sprite {
  setData(work: BarWork): void;
  remove(): void;
}

/** Shows how far a short work has come, one at a time. */
export class TimerBars {
  private work: BarWork | undefined;
  private bar: Bar | undefined;
  private readonly asked = new Latest();

  /** A work is under way. */
  get isShown(): boolean { return this.work !== undefined; }

  /** Begins a work in place of another; the same one goes on. */
  show(work: BarWork): void {
    const { work: before } = this;
    if (before && before.item === work.item && before.actor === work.actor) return;
    this.remove();
    this.work = { ...work, done: () => {
      if (!this.work) return;
      this.work = undefined;
      work.done();
    } };
    Common.moduleMgr.getScreen('task', work.task === SPECIAL_TASK ? 'SpecialTimerBar' : 'TimerBar', this.asked.only((screen) => {
      if (!screen) return this.remove();
      this.bar = new screen() as unknown as Bar;
      this.bar.setData(this.work!);
      // Below the windows that the player has open meanwhile.
      Game.dlgSprite.addChildAt(this.bar, 0);
    }));
  }

  /** Breaks the work off. */
  remove(): void {
    this.asked.drop();
    this.work = undefined;
    this.bar?.remove();
    this.bar = undefined;
  }
}
