import { Graphics } from '#engine/Graphics';
import { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import type { Bar, BarWork } from '#game/task/TimerBars';
import { SpecialTimerBarUI } from '#layouts/task/SpecialTimerBarUI';
import { TimerBarUI } from '#layouts/task/TimerBarUI';

/** The ring fills from its foot. */
const FOOT = 90;
const FULL = 164;

/** A ring that fills while the player gathers or uses something. */
export class TimerBar extends TimerBarUI implements Bar {
  /** Degrees that are filled. */
  private range = 0;
  private work: BarWork | undefined;
  private readonly hole = new Sprite();

  setData(work: BarWork): void {
    this.work = work;
    standAs(this, 'work');
  }

  protected override onEnable(): void {
    super.onEnable();
    const { work, hole } = this;
    if (!work) return;
    this.__txtMesaage.text = work.text;
    this.__imgprogress.mask = hole;
    this.range = 1;
    this.whileShown(fill(this, { range: 360 }, work, () => this.remove(), this.draw));
    this.draw();
  }

  private readonly draw = (): void => {
    // Icons that he looks through lie below it.
    this.alpha = Logics.mainScreenLogic.isCollectionOpen ? 0 : 1;
    const { width, height } = this.__imgprogress;
    Graphics.of(this.hole).clear().drawPie(width / 2, height / 2, width / 2, FOOT, FOOT + this.range, '#6bff1b');
  };

  remove(): void {
    this.destroy();
  }
}

/** The same as a straight bar. */
export class SpecialTimerBar extends SpecialTimerBarUI implements Bar {
  private work: BarWork | undefined;

  setData(work: BarWork): void {
    this.work = work;
    standAs(this, 'work');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__imgprogress.width = 1;
    if (this.work) this.whileShown(fill(this.__imgprogress, { width: FULL }, this.work, () => this.remove()));
  }

  remove(): void {
    this.destroy();
  }
}

/** Frames stand still while the page is hidden; the work is done all the same. Answers what breaks it off. */
function fill(bar: object, to: Record<string, number>, { seconds, done }: BarWork, remove: () => void, draw?: () => void): () => void {
  const tween = Tween.to(bar, to, 1000 * seconds, null, null, 0, draw);
  const timer = Common.timMgr.setTimeout(bar, () => {
    remove();
    done();
  }, 1000 * seconds);
  return () => {
    tween.clear();
    Common.timMgr.clearTask(timer);
  };
}
