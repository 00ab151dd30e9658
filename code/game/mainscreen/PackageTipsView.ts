import type { Button } from '#engine/Button';
import type { Image } from '#engine/Image';
import { PackageTipsViewUI } from '#layouts/mainscreen/PackageTipsViewUI';
import { Common } from '../Common';
import { GameFunNumber } from '../data/GameFunNumber';
import { Logics } from '../Logics';
import { DialogUtils } from '../module/DialogUtils';
import { openShared } from '../module/screens';
import { PackStringTable } from '../items/PackStringTable';
import type { ViewBase } from '../ui/ViewBase';

/** From this VIP level on gear is resolved from anywhere. */
const RESOLVES_ANYWHERE = 5;
const RECYCLER = { map: 1103, column: 210, row: 223 };
const MONTH_CARD = 1;

type Look = ViewBase & { __imgBg: Image; __close: Button };

/** Stands beside the pack's icon while the pack is nearly full, and leads to where gear is taken back. */
export const packageTip = (Layout: new () => Look) => class extends Layout {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__imgBg, this.recycle);
    this.onClick(this.__close, () => this.removeSelf());
    this.listen('vip_change', () => Logics.vipCardLogic.hasCard(MONTH_CARD) && this.removeSelf());
  }

  private recycle(): void {
    if (Logics.commonLogic.viplev >= RESOLVES_ANYWHERE) return void Common.dlgMgr.openByName('resolveequip', 'ResolveEquipDialog');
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
