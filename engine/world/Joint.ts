import type { Object3D } from 'three';
import { Node3D } from './Node3D';

/**
 * What things hang on that go with a part of a figure, as with its hand. It hangs on the figure itself: drawing, which
 * looks through all that is there in every frame, then need not look for it through the bones.
 */
export class Joint extends Node3D {
  constructor(private readonly part: Object3D) {
    super(part.name);
  }

  override updateMatrixWorld(): void {
    // Most carry something now and then only.
    if (!this.visible || !this.children.length) return;
    this.updateWorldMatrix(false, false);
    for (const child of this.children) child.updateMatrixWorld(true);
  }

  override updateWorldMatrix(hasParents: boolean, hasChildren: boolean): void {
    this.part.updateWorldMatrix(hasParents, false);
    this.matrixWorld.copy(this.part.matrixWorld);
    if (hasChildren) for (const child of this.children) child.updateWorldMatrix(false, true);
  }
}
