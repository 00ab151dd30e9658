import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';

/** The treasure hunt's icon, which tells of keys and of prizes that wait. The hunt itself is `Logics.xunBaoLogic`. */
class XunBaoModule extends ModuleBase {
  protected override readonly icon = GameFunNumber.XUNBAO;
  override readonly dots = new Dots(GameFunNumber.XUNBAO, {
    store: () => Logics.xunBaoLogic.hunt.store!.count > 0,
    key: () => Logics.itemLogic.itemPack.countOf(Logics.xunBaoLogic.hunt.key) > 0,
  });

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.XUNBAO, 'xunbao.XunBaoDialog');
  }
}

export const module = new XunBaoModule();
