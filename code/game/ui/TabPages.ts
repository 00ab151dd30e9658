import { Events } from '#engine/Events';
import type { DialogBase } from './DialogBase';
import type { ItemList } from './ItemList';
import type { RenderBase } from './RenderBase';
import type { ViewBase } from './ViewBase';

/** A page of a window and its tab. */
export interface TabPage {
  name: string;
  page: new () => ViewBase;
  /** Whether something waits there. */
  dot?(): boolean;
}

/** Where pages stand in a window: below the title, behind its own controls. */
const PLACE = { x: 7, y: 36 };
const DEPTH = 1;

/**
 * The pages of a window with tabs: each is made when it is first chosen, and goes with the window. The window calls `open` in
 * its `onEnable`.
 *
 *     private readonly pages = new TabPages(this, this.__tablist, SocialTabRender, [{ name: 'Thư', page: EmailView }]);
 */
export class TabPages {
  private readonly tabs: ItemList<TabPage>;
  private readonly made = new Map<number, ViewBase>();

  /** The page in view. */
  shown: ViewBase | undefined;

  constructor(private readonly dialog: DialogBase, list: ItemList, Tab: new () => RenderBase<TabPage>, private readonly pages: readonly TabPage[]) {
    this.tabs = list.of(Tab, true);
    this.tabs.selectHandler = (index: number) => this.show(index);
    list.on(Events.hidden, this, this.close);
    dialog.on(Events.destroyed, this, this.destroy);
  }

  open(index = 0): void {
    this.tabs.array = [...this.pages];
    this.tabs.selectedIndex = this.pages[index] ? index : 0;
  }

  /** Draws the tabs again, with their dots. */
  refresh(): void {
    this.tabs.refresh();
  }

  private close(): void {
    this.tabs.selectedIndex = -1;
    this.tabs.release();
  }

  private destroy(): void {
    for (const page of this.made.values()) page.destroy();
  }

  private show(index: number): void {
    this.shown?.removeSelf();
    this.shown = undefined;
    if (index < 0) return;
    let page = this.made.get(index);
    if (!page) this.made.set(index, (page = new this.pages[index].page()));
    this.shown = page;
    this.dialog.addChildAt(page.pos(PLACE.x, PLACE.y), DEPTH);
  }
}
