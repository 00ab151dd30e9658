import { Mesh, SkinnedMesh, type Material, type Object3D, type Texture } from 'three';
import { clone } from 'three/addons/utils/SkeletonUtils.js';
import { ActorMaterial } from './ActorMaterial';
import { Animator } from './Animator';
import { live } from './live';
import type { Model } from './Model';
import { Node3D } from './Node3D';
import { OutlineMaterial } from './OutlineMaterial';

/** One figure in a scene, made from a loaded model. */
export class ModelInstance extends Node3D {
  readonly meshes: Mesh[] = [];
  readonly material: ActorMaterial | null;
  readonly animator: Animator | null;
  owedMs = 0;
  private readonly joints = new Map<string, Node3D | null>();
  private readonly body: Object3D;
  private readonly hulls: Mesh[] = [];
  private outline: OutlineMaterial | null = null;

  constructor(readonly model: Model) {
    super(model.source.name);
    model.instances += 1;
    this.body = clone(model.source);
    this.add(this.body);
    let material: ActorMaterial | null = null;
    this.body.traverse((node) => {
      if (!(node instanceof Mesh)) return;
      this.meshes.push(node);
      const painted = [node.material].flat()[0] as Material & { map?: Texture | null; vertexColors?: boolean };
      material ??= new ActorMaterial(painted);
      node.material = material;
      if (node instanceof SkinnedMesh) node.boundingSphere = model.reach;
    });
    this.material = material;
    this.animator = model.animations.length ? new Animator(this.body, model.animations) : null;
    if (this.animator) live.add(this);
  }

  /**
   * The joint of that name, to hang things on, or null. What hangs there is taken off, not destroyed, when the figure
   * goes.
   */
  joint(name: string): Node3D | null {
    const known = this.joints.get(name);
    if (known !== undefined) return known;
    const bone = this.bone(name);
    const joint = bone && new Node3D(name);
    if (joint) {
      bone.add(joint);
      for (let at: Object3D | null = bone; at && at !== this.body; at = at.parent) at.visible = true;
    }
    this.joints.set(name, joint);
    return joint;
  }

  /** The joint of that name, to read where it is; nothing may hang on it. */
  bone(name: string): Object3D | null {
    const bone = this.body.getObjectByName(name);
    return bone && !(bone instanceof Mesh) ? bone : null;
  }

  /** Moves on by a frame. Called while the figure is in a scene and not hidden. */
  advance(elapsedMs: number): void {
    this.animator?.update(elapsedMs);
    if (this.material?.flows) this.material.advance(elapsedMs);
  }

  /** A coloured hull round the figure. Width 0 or no colour takes it off. */
  setOutline(width: number, color: readonly number[] | null, lightness = 1): void {
    if (!color || width <= 0) {
      for (const hull of this.hulls) hull.removeFromParent();
      this.hulls.length = 0;
      this.outline?.dispose();
      this.outline = null;
      return;
    }
    if (!this.outline) {
      this.outline = new OutlineMaterial();
      for (const mesh of this.meshes) {
        if (!mesh.geometry.hasAttribute('normal')) mesh.geometry.computeVertexNormals();
        const hull = mesh instanceof SkinnedMesh ? new SkinnedMesh(mesh.geometry, this.outline) : new Mesh(mesh.geometry, this.outline);
        if (hull instanceof SkinnedMesh) {
          hull.bind((mesh as SkinnedMesh).skeleton, (mesh as SkinnedMesh).bindMatrix);
          hull.boundingSphere = this.model.reach;
        }
        mesh.add(hull);
        this.hulls.push(hull);
      }
    }
    this.outline.set(width, color, lightness);
  }

  override destroy(): void {
    if (this.destroyed) return;
    live.delete(this);
    this.setOutline(0, null);
    for (const joint of this.joints.values()) joint?.destroy(false);
    this.joints.clear();
    super.destroy(false);
    this.animator?.destroy();
    this.material?.dispose();
    for (const mesh of this.meshes) if (mesh instanceof SkinnedMesh) mesh.skeleton.dispose();
    this.model.instances -= 1;
  }
}
