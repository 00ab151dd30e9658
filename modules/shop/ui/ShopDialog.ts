import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { mall } from '../mall';

/** The mall. Links open it with a shelf's function, or with its number after the first. */
export class ShopDialog extends HubDialogBase {
  override readonly hub = mall;
  override _closeOther = false;

  protected override get asked(): unknown {
    const page = Number(this.data);
    return page > 0 && GameFunNumber.YBSHOP + page <= GameFunNumber.MGSHOP ? GameFunNumber.YBSHOP + page : this.data;
  }

  protected override onEnable(): void {
    super.onEnable();
    Common.soundMgr?.playSound('mall');
  }
}
