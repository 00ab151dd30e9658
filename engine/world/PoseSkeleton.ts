import { Mesh, Skeleton, type SkinnedMesh } from 'three';

/** What has bones that move now and then. */
interface Posed {
  /** Counts up whenever they have. */
  poses: number;
}

/**
 * The bones of a figure as the graphics card knows them. They are worked out and sent only after they have moved: who
 * merely goes on to another place keeps his pose, and in a crowd most do in every second frame.
 */
export class PoseSkeleton extends Skeleton {
  private sent = -1;

  constructor({ bones, boneInverses }: Skeleton, private readonly figure: Posed) {
    super(bones, boneInverses);
  }

  override update(): void {
    if (this.sent === this.figure.poses) return;
    this.sent = this.figure.poses;
    super.update();
  }

  /** Clothes a mesh in this skeleton. */
  carry(mesh: SkinnedMesh, bindMatrix = mesh.bindMatrix): void {
    mesh.bind(this, bindMatrix);
    const isSent = (): boolean => this.sent === this.figure.poses;
    mesh.updateMatrixWorld = function (force) {
      Mesh.prototype.updateMatrixWorld.call(this, force);
      // The pose counts from where the mesh was when its bones were read.
      if (!isSent()) this.bindMatrixInverse.copy(this.matrixWorld).invert();
    };
  }
}
