import type { PlayerBase } from '#game/actors/PlayerBase';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

/** Whom the player fights, or in auto-fight whoever is near. */
export function foeAtHand(): PlayerBase | null {
  const { autoFightLogic, battleLogic, fightersLogic, hookLogic } = Logics;
  const seeks = autoFightLogic.autoFighting && !autoFightLogic.unseenMs;
  return battleLogic.targetEnemy ?? (seeks ? fightersLogic.getFighterInRange(hookLogic.hookRange) : null);
}

/** Whom a role's companion strikes: the own one nobody while something waits to be picked up, those of others whom the server names. */
export function companionTarget(ownerId: number, named: PlayerBase | null): PlayerBase | null {
  if (ownerId !== Game.player.id) return named;
  return Logics.dropitemlogic.isAllMapItemPick() ? null : foeAtHand();
}
