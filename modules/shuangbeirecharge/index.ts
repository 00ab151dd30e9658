import { Followed } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { shellShops } from './shellShops';

/** Packs for money, one after the other, whose shells four shops take. */
class ShuangbeiReModule extends ModuleBase {
  private readonly followed = new Followed<'shops'>();
  private wasInShops = false;
  private readonly hub = shellShops;

  /** The player has been to the shops: their button no longer calls. */
  get hasopen(): boolean {
    this.followed.read('shops');
    return this.wasInShops;
  }

  set hasopen(was: boolean) {
    this.wasInShops = was;
    this.followed.changed('shops');
  }

  protected override registerUI(): void {
    DialogUtils.register(F.SHUANGBEIRECHARGE, 'shuangbeirecharge.ShuangbeiReDialog');
    this.hub.register('shuangbeirecharge.ZhenbeiShopDialog');
  }
}

export const module = new ShuangbeiReModule();
