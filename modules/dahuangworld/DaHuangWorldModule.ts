import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { HubModule } from '#game/module/HubModule';
import { ModuleEvent } from '#game/ModuleEvent';
import { worldHub } from './worldHub';

/** The window of the great wilderness; what waits there is told by the families of its bosses. */
class DaHuangWorldModule extends HubModule {
  constructor() { super(worldHub, 'dahuangworld.DaHuangWorldDialog'); }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.opendahuangboss, () => DialogUtils.openDialogBySystmeId(GameFunNumber.DAHUANGWORLD, null, false));
  }
}

export const daHuangWorldModule = new DaHuangWorldModule();
