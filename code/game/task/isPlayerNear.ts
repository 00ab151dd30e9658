import type { MoveActor } from '#game/actors/MoveActor';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';

/** Whether the player stands within so many nodes of a place of his map. */
export function isPlayerNear(column: number, row: number, nodes: number): boolean {
  const role = Logics.storyLogic.player;
  return !!role && Point2DUtils.getDistance(role.nodeX, role.nodeY, column, row) <= nodes;
}

/** Does something within so many nodes of a thing on the player's map: at once, or when he has walked there. */
export function doBeside(thing: MoveActor, nodes: number, act: () => void): void {
  const { nodeX, nodeY } = thing;
  if (isPlayerNear(nodeX, nodeY, nodes)) return act();
  Logics.storyLogic.player?.rangeTrigger(null, act, nodes, nodeX, nodeY);
  Logics.walkLogic.runPlayerTo(thing.mapX, thing.mapY);
}
