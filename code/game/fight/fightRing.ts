import { MarkKind, type GroundMark } from '#engine/world/GroundMarks';
import { Node3D } from '#engine/world/Node3D';
import { Common } from '#game/Common';

let mark: GroundMark | null = null;

/** A ring on the ground round the place where the role fights by himself; it stays there while he moves. */
export const fightRing = {
  show({ x, z }: { x: number; z: number }, radius: number): void {
    mark ??= { node: new Node3D(), kind: MarkKind.range, radius };
    mark.radius = radius;
    if (mark.node.parent) return;
    mark.node.position.set(x, 0, z);
    Common.scene3D.addChild(mark.node);
    Common.world?.marks.add(mark);
  },

  hide(): void {
    if (!mark?.node.parent) return;
    mark.node.removeFromParent();
    Common.world?.marks.remove(mark);
  },
};
