import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { MapInfoViewUI } from '#layouts/mapview/MapInfoViewUI';
import { mapTable } from '../mapTables';
import { MapTopDialog } from './MapTopDialog';

const NAME = '#ffef94';
const PLACE = '#a6dfff';

/** Where the role is: full-width brackets round column and row. */
export const placeText = (column: number, row: number): string => `（${column}.${row}）`;

/** Name of the map and the role's node in the corner of the main screen. */
export class MapInfoView extends MapInfoViewUI {
  _isShow = true;

  protected override onAwake(): void {
    super.onAwake();
    Common.layoutMgr.register(this, { x: 0, y: 0 }, 'abs', 'rt', 'rt');
    this.mouseThrough = true;
    this.__txtCityAndPos.innerHTML = '';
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
    const { posX, posY } = Game.player;
    this.__txtCityAndPos.innerHTML = `<span style="color:${NAME}">${row.name}</span><span style="color:${PLACE}">${placeText(posX, posY)}</span>`;
  }

  updatemapAsset(): void {
    this.playerMoving();
  }

  opendialog(): void {
    Common.dlgMgr.open(MapTopDialog);
  }

  /** Folds the functions' icons away, or back. */
  _hideActivityIcon(): void {
    this._resetSwichBtnSkin(!this._isShow);
    Logics.mainScreenLogic.onHideIcon(this._isShow);
  }

  _resetSwichBtnSkin(visible: boolean): void {
    this._isShow = visible;
    this.__btnSwitch.rotation = visible ? 0 : 180;
  }
}
