import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { packWindows } from './packWindows';

/** All that is sold as packs has one shape of window; what is sold, and how, stands in its activities. */
class GiftPacksModule extends ModuleBase {
  protected override registerUI(): void {
    for (const name of Object.keys(packWindows) as (keyof typeof packWindows)[]) DialogUtils.register(GameFunNumber[name], `giftpacks.${packWindows[name]}`);
  }
}

export const module = new GiftPacksModule();
