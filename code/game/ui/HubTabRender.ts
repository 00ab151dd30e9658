import type { HubPage } from '#game/module/hub';
import { HubTabRenderUI } from '#layouts/common/HubTabRenderUI';
import { PageTabRenderUI } from '#layouts/common/PageTabRenderUI';
import { showTab } from './HubPages';

/** A tab of a hub: its name, and a dot while something waits there. */
export class HubTabRender extends HubTabRenderUI<HubPage> {
  override draw(): void {
    super.draw();
    showTab(this.dataSource, this.__btn, this.__tisp);
  }
}

/** The same within a page. */
export class PageTabRender extends PageTabRenderUI<HubPage> {
  override draw(): void {
    super.draw();
    showTab(this.dataSource, this.__btn, this.__tisp);
  }
}
