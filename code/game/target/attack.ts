import type { PlayerRole } from '#game/actors/PlayerRole';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';

/** Fights a player, or tells what forbids it: in town the town, whatever PK mode he chooses; elsewhere that mode. */
export function attackPlayer(role: PlayerRole): void {
  const { autoFightLogic, battleLogic, fightersLogic, mapLogic, messageLogic } = Logics;
  battleLogic.setTargetEnemy(role);
  if (fightersLogic.checkFighter(role)) return battleLogic.fightTarget();
  const { PKMODE_ERROR, PKMODE_NAME, kingsgloryTargetInSaveArea: inSafety } = StringTable;
  messageLogic.showSystemTips(mapLogic.isCity() ? inSafety : StringUtils.format(PKMODE_ERROR, PKMODE_NAME[Game.player.pkMode - 1]));
  autoFightLogic.stop();
}
