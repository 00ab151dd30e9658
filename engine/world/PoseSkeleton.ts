import { Mesh, Skeleton, type SkinnedMesh } from 'three';
import { placeIn } from './placing';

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
    for (let i = 15; i < this.boneMatrices!.length; i += 16) this.boneMatrices![i] = 1;
  }

  /** The graphics card has the present pose. */
  get isSent(): boolean { return this.sent === this.figure.poses; }

  override update(): void {
    if (this.isSent) return;
    this.sent = this.figure.poses;
    const { bones, boneInverses, boneMatrices, boneTexture } = this;
    for (let i = 0; i < bones.length; i++) placeIn(bones[i].matrixWorld.elements, boneInverses[i].elements, boneMatrices!, i * 16);
    if (boneTexture) boneTexture.needsUpdate = true;
  }

  /** Clothes a mesh in this skeleton. */
  carry(mesh: SkinnedMesh, bindMatrix = mesh.bindMatrix): void {
    mesh.bind(this, bindMatrix);
    const skeleton = this;
    mesh.updateMatrixWorld = function (force) {
      Mesh.prototype.updateMatrixWorld.call(this, force);
      // The pose counts from where the mesh was when its bones were read.
      if (!skeleton.isSent) this.bindMatrixInverse.copy(this.matrixWorld).invert();
    };
  }
}
