import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { whoIs } from '#game/player/whoIs';
import { partnerOf } from './partners';
import { PlayerFunView } from './ui/PlayerFunView';

let shown: PlayerFunView | null = null;

/** Opens the menu about another player at the pointer, once the server has told who he is. */
export function openPlayerMenu(id: number): void {
  if (!id || id === Game.player.id) return;
  const press = { stageX: stage.mouseX, stageY: stage.mouseY };
  whoIs(id, (info) => {
    shown?.destroy();
    shown = new PlayerFunView();
    shown.dataSource.data = partnerOf(info);
    shown.openAt(Game.uiTopSprite, press);
  });
}
