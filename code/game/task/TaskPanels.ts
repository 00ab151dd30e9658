import { Latest } from '#engine/Latest';
import { Common } from '#game/Common';
import type { MainView, ViewClass } from '#game/managers/ViewManager';

/** Changes of such a short time are drawn together. */
const DRAW_MS = 100;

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
    Common.moduleMgr.getScreen('task', name, this.asked.only((screen) => {
      if (screen) this.panel = Common.viewManager.showView(screen as unknown as ViewClass<Panel>);
      // Asked for again, it may come when the line is better.
      else this.wanted = '';
    }));
  }

  updateSoon(): void {
    if (this.timer === -1) this.timer = Common.timMgr.setTimeout(this, this.update, DRAW_MS);
  }

  private update(): void {
    this.timer = -1;
    if (this.panel?.isPopup) this.panel.update();
  }
}
