import type { Button } from '#engine/Button';
import type { Image } from '#engine/Image';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PackStringTable } from '#game/items/PackStringTable';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { VipCardType } from '#game/player/VipCardType';
import { resolver } from '#game/story/npcScreens';
import type { ViewBase } from '#game/ui/ViewBase';
import { PackageTipsViewUI } from '#layouts/mainscreen/PackageTipsViewUI';

/** From this VIP level on gear is resolved from anywhere. */
const RESOLVES_ANYWHERE = 5;
const RECYCLER = { map: 1103, column: 210, row: 223 };

type Look = ViewBase & { __imgBg: Image; __close: Button };

/** Stands beside the pack's icon while the pack is nearly full, and leads to where gear is taken back. */
export const packageTip = (Layout: new () => Look) => class extends Layout {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__imgBg, this.recycle);
    this.onClick(this.__close, () => this.removeSelf());
    this.listen(ModuleEvent.vip_change, () => Logics.vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD) && this.removeSelf());
  }

  private recycle(): void {
    if (Logics.commonLogic.viplev >= RESOLVES_ANYWHERE) return resolver.visit();
    openShared('CommonRemindDialog', {
      content: PackStringTable.huishoustar,
      cancelstr: PackStringTable.btnstr[0],
      okstr: PackStringTable.btnstr[1],
      closeHandler: () => DialogUtils.openDialogBySystmeId(GameFunNumber.VIP_BASE),
      okHandler: () => Logics.mapLogic.requestTransfer(RECYCLER.map, RECYCLER.column, RECYCLER.row),
    });
  }
};

export class PackageTipsView extends packageTip(PackageTipsViewUI) {}
