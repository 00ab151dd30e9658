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

/** The pack is nearly full. Gear that will never be worn is melted with one press, wherever the player stands. */
export class RemindPackageView extends RemindPackageViewUI {
  data!: RemindData;

  private melts = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnConfirm, () => (this.melts ? this.melt() : this.open(GameFunNumber.PACKAGE_BASE)));
    this.onClick(this.__btnOpen, () => this.open(this.melts ? GameFunNumber.RESOLVE_EQUIP : GameFunNumber.RECHARGEDIRECT));
    this.onClick(this.__cancel, () => refuse(this));
    this.listen(ModuleEvent.gmLevChange, this.arrange);
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, this.arrange);
    this.arrange();
  }

  /** Who has room to gain is offered that; who has the privilege already needs no way to it. */
  private arrange(): void {
    const { length } = outgrownGear();
    this.melts = length >= MANY && Logics.distributeLogic.isFunctionOpen(GameFunNumber.RESOLVE_EQUIP);
    this.__txt.text = this.melts ? StringUtils.format(T.OUTGROWN, length) : T.PACK_FULL;
    [this.__btnOpen.label, this.__btnConfirm.label] = this.melts ? T.MELT : T.MAKE_ROOM;
    this.__btnOpen.visible = this.melts || Logics.commonLogic.gmlev < 1;
    this.__btnConfirm.x = this.__btnOpen.visible ? BESIDE_X : ALONE_X;
  }

  private melt(): void {
    Logics.itemLogic.toExtraction(outgrownGear());
    refuse(this);
  }

  private open(funId: number): void {
    DialogUtils.openDialogBySystmeId(funId);
    refuse(this);
  }
}
