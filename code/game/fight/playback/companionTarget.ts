import type { PlayerBase } from '#game/actors/PlayerBase';
import { Logics } from '#game/Logics';

/** Whom the player fights, or in auto-fight whoever is near. */
export function foeAtHand(): PlayerBase | null {
  const { autoFightLogic, battleLogic, fightersLogic, hookLogic, storyLogic } = Logics;
  if (battleLogic.targetEnemy) return battleLogic.targetEnemy;
  const role = storyLogic.player;
  return autoFightLogic.autoFighting && role ? fightersLogic.getFighterInRange(hookLogic.hookRange, role.nodeX, role.nodeY) : null;
}

/** Whom the own role's companions strike: nobody while something waits to be picked up. */
export function companionTarget(): PlayerBase | null {
  return Logics.dropitemlogic.isAllMapItemPick() ? null : foeAtHand();
}
