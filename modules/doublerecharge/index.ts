/*
 * Registers the hub under the dialog's name, which must match the class in ui/index.ts.
 */
import { ModuleBase } from '#game/module/ModuleBase';
import { doubleHub } from './doubleHub';

class DoubleRechargeModule extends ModuleBase {
  private readonly hub = doubleHub;

  protected override registerUI(): void {
    this.hub.register('doublerecharge.DoubleRechargeDialog');
  }
}

export const module = new DoubleRechargeModule();
