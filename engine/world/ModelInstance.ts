import { Bone, Box3, Mesh, SkinnedMesh, Vector3, type BufferGeometry, type Material, type Object3D, type Texture } from 'three';
import { clone } from 'three/addons/utils/SkeletonUtils.js';
import { ActorMaterial } from './ActorMaterial';
import { Animator } from './Animator';
import { Bones } from './Bones';
import { Joint } from './Joint';
import { live } from './live';
import type { Model } from './Model';
import { Node3D } from './Node3D';
import { hullOf, OutlineMaterial } from './OutlineMaterial';
import { PoseSkeleton } from './PoseSkeleton';
import { planarShadow } from './planarShadow';

/** So many points of a mesh tell how large it is. */
const MEASURED = 500;

/** One figure in a scene, made from a loaded model. */
export class ModelInstance extends Node3D {
  readonly meshes: Mesh[] = [];
  readonly material: ActorMaterial | null;
  readonly animator: Animator | null;
  owedMs = 0;
  poses = 0;
  private readonly joints = new Map<string, Joint | null>();
  private readonly body: Object3D;
  private readonly bones: Bones[] = [];
  private readonly hulls: Mesh[] = [];
  private readonly shades: Mesh[] = [];
  private outline: OutlineMaterial | null = null;

  constructor(readonly model: Model) {
    super(model.source.name);
    model.instances += 1;
    this.body = clone(model.source);
    // Effects have none: their layer draws them.
    if (this.body.children.length) this.add(this.body);
    let material: ActorMaterial | null = null;
    const skeletons: PoseSkeleton[] = [];
    this.body.traverse((node) => {
      if (node instanceof Bone && !(node.parent instanceof Bone)) this.bones.push(new Bones(node, this, () => skeletons.every((each) => each.isSent)));
      if (!(node instanceof Mesh)) return;
      this.meshes.push(node);
      const painted = [node.material].flat()[0] as Material & { map?: Texture | null; vertexColors?: boolean };
      material ??= new ActorMaterial(painted);
      node.material = material;
      if (!(node instanceof SkinnedMesh)) return;
      node.boundingSphere = model.reach;
      const skeleton = new PoseSkeleton(node.skeleton, this);
      skeleton.carry(node);
      skeletons.push(skeleton);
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
    const part = this.partOf(name);
    const joint = part && this.addChild(new Joint(part));
    if (part) this.follow(part);
    this.joints.set(name, joint);
    return joint;
  }

  /** The joint of that name, to read where it is; nothing may hang on it. */
  bone(name: string): Object3D | null {
    const bone = this.partOf(name);
    if (bone) this.follow(bone);
    // One that bends nothing is placed like what hangs on bones.
    if (bone && !(bone instanceof Bone)) this.show(bone);
    return bone;
  }

  /** The box round the figure in its present pose, in its scene. Not for every frame. */
  measure(): Box3 {
    const box = new Box3();
    const point = new Vector3();
    this.updateWorldMatrix(true, false);
    this.updateMatrixWorld();
    for (const mesh of this.meshes) {
      const { count } = mesh.geometry.attributes.position;
      for (let i = 0; i < count; i += Math.ceil(count / MEASURED)) box.expandByPoint(mesh.getVertexPosition(i, point).applyMatrix4(mesh.matrixWorld));
    }
    return box;
  }

  private follow(part: Object3D): void {
    for (const bones of this.bones) bones.follow(part);
  }

  private show(part: Object3D): void {
    for (let at: Object3D | null = part; at && at !== this.body; at = at.parent) at.visible = true;
  }

  private partOf(name: string): Object3D | null {
    const bone = this.body.getObjectByName(name);
    return bone && !(bone instanceof Mesh) ? bone : null;
  }

  /** Moves on by a frame. Called while the figure is in a scene and not hidden. */
  advance(elapsedMs: number): void {
    if (this.animator?.update(elapsedMs)) this.poses += 1;
    if (this.material?.flows) this.material.advance(elapsedMs);
  }

  /** A coloured hull round the figure. Width 0 or no colour takes it off. */
  setOutline(width: number, color: readonly number[] | null, lightness = 1): void {
    if (!color || width <= 0) {
      takeOff(this.hulls);
      this.outline?.dispose();
      this.outline = null;
      return;
    }
    if (!this.outline) {
      this.outline = new OutlineMaterial();
      this.hulls.push(...this.twins(this.outline, hullOf));
    }
    this.outline.set(width, color, lightness);
  }

  /** A shadow on the ground in the figure's own shape. */
  setPlanarShadow(isOn: boolean): void {
    if (!isOn) takeOff(this.shades);
    else if (!this.shades.length) this.shades.push(...this.twins(planarShadow()));
  }

  /** The figure once more, painted otherwise. */
  private twins(material: Material, shapeOf = (geometry: BufferGeometry): BufferGeometry => geometry): Mesh[] {
    // They have to learn the present pose.
    this.poses += 1;
    return this.meshes.map((mesh) => {
      const shape = shapeOf(mesh.geometry);
      const twin = mesh instanceof SkinnedMesh ? new SkinnedMesh(shape, material) : new Mesh(shape, material);
      if (twin instanceof SkinnedMesh) {
        ((mesh as SkinnedMesh).skeleton as PoseSkeleton).carry(twin, (mesh as SkinnedMesh).bindMatrix);
        twin.boundingSphere = this.model.reach;
      }
      mesh.add(twin);
      return twin;
    });
  }

  override destroy(): void {
    if (this.destroyed) return;
    live.delete(this);
    this.setOutline(0, null);
    this.setPlanarShadow(false);
    for (const joint of this.joints.values()) joint?.destroy(false);
    this.joints.clear();
    super.destroy(false);
    this.animator?.destroy();
    this.material?.dispose();
    for (const mesh of this.meshes) if (mesh instanceof SkinnedMesh) mesh.skeleton.dispose();
    this.model.instances -= 1;
  }
}

function takeOff(twins: Mesh[]): void {
  for (const twin of twins) twin.removeFromParent();
  twins.length = 0;
}
