import type { Hub } from './hub';
import { ModuleBase } from './ModuleBase';

/**
 * The module of a feature that is nothing but a hub with its icon:
 *
 *     export const module = new HubModule(prayHub, 'pray.PrayDialog');
 */
export class HubModule extends ModuleBase {
  constructor(private readonly hub: Hub, private readonly dialog: string) {
    super();
  }

  override initModule(): void {
    super.initModule();
    this.showIcon(this.hub.fun);
  }

  protected override registerUI(): void {
    this.hub.register(this.dialog);
  }
}
