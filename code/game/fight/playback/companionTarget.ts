import type { PlayerBase } from '#game/actors/PlayerBase';
import { Logics } from '#game/Logics';

/** Whom the own role's companions strike: his target, or in auto-fight whoever is near. Nobody while something waits to be picked up. */
export function companionTarget(): PlayerBase | null {
  const { autoFightLogic, battleLogic, dropitemlogic, fightersLogic, hookLogic, storyLogic } = Logics;
  if (dropitemlogic.isAllMapItemPick()) return null;
  if (battleLogic.targetEnemy) return battleLogic.targetEnemy;
  const role = storyLogic.player;
  return autoFightLogic.autoFighting && role ? fightersLogic.getFighterInRange(hookLogic.hookRange, role.nodeX, role.nodeY) : null;
}
