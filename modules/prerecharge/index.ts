import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';

/** Spirit jade, which later pays in place of money. */
class PreRechargeModule extends ModuleBase {
  override initModule(): void {
    super.initModule();
    Logics.commonLogic.isPreRechargeOpen = true;
  }
}

export const module = new PreRechargeModule();
