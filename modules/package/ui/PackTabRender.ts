import { ItemConst } from '#game/items/ItemConst';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { PackTabRenderUI } from '#layouts/pack/PackTabRenderUI';

interface PackTab {
  name: string;
  /** The client sort that it shows; 0 all. */
  index: number;
}

const [THINGS, MEDICINES] = [2, 6];
const USABLE = 2;

/** One kind of items in the pack; a dot where something can be used now. */
export class PackTabRender extends PackTabRenderUI<PackTab> {
  protected override onEnable(): void {
    super.onEnable();
    for (const reason of [ItemEvents.ITEM_COUNT_CHANGE, ModuleEvent.player_exp_change, ModuleEvent.wordexpchange]) this.listen(reason, () => this.callLater(this._refreshExp));
  }

  override draw(): void {
    super.draw();
    const { name } = this.dataSource;
    this.__btn.label = name;
    this._refreshExp();
  }

  private _refreshExp(): void {
    const index = this.dataSource?.index;
    this.__redPoint.visible = (index === MEDICINES && hasMedicine()) || (index === THINGS && hasUsable());
  }
}

function hasMedicine(): boolean {
  const { itemLogic } = Logics;
  const mayTake = itemLogic.expUseNum < ItemConst.EXP_USENUM;
  const hasExp = itemLogic.checkExpPointBubble();
  return Object.values(itemLogic.itemPack.getItemPack(MEDICINES).container).some((item) => (mayTake && item.isExpMedecine() && itemLogic.isCanFastUseMedecine(item)) || (hasExp && itemLogic.isExpPointItem(item)));
}

/** A box that opens once a day counts until it was opened. */
function hasUsable(): boolean {
  const { itemPack, limitBoxItemTypeId, limitBoxDataInfo } = Logics.itemLogic;
  return Object.values(itemPack.getItemPack(THINGS).container).some(({ sort, itemTypeId }) => sort & USABLE && !((limitBoxDataInfo[limitBoxItemTypeId.indexOf(itemTypeId)]?.todayOpenTimes ?? 0) > 0));
}
