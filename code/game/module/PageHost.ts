import type { EName } from '#core/EName';
import { Latest } from '#engine/Latest';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';

/** A page that one feature owns and another one shows. */
export interface LentPage<Scene> {
  /** The owner's script. */
  feature: string;
  /** Asks the owner for the page, handing over the hub's 3D scene. */
  open: EName<[scene: Scene]>;
  /** The owner answers within that call, with a new page. */
  show: EName<[page: Sprite]>;
}

/** The content area of a hub: shows one lent page at a time and gives it back when the next tab is chosen. */
export class PageHost<Scene = unknown> {
  private page: Sprite | null = null;
  /** A page that comes late, for a tab left meanwhile, is not shown. */
  private readonly asked = new Latest();

  constructor(
    private readonly area: Sprite,
    private readonly scene?: Scene,
  ) {
    area.on(Events.hidden, this, this.close);
  }

  /** Shows the page of a tab, loading its owner's screens when they are missing. */
  open(lent: LentPage<Scene>): void {
    this.close();
    const isWanted = this.asked.ask();
    Common.moduleMgr.loadScreens(lent.feature, () => {
      if (!isWanted() || this.area.destroyed) return;
      const { evtMgr } = Common;
      const take = (page: Sprite): void => {
        if (!isWanted()) return page.destroy();
        this.page?.destroy();
        this.page = this.area.addChild(page);
      };
      evtMgr.listen(lent.show, this, take);
      evtMgr.dispatch(lent.open, this.scene as Scene);
      evtMgr.cancel(lent.show, this, take);
    });
  }

  /** Takes the page off, as the hub's leaving does. */
  close(): void {
    this.asked.drop();
    this.page?.destroy();
    this.page = null;
  }
}
