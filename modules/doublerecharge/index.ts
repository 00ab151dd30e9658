import { ModuleBase } from '#game/module/ModuleBase';
import { doubleHub } from './doubleHub';

class DoubleRechargeModule extends ModuleBase {
  protected override registerUI(): void {
    doubleHub.register('doublerecharge.DoubleRechargeDialog');
  }
}

export const module = new DoubleRechargeModule();
