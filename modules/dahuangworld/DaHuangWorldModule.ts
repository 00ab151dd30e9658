import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import type { HubOpening } from '#game/module/hub';
import { HubModule } from '#game/module/HubModule';
import { ModuleEvent } from '#game/ModuleEvent';
import { worldHub } from './worldHub';

const { DAHUANG, DAHUANGWORLD } = GameFunNumber;

/** The window of the great wilderness; what waits there is told by the families of its bosses. */
class DaHuangWorldModule extends HubModule {
  constructor() { super(worldHub, 'dahuangworld.DaHuangWorldDialog'); }

  protected override registerUI(): void {
    // The canyon's function also leads to each of the other tabs, by what it is opened with.
    DialogUtils.registerFunc(DAHUANG, this, ([tab]) => this.open(Number(tab) || 0));
    super.registerUI();
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.opendahuangboss, () => DialogUtils.show(DAHUANGWORLD));
  }

  private open(page: number): void {
    if (page && !Logics.distributeLogic.isFunctionOpen(page, 'tell')) return;
    DialogUtils.show(DAHUANGWORLD, { page: page || DAHUANG } satisfies HubOpening);
  }
}

export const daHuangWorldModule = new DaHuangWorldModule();
