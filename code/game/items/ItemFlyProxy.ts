import { Ease } from '#engine/Ease';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { CenterScreenIcon } from '#game/managers/CenterScreenIcon';
import { ModuleEvent } from '#game/ModuleEvent';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { Item } from './Item';
import { iconOf, itemTypes } from './itemTables';

const WAIT_MS = 600;
/** What comes later than that after a gain tells nobody of it. */
const PICTURE_MS = 2000;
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
    if (this.mayFly(itemTypeId)) Common.cacheMgr.whenIcon(iconOf(itemTypeId), 'item', PICTURE_MS, () => this.fly(itemTypeId, count));
  }

  private mayFly(itemTypeId: number): boolean {
    if ((!Game.loginOK && !Game.webParam.isRemoted) || Logics.mapLogic.changeMaping || !itemTypes.row(itemTypeId)) return false;
    // Nothing flies across what the player reads, or looks through; nor over the dark screen of a game that rests.
    return !Common.dlgMgr.isOpenDlg() && !Logics.mainScreenLogic.isCollectionOpen && !Logics.systemSetLogic.isHangUp;
  }

  private fly(itemTypeId: number, count: number): void {
    // Its picture may have come late.
    if (!this.mayFly(itemTypeId)) return;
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
