import { Latest } from '#engine/Latest';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { MainView, ViewClass } from '#game/managers/ViewManager';

const MOST_WAIT_MS = 10_000;

/** The panel at the edge of the main screen that tells what to do: one of two, or none. */
export class TaskPanels {
  private wanted = '';
  private panel: MainView | undefined;
  private readonly asked = new Latest();

  /** The tracker, while it is shown. */
  get tracker(): MainView | undefined {
    return this.wanted === 'TaskPanel' && this.panel?.isPopup ? this.panel : undefined;
  }

  /** Shows a panel by its name, or none. */
  show(name: '' | 'TaskPanel' | 'DaramTaskPanel'): void {
    if (name === this.wanted) return;
    this.wanted = name;
    this.asked.drop();
    if (this.panel) Common.viewManager.removeView(this.panel);
    this.panel = undefined;
    if (!name) return;
    const take = this.asked.only((screen: object | null) => {
      if (screen) this.panel = Common.viewManager.showView(screen as ViewClass);
      // Asked for again, it may come when the line is better.
      else this.wanted = '';
    });
    // On a slow line the ground and the role come first.
    Logics.mapLogic.whenSeen(() => { if (name === this.wanted) Common.moduleMgr.getScreen('task', name, take); }, MOST_WAIT_MS);
  }
}
