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
 * The pages of a window with tabs: each is made when it is first chosen and kept for the window's life.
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
  }

  /** When the window opens. */
  open(index = 0): void {
    this.tabs.array = [...this.pages];
    this.tabs.selectedIndex = this.pages[index] ? index : 0;
  }

  /** When the window is hidden. */
  close(): void {
    this.tabs.selectedIndex = -1;
    this.tabs.release();
  }

  /** When the window is destroyed: pages that are not shown go with it. */
  destroy(): void {
    for (const page of this.made.values()) page.destroy();
  }

  /** Draws the tabs again, with their dots. */
  refresh(): void {
    this.tabs.refresh();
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
