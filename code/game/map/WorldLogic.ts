import { stage } from '#engine/Stage';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { phone } from '#game/mainscreen/phone';
import { ModuleEvent } from '#game/ModuleEvent';
import { MapInfoView } from './ui/MapInfoView';
import type { MobileMapInfoView } from './ui/MobileMapInfoView';

/** Shows where the player is. */
export class WorldLogic extends LogicBase {
  /** Name of the map and the player's place on the main screen; there from the first map on. */
  private mapInfoView: MapInfoView | MobileMapInfoView | undefined;

  get player(): PlayerRole | null { return Logics.storyLogic.player; }

  override onMapChanged(): void {
    if (!this.mapInfoView) {
      this.mapInfoView = stage.onMobile ? new phone.MobileMapInfoView() : new MapInfoView();
      Game.uiSprite?.addChild(this.mapInfoView);
    }
    Common.evtMgr.dispatch(ModuleEvent.player_placed);
  }
}
