import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RemindData } from '#game/remind/RemindData';
import { RemindPackageViewUI } from '#layouts/notify/RemindPackageViewUI';
import { refuse } from './answers';

const ALONE_X = 87;
const BESIDE_X = 156;

/** The pack is nearly full. */
export class RemindPackageView extends RemindPackageViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnConfirm, () => this.open(GameFunNumber.PACKAGE_BASE));
    this.onClick(this.__btnOpen, () => this.open(GameFunNumber.RECHARGEDIRECT));
    this.onClick(this.__cancel, () => refuse(this));
    this.listen(ModuleEvent.gmLevChange, this.arrange);
    this.arrange();
  }

  /** Who has the privilege already needs no way to it. */
  private arrange(): void {
    const isFree = Logics.commonLogic.gmlev < 1;
    this.__btnOpen.visible = isFree;
    this.__btnConfirm.x = isFree ? BESIDE_X : ALONE_X;
  }

  private open(funId: number): void {
    DialogUtils.openDialogBySystmeId(funId);
    refuse(this);
  }
}
