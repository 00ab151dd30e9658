import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';

const SHOWN_DAYS = 7;

/** In a server's first days an icon tells newcomers of the hunt for bosses. */
export class KuaFuWorldModule extends ModuleBase {
  protected override readonly icon = GameFunNumber.KUAFUWORLD;

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.KUAFUWORLD, 'kuafuworld.KuaFuWorldDialog');
  }

  protected override newDay(): void {
    if (this._notifyData) this._notifyData.isShow = Common.timMgr.openServerDay < SHOWN_DAYS;
  }
}

export const kuaFuWorldModule = new KuaFuWorldModule();
