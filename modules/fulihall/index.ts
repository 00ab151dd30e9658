import { ModuleBase } from '#game/module/ModuleBase';
import { fuLiHall } from './fuLiHall';

class FuLiHallModule extends ModuleBase {
  override initModule(): void {
    super.initModule();
    this.showIcon(fuLiHall.fun);
  }

  protected override registerUI(): void {
    fuLiHall.register('fulihall.FuLiHallDialog');
  }
}

export const module = new FuLiHallModule();
