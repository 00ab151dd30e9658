import type { TabPage } from '#game/ui/TabPages';
import { SocialTabRenderUI } from '#layouts/social/SocialTabRenderUI';

/** A tab with its name; the dot is on while something waits. */
export class SocialTabRender extends SocialTabRenderUI<TabPage> {
  override draw(): void {
    super.draw();
    this.__btn.label = this.dataSource.name;
    this.__tisp.visible = this.dataSource.dot?.() ?? false;
  }
}
