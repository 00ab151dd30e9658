import type { Button } from '#engine/Button';
import type { Image } from '#engine/Image';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ViewBase } from '#game/ui/ViewBase';

type Plate = ViewBase & { __bg: Image; __btnSwitch: Button };

/**
 * The map's name and the role's node in the upper right corner of the main screen. A click opens the map, the arrow folds
 * the functions' icons away. `Layout` is how it looks, `down` how far below the edge it hangs.
 */
export function mapInfo<Look extends Plate>(Layout: abstract new () => Look, down: number) {
  abstract class MapInfo extends (Layout as abstract new () => Plate) {
    _isShow = true;

    /** `place` is the role's node in brackets. */
    abstract showPlace(name: string, place: string): void;
    abstract turnSwitch(isShow: boolean): void;

    protected override onAwake(): void {
      super.onAwake();
      Common.layoutMgr.register(this, { x: 0, y: down }, 'abs', 'rt', 'rt');
      this.mouseThrough = true;
    }

    protected override onEnable(): void {
      super.onEnable();
      this.playerMoving();
      this.listen(ModuleEvent.player_placed, this.playerMoving);
      this.onClick(this.__btnSwitch, this._hideActivityIcon);
      this.onClick(this.__bg, this.opendialog);
      this.listen(ModuleEvent.hideMapInfoView, this._resetSwichBtnSkin);
      // A fight with a boss folds them away, too.
      this.listen(ModuleEvent.DUSTRIBUTE_ICONPOS, () => this._resetSwichBtnSkin(Logics.mainScreenLogic.hasIcons));
    }

    playerMoving(): void {
      const row = mapTable.row(Logics.mapLogic.mapId);
      if (row) this.showPlace(row.name, `（${Game.player.posX}.${Game.player.posY}）`);
    }

    opendialog(): void {
      openShared('MapTopDialog');
    }

    /** Folds the functions' icons away, or back. */
    _hideActivityIcon(): void {
      Logics.mainScreenLogic.switchIcons();
    }

    _resetSwichBtnSkin(visible: boolean): void {
      this._isShow = visible;
      this.turnSwitch(visible);
    }
  }
  return MapInfo as abstract new () => Look & MapInfo;
}
