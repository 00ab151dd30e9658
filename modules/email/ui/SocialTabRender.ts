import type { HubPage } from '#game/module/hub';
import { showTab } from '#game/ui/HubPages';
import { SocialTabRenderUI } from '#layouts/social/SocialTabRenderUI';

/** A tab with its name; the dot is on while something waits. */
export class SocialTabRender extends SocialTabRenderUI<HubPage> {
  override draw(): void {
    super.draw();
    showTab(this.dataSource, this.__btn, this.__tisp);
  }
}
