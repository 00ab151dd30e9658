import { Bone, type Object3D } from 'three';
import { placeIn } from './placing';

/**
 * The places of a figure's bones in the world. Those of a pose that the graphics card has are read no more, but for the
 * few that carry something or that names hang on: in a crowd most figures merely go on in every second frame.
 */
export class Bones {
  /** Parents first. */
  private readonly all: Bone[] = [];
  private readonly read = new Set<Object3D>();
  private poses = -1;

  /** `isSent`: whether the card has the present pose. */
  constructor(top: Bone, private readonly figure: { poses: number }, private readonly isSent: () => boolean) {
    this.collect(top);
    top.updateMatrixWorld = () => this.place();
  }

  private collect(bone: Bone): void {
    this.all.push(bone);
    for (const child of bone.children) if (child instanceof Bone) this.collect(child);
  }

  /** Somebody reads where this one is. */
  follow(bone: Object3D): void {
    for (let at: Object3D | null = bone; at; at = at.parent) this.read.add(at);
  }

  private place(): void {
    const isNew = this.poses !== this.figure.poses;
    this.poses = this.figure.poses;
    const isSent = !isNew && this.isSent();
    for (const bone of this.all) {
      if (isSent && !bone.visible && !this.read.has(bone)) continue;
      if (isNew) bone.matrix.compose(bone.position, bone.quaternion, bone.scale);
      placeIn(bone.parent!.matrixWorld.elements, bone.matrix.elements, bone.matrixWorld.elements);
      if (!bone.visible) continue;
      for (const child of bone.children) if (child.visible && !(child instanceof Bone)) child.updateMatrixWorld(true);
    }
  }
}
