import { functionTable } from '#game/mainscreen/functionTable';
import type { Hub } from '#game/module/hub';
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
    return (this.#pages ??= new HubPages(this, this.hub, this.__tabList.of(HubTabRender, true), { inner: this.__innerTabs.of(HubTabRender, true) }));
  }

  /** The page that it was opened for. */
  protected get asked(): unknown {
    return this.data;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__frame.title = functionTable.row(this.hub.fun)?.name ?? '';
    this.pages.open(this.asked);
  }

  reOpen(): void {
    this.pages.open(this.asked);
  }
}
