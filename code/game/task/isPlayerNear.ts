import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';

/** Whether the player stands within so many nodes of a place of his map. */
export function isPlayerNear(column: number, row: number, nodes: number): boolean {
  const role = Logics.storyLogic.player;
  return !!role && Point2DUtils.getDistance(role.nodeX, role.nodeY, column, row) <= nodes;
}
