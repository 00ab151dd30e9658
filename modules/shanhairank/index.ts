import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { WorldEvent } from '#game/WorldEvent';

/** The ranking of the mountain-sea season. */
class ShanhaiRankModule extends ModuleBase {
  override interesting = WorldEvent.midNight;

  /** The window closes: what its pages show may be of another month. */
  override midNight(): void {
    if (DialogUtils.getDialogOpened(F.SHANHAIISLAND)) Common.timMgr.frameOnce(this, () => void DialogUtils.openDialogBySystmeId(F.SHANHAIISLAND));
  }
}

export const module = new ShanhaiRankModule();
