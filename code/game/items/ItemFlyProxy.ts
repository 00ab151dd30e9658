import { Ease } from '#engine/Ease';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { CenterScreenIcon } from '#game/managers/CenterScreenIcon';
import { ModuleEvent } from '#game/ModuleEvent';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { Item } from './Item';
import { itemTypes } from './itemTables';

const WAIT_MS = 600;
const FLIGHT_MS = 500;

/** Lets what was gained fly from the middle of the screen to the button of a function. */
export class ItemFlyProxy {
  private icons: CenterScreenIcon[] = [];

  constructor(readonly _tag: number) {
    // Who speaks next may begin at once.
    Common.evtMgr.listen(ModuleEvent.opendlg, this, () => { if (Common.dlgMgr.isOpenDlg()) this.end(); });
  }

  onItemAdd({ itemTypeId }: Item): void {
    if (!Common.minisize) this.updateItem(itemTypeId);
  }

  /** The same for something that lies in no pack, with its amount where that is told. */
  updateItem(itemTypeId: number, count = 1): void {
    if ((!Game.loginOK && !Game.webParam.isRemoted) || Logics.mapLogic.changeMaping || !itemTypes.row(itemTypeId)) return;
    // Nothing flies across what the player reads, or looks through.
    if (Common.dlgMgr.isOpenDlg() || Logics.mainScreenLogic.isCollectionOpen) return;
    const cell = ItemIconRender.request();
    cell.showItem(Item.fromTypeId(itemTypeId, count), { showUsePoint: false, isShowUpTag: false });
    const icon = Common.centerScreenIconManager.creatNewCenterIcon3D(WAIT_MS, cell, { tag: this._tag, flyType: 1, type: 'distribute_open', tween }, true);
    this.icons = [...this.icons.filter(({ destroyed }) => !destroyed), icon];
  }

  onClientMinisize(isMinisize: boolean): void {
    if (isMinisize) this.end();
  }

  private end(): void {
    for (const icon of this.icons) if (!icon.destroyed) icon.remove();
    this.icons = [];
  }
}

function tween(icon: CenterScreenIcon, x: number, y: number, _caller: CenterScreenIcon, complete: () => void): void {
  Tween.to(icon, { x: x + icon.width / 4, y: y + icon.height / 4, scale: 0.5, alpha: 0.6 }, FLIGHT_MS, Ease.strongOut, complete);
}
