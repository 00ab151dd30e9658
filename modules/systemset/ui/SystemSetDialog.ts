/*
 * Shows the settings on three tabs, each with its page. The first two share one panel class and
 * differ in the data they hand to it.
 */
import type { HubPage } from '#game/module/hub';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { SystemSetDialogUI } from '#layouts/systemset/SystemSetDialogUI';
import { picturePage, soundPage } from '../switches';
import { HookSetPanel } from './HookSetPanel';
import { SystemSetPanel } from './SystemSetPanel';

/**
 * The order counts: the number the dialog is opened with is an index into this list.
 */
const pages: readonly HubPage[] = [
  { name: 'Hiển thị', page: SystemSetPanel, data: picturePage },
  { name: 'Âm thanh', page: SystemSetPanel, data: soundPage },
  { name: 'Tự động', page: HookSetPanel },
];

/** The player's settings. It opens on a page by its number. */
export class SystemSetDialog extends SystemSetDialogUI<number> {
  private readonly pages = new HubPages(this, pages, this.__tabList.of(HubTabRender, 'selectable'));

  protected override onEnable(): void {
    super.onEnable();
    this.pages.open();
    // Without data, or with something that is no number, the first page opens.
    this.__tabList.selectedIndex = Number(this.data) || 0;
  }
}
