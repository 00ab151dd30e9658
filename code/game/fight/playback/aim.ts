import type { Vector3 } from 'three';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { nodePoint } from '#game/map/nodePoint';

/** The place of an actor's first joint of these that it has, or its own. */
export function placeOf(actor: PlayerBase, ...joints: readonly string[]): Vector3 {
  for (const name of joints) {
    const joint = actor.awardJointPose(name);
    if (joint) return joint.worldPosition();
  }
  return actor.position.clone();
}

/** What flies at a figure flies at its chest; when that is gone or has fallen, at the cell where the blow was aimed. */
export function aimOf(target: PlayerBase | null, column: number, row: number): Vector3 {
  return target?.aliving && !target.destroyed ? placeOf(target, 'hurt', 'chest_effect') : nodePoint(column, row);
}
