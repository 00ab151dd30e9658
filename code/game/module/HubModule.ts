import type { Hub } from './hub';
import { ModuleBase } from './ModuleBase';
import type { ScreenName } from './ScreenName';

/**
 * The module of a feature that is nothing but a hub with its icon:
 *
 *     export const module = new HubModule(prayHub, 'pray.PrayDialog');
 */
export class HubModule extends ModuleBase {
  protected override readonly icon: number;

  constructor(private readonly hub: Hub, private readonly dialog: ScreenName) {
    super();
    this.icon = hub.fun;
  }

  protected override registerUI(): void {
    this.hub.register(this.dialog);
  }
}
