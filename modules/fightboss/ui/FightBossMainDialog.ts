import { ModuleEvent } from '#game/ModuleEvent';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { bossHall } from '../bossHall';

/** Its families' figures stand in it. It never stays open over midnight. */
export class FightBossMainDialog extends HubDialogBase {
  override readonly hub = bossHall;
  override _need3D = true;

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.closeBossHall, () => this.close());
  }
}
