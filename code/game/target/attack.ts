import type { PlayerRole } from '#game/actors/PlayerRole';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';

/** Fights a player, or tells that the own PK mode forbids it. */
export function attackPlayer(role: PlayerRole): void {
  const { autoFightLogic, battleLogic, fightersLogic, messageLogic } = Logics;
  battleLogic.setTargetEnemy(role);
  if (fightersLogic.checkFighter(role)) return battleLogic.fightTarget();
  messageLogic.showSystemTips(StringUtils.format(StringTable.PKMODE_ERROR, StringTable.PKMODE_NAME[Game.player.pkMode - 1]));
  autoFightLogic.stop();
}
