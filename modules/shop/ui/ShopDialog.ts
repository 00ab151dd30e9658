import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { HubOpening } from '#game/module/hub';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import type { Shop } from '#game/ui/shop/GoodsView';
import { mall } from '../mall';

/** The mall. Links open it with a shelf's function, or with its number after the first; whoever comes for something, with a shelf and the item's type. */
export class ShopDialog extends HubDialogBase {
  override readonly hub = mall;
  override _closeOther = false;

  protected override get asked(): unknown {
    const { page: shelf, data: sought } = (this.data ?? {}) as Partial<HubOpening>;
    const tab = sought ? mall.pages.find(({ fun }) => fun === shelf) : undefined;
    if (tab) return { page: tab, data: { ...(tab.data as Shop), sought: Number(sought) } satisfies Shop } satisfies HubOpening;
    const page = Number(this.data);
    return page > 0 && GameFunNumber.YBSHOP + page <= GameFunNumber.MGSHOP ? GameFunNumber.YBSHOP + page : this.data;
  }

  protected override onEnable(): void {
    super.onEnable();
    Common.soundMgr?.playSound('mall');
  }
}
