import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { OtherBaseInfoAction } from '#game/net/OtherRecords';
import { partnerOf } from './partners';
import { PlayerFunView } from './ui/PlayerFunView';

/** Whose menu was asked for last, and where. */
let asked: { id: number; stageX: number; stageY: number } | null = null;
let shown: PlayerFunView | null = null;

/** Opens the menu about another player at the pointer, once the server has told who he is. */
export function openPlayerMenu(id: number): void {
  if (!id || id === Game.player.id) return;
  if (!asked) Common.evtMgr.listen(ModuleEvent.otherPlayerInfo, openPlayerMenu, onInfo);
  asked = { id, stageX: stage.mouseX, stageY: stage.mouseY };
  Logics.profileLogic.requestOtherPlayerInfo(id);
}

function onInfo(info: OtherBaseInfoAction): void {
  if (info.playerId !== asked?.id) return;
  const press = asked;
  asked = null;
  Common.evtMgr.cancel(ModuleEvent.otherPlayerInfo, openPlayerMenu, onInfo);
  shown?.destroy();
  shown = new PlayerFunView();
  shown.dataSource.data = partnerOf(info);
  shown.openAt(Game.uiTopSprite, press);
}
