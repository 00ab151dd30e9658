import type { Button } from '#engine/Button';
import type { Image } from '#engine/Image';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { VipCardType } from '#game/player/VipCardType';
import type { ViewBase } from '#game/ui/ViewBase';
import { PackageTipsViewUI } from '#layouts/mainscreen/PackageTipsViewUI';
import { recycleGear } from './recycleGear';

type Look = ViewBase & { __imgBg: Image; __close: Button };

/** Stands beside the pack's icon while the pack is nearly full, and leads to where gear is taken back. */
export const packageTip = (Layout: new () => Look) => class extends Layout {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__imgBg, recycleGear);
    this.onClick(this.__close, () => this.removeSelf());
    this.listen(ModuleEvent.vip_change, () => Logics.vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD) && this.removeSelf());
  }
};

export class PackageTipsView extends packageTip(PackageTipsViewUI) {}
