/*
 * Builds the tip for a nearly full pack around one choice, bestWay, whose key picks both the words
 * shown and what a press does. The behaviour is a mixin, so another layout with the same three
 * parts can carry it too.
 */
import type { Button } from '#engine/Button';
import type { Image } from '#engine/Image';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { outgrownGear } from '#game/items/AutoResolve';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { VipCardType } from '#game/player/VipCardType';
import { RemindStringTable } from '#game/shop/RemindStringTable';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ViewBase } from '#game/ui/ViewBase';
import { PackageTipsViewUI } from '#layouts/mainscreen/PackageTipsViewUI';
import { recycleGear } from './recycleGear';

type Look = ViewBase & { __imgBg: Image; __close: Button; __txt: HTMLDivCustom };

const ways = {
  keys: () => Logics.itemLogic.openCellsAtHand(),
  gear: recycleGear,
  other: () => DialogUtils.show(GameFunNumber.PACKAGE_BASE),
};

/**
 * The order matters: cells that can be opened at hand win even if there is outgrown gear, and the
 * gear is looked up only when there are none.
 */
const bestWay = (): keyof typeof ways => (Logics.itemLogic.cellsAtHand ? 'keys' : outgrownGear().length ? 'gear' : 'other');

/** Stands beside the pack's icon while the pack is nearly full: a press opens cells with keys at hand, or leads to where gear is taken back. */
export const packageTip = (Layout: new () => Look) => class extends Layout {
  protected override onEnable(): void {
    super.onEnable();
    // Chosen again at the press, so it follows the pack as it is then.
    this.onClick(this.__imgBg, () => ways[bestWay()]());
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, this.sayWay);
    this.sayWay();
    this.onClick(this.__close, () => this.removeSelf());
    // PackWatch does not listen for this event, so the tip leaves by itself once the card is
    // there.
    this.listen(ModuleEvent.vip_change, () => Logics.vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD) && this.removeSelf());
  }

  private sayWay(): void {
    this.__txt.text = RemindStringTable.TIP[bestWay()];
  }
};

export class PackageTipsView extends packageTip(PackageTipsViewUI) {}
