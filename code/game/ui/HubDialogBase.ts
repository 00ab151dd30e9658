import { functionTable } from '#game/mainscreen/functionTable';
import type { Hub, HubPage } from '#game/module/hub';
import { HubDialogUI } from '#layouts/common/HubDialogUI';
import { HubPages } from './HubPages';
import { HubTabRender } from './HubTabRender';

/**
 * The window of a hub that needs nothing but its tabs:
 *
 *     export class PrayDialog extends HubDialogBase { override readonly hub = prayHub; }
 */
export abstract class HubDialogBase extends HubDialogUI {
  abstract readonly hub: Hub;
  #pages: HubPages | undefined;

  /** The page in view. */
  get pages(): HubPages {
    return (this.#pages ??= new HubPages(this, this.hub, this.__tabList.of(HubTabRender, 'selectable'), {
      inner: this.__innerTabs.of(HubTabRender, 'selectable'), turned: (page) => { this.__frame.title = this.titleOf(page); },
    }));
  }

  /** What the window is called while a page is in view: as the icon that opens it, unless it says otherwise. */
  protected titleOf(_page?: HubPage): string {
    return functionTable.row(this.hub.fun)?.name ?? '';
  }

  /** The page that it was opened for. */
  protected get asked(): unknown {
    return this.data;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__frame.title = this.titleOf();
    this.pages.open(this.asked);
  }

  reOpen(): void {
    this.pages.open(this.asked);
  }
}
