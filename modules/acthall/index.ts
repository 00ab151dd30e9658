import { ModuleBase } from '#game/module/ModuleBase';
import { actHallHub } from './actHallHub';

/** The screens of the day's events; their times are the game's own. */
class ActHallModule extends ModuleBase {
  override initModule(): void {
    super.initModule();
    this.showIcon(actHallHub.fun);
  }

  protected override registerUI(): void {
    actHallHub.register('acthall.ActHallDialog');
  }
}

export const module = new ActHallModule();
