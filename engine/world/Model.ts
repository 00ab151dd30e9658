import { Bone, Box3, Mesh, SkinnedMesh, Sphere, Vector3, type Material, type Object3D, type Texture } from 'three';
import type { Clip } from './Clip';
import { ModelInstance } from './ModelInstance';

/**
 * A loaded figure. Its instances share its shapes and pictures; how each is painted and what it plays is its own.
 */
export class Model {
  destroyed = false;
  /** Instances that live. The model may go when there are none. */
  instances = 0;
  /** Box around the resting figure. */
  readonly box = new Box3();
  /** Loose enough for every pose, so that no frame has to measure one. */
  readonly reach = new Sphere();

  constructor(readonly source: Object3D, readonly animations: readonly Clip[]) {
    source.updateMatrixWorld(true);
    source.traverse((node) => {
      if (!(node instanceof Mesh)) return;
      node.geometry.computeBoundingBox();
      this.box.union(part.copy(node.geometry.boundingBox!).applyMatrix4(node.matrixWorld));
    });
    // Drawing need not look through bones: what they carry hangs on the figure itself.
    source.traverse((node) => { if (node.parent instanceof Bone || node instanceof Bone) node.visible = holdsMesh(node); });
    if (this.box.isEmpty()) this.box.set(new Vector3(), new Vector3());
    this.box.getBoundingSphere(this.reach);
    this.reach.radius *= 1.8;
  }

  instantiate(): ModelInstance {
    return new ModelInstance(this);
  }

  /** Bytes that the figure holds on the graphics card, roughly. */
  get memory(): number {
    let bytes = 0;
    this.source.traverse((node) => {
      if (!(node instanceof Mesh)) return;
      for (const attribute of Object.values(node.geometry.attributes)) bytes += (attribute as { array: ArrayBufferView }).array.byteLength;
      bytes += node.geometry.index?.array.byteLength ?? 0;
    });
    return bytes;
  }

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    this.source.traverse((node) => {
      if (!(node instanceof Mesh)) return;
      node.geometry.dispose();
      for (const material of [node.material].flat() as Array<Material & { map?: Texture | null }>) {
        material.map?.dispose();
        material.dispose();
      }
      if (node instanceof SkinnedMesh) node.skeleton.dispose();
    });
  }
}

const part = new Box3();

function holdsMesh(node: Object3D): boolean {
  return node instanceof Mesh || node.children.some(holdsMesh);
}
