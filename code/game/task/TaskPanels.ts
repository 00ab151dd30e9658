import { Latest } from '#engine/Latest';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { MainView, ViewClass } from '#game/managers/ViewManager';

/** Changes of such a short time are drawn together. */
const DRAW_MS = 100;
const MOST_WAIT_MS = 10_000;

interface Panel extends MainView {
  update(): void;
}

/** The panel at the edge of the main screen that tells what to do: one of two, or none. */
export class TaskPanels {
  private wanted = '';
  private panel: Panel | undefined;
  private readonly asked = new Latest();
  private timer = -1;

  /** The tracker, while it is shown. */
  get tracker(): Panel | undefined {
    return this.wanted === 'TaskPanel' && this.panel?.isPopup ? this.panel : undefined;
  }

  /** Shows a panel by its name, or none; what it shows is brought up to date. */
  show(name: '' | 'TaskPanel' | 'DaramTaskPanel'): void {
    if (name === this.wanted) return this.updateSoon();
    this.wanted = name;
    this.asked.drop();
    if (this.panel) Common.viewManager.removeView(this.panel);
    this.panel = undefined;
    if (!name) return;
    const take = this.asked.only((screen: object | null) => {
      if (screen) this.panel = Common.viewManager.showView(screen as ViewClass<Panel>);
      // Asked for again, it may come when the line is better.
      else this.wanted = '';
    });
    // On a slow line the ground and the role come first.
    Logics.mapLogic.whenSeen(() => { if (name === this.wanted) Common.moduleMgr.getScreen('task', name, take); }, MOST_WAIT_MS);
  }

  updateSoon(): void {
    if (this.timer === -1) this.timer = Common.timMgr.setTimeout(this, this.update, DRAW_MS);
  }

  private update(): void {
    this.timer = -1;
    if (this.panel?.isPopup) this.panel.update();
  }
}
