import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { MobileMapInfoViewUI } from '#layouts/mapview/MobileMapInfoViewUI';
import { mapTable } from '../mapTables';
import { placeText } from './MapInfoView';
import { MapTopDialog } from './MapTopDialog';

/** `MapInfoView` for phones. */
export class MobileMapInfoView extends MobileMapInfoViewUI {
  _isShow = true;

  protected override onAwake(): void {
    super.onAwake();
    Common.layoutMgr.register(this, { x: 0, y: 10 }, 'abs', 'rt', 'rt');
    this.mouseThrough = true;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.playerMoving();
    this.onClick(this.__btnSwitch, this._hideActivityIcon);
    this.onClick(this.__bg, this.opendialog);
    this.listen(ModuleEvent.hideMapInfoView, this._resetSwichBtnSkin);
  }

  playerMoving(): void {
    const row = mapTable.row(Logics.mapLogic.mapId);
    if (!row) return;
    this.__labCity.text = row.name;
    this.__labPos.text = placeText(Game.player.posX, Game.player.posY);
  }

  updatemapAsset(): void {
    this.playerMoving();
  }

  opendialog(): void {
    Common.dlgMgr.open(MapTopDialog);
  }

  _hideActivityIcon(): void {
    this._resetSwichBtnSkin(!this._isShow);
    Logics.mainScreenLogic.onHideIcon(this._isShow);
  }

  _resetSwichBtnSkin(visible: boolean): void {
    this._isShow = visible;
    this.__btnSwitch.skin = visible ? 'mapview/img_zjmsjd_jt1.png' : 'mapview/img_zjmsjd_jt1_1.png';
  }
}
