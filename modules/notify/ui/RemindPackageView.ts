import { outgrownGear } from '#game/items/AutoResolve';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RemindData } from '#game/remind/RemindData';
import { RemindStringTable as T } from '#game/shop/RemindStringTable';
import { StringUtils } from '#game/utils/StringUtils';
import { RemindPackageViewUI } from '#layouts/notify/RemindPackageViewUI';
import { refuse } from './answers';

const ALONE_X = 87;
const BESIDE_X = 156;
/** So many pieces make room worth the press. */
const MANY = 6;

/** It reaches through an open window, maybe that very one: that one stays. */
const open = (funId: number) => (): void => void DialogUtils.show(funId);

/** How room is made, the best first. */
const ways = {
  unlock: { text: T.KEYS, labels: T.UNLOCK, act: () => Logics.itemLogic.openCellsAtHand(), other: open(GameFunNumber.PACKAGE_BASE) },
  melt: { text: T.OUTGROWN, labels: T.MELT, act: () => Logics.itemLogic.toExtraction(outgrownGear()), other: open(GameFunNumber.RESOLVE_EQUIP) },
  look: { text: T.PACK_FULL, labels: T.MAKE_ROOM, act: open(GameFunNumber.PACKAGE_BASE), other: open(GameFunNumber.RECHARGEDIRECT) },
};

/** The pack is nearly full. One press opens cells with the keys in it, or melts gear that will never be worn, wherever the player stands. */
export class RemindPackageView extends RemindPackageViewUI {
  data!: RemindData;

  private way = ways.look;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnConfirm, () => this.go(this.way.act));
    this.onClick(this.__btnOpen, () => this.go(this.way.other));
    this.onClick(this.__cancel, () => refuse(this));
    this.listen(ModuleEvent.gmLevChange, this.arrange);
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, this.arrange);
    this.arrange();
  }

  private arrange(): void {
    const { itemLogic, distributeLogic, commonLogic } = Logics;
    const { length } = outgrownGear();
    const melts = length >= MANY && distributeLogic.isFunctionOpen(GameFunNumber.RESOLVE_EQUIP);
    this.way = itemLogic.cellsAtHand ? ways.unlock : melts ? ways.melt : ways.look;
    this.__txt.text = StringUtils.format(this.way.text, itemLogic.cellsAtHand || length);
    [this.__btnOpen.label, this.__btnConfirm.label] = this.way.labels;
    // Who has the privilege already needs no way to it.
    this.__btnOpen.visible = this.way !== ways.look || commonLogic.gmlev < 1;
    this.__btnConfirm.x = this.__btnOpen.visible ? BESIDE_X : ALONE_X;
  }

  private go(act: () => void): void {
    act();
    refuse(this);
  }
}
