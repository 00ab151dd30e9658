/*
 * Keeps a set of the kinds of work that are on and shows the text for one of them, followed by
 * dots that a timer changes. `set` alone puts the view on the main screen or takes it off; the
 * timer runs between `onEnable` and `onDisable`.
 */
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { AutoMarkerUI } from '#layouts/mapview/AutoMarkerUI';

/** The first that is on shows. */
const texts = {
  help: 'Trợ thủ đang hoạt động',
  run: 'Đang tự động tìm đường',
};

type Work = keyof typeof texts;

const DOTS_MS = 400;

/** Says over the skills what the role does by itself. */
export class AutoMarkerView extends AutoMarkerUI {
  private readonly works = new Set<Work>();
  private text = '';
  private dots = 0;
  private timer = -1;

  constructor() {
    super();
    standAs(this, 'doing');
  }

  set(work: Work, isOn: boolean): void {
    if (isOn) this.works.add(work);
    else this.works.delete(work);
    // The order of the keys in `texts` is the priority: with both on, `help` is found first, and
    // `run` shows once `help` is off.
    const shown = (Object.keys(texts) as Work[]).find((name) => this.works.has(name));
    this.text = shown ? texts[shown] : '';
    if (!shown) this.removeSelf();
    else if (this.parent) this.showText();
    else Logics.mainScreenLogic.addViewClean(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.showText();
    this.timer = Common.timMgr.setInterval(this, this.count, DOTS_MS);
  }

  protected override onDisable(): void {
    Common.timMgr.clearTask(this.timer);
    super.onDisable();
  }

  private count(): void {
    // Runs through 0, 1, 2, 3 and back to 0 dots.
    this.dots = (this.dots + 1) % 4;
    this.showText();
  }

  private showText(): void {
    this.__text.text = this.text + '.'.repeat(this.dots);
  }
}
