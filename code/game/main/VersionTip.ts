import { Events } from '#engine/Events';
import { VersionTipUI } from '#layouts/loading/VersionTipUI';
import { forceReload } from './page';

/** Tells that a newer version is out, and loads it. */
export class VersionTip extends VersionTipUI {
  protected override onAwake(): void {
    super.onAwake();
    this.__btnUpdate.on(Events.click, null, forceReload);
  }
}
