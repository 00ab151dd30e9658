/*
 * Hands its record and two parts of its layout to `showTab` after the base has drawn.
 */
import type { HubPage } from '#game/module/hub';
import { ActivityPartTabRenderUI } from '#layouts/activity/ActivityPartTabRenderUI';
import { showTab } from './HubPages';

/** A tab within a page. */
export class PartTab extends ActivityPartTabRenderUI<HubPage> {
  override draw(): void {
    super.draw();
    showTab(this.dataSource, this.__btn, this.__tisp);
  }
}
