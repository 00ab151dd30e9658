import type { Texture } from 'three';
import { EnumActor } from '#core/EnumActor';
import { EventDispatcher } from '#engine/EventDispatcher';
import { frames } from '#engine/frames';
import type { ActorLook } from '#engine/world/ActorMaterial';
import type { MeshUser } from '#engine/world/MeshCache';
import type { ModelInstance } from '#engine/world/ModelInstance';
import { Node3D } from '#engine/world/Node3D';
import { figures } from './figures';

const RELEASED = 'released';
/** Figures stand on their feet, a panel looks at the middle. */
const FEET_Y = -0.75;

/** A figure on a launcher's screen: a place that shows whatever model it is told to. */
export class Actor extends EventDispatcher implements MeshUser, ActorLook {
  static readonly MESH_OK_EVENT = 'meshIsInitOk';

  /** Goes into the scene; the model changes inside it. */
  readonly node = new Node3D('figure');
  resourceId: string | number = 0;
  /** The figure, not its stand-in, is there. */
  isReadyOk = false;
  isEnable = false;
  animation = 'stand';
  alpha = 1;
  gray = false;
  shininess = 0.1;
  alphaTestValue = 0.5;
  albedoIntensity = 1.2;
  flowSpeed = 0;
  flowAlbedoTexture: Texture | null = null;
  flowMaskTexture: Texture | null = null;
  addTexture: Texture | null = null;
  protected mesh: ModelInstance | null = null;
  private loaded: string | null = null;
  private standsIn = false;

  get resourceType(): number { return EnumActor.TYPE_ROLE; }

  needMesh(id: number | string, kind: number): boolean {
    return this.isEnable && id === this.resourceId && kind === this.resourceType;
  }

  /** Shows the figure of `resourceId`; a stand-in until it has come. */
  load(): void {
    frames.clear(this, this.becomeReady);
    this.isReadyOk = false;
    this.isEnable = true;
    const wanted = `${this.resourceType}/${this.resourceId}`;
    if (wanted === this.loaded && this.mesh && !this.standsIn) return frames.once(1, this, this.becomeReady);
    this.loaded = wanted;
    // Whoever stands there still is another one.
    this.standsIn = true;
    this.event(RELEASED, this);
    figures.getMesh(this.resourceId, this.resourceType, this);
  }

  meshReady(instance: ModelInstance | null, placeholder: boolean): void {
    if (!instance) return;
    this.standsIn = placeholder;
    this.mesh?.destroy();
    this.mesh = instance;
    this.node.addChild(instance);
    instance.position.y = FEET_Y;
    // It shows itself with its readiness, a frame later.
    instance.active = placeholder;
    if (!placeholder) frames.once(1, this, this.becomeReady);
    else instance.animator?.play('stand');
  }

  /** A joint of the figure to hang things on; nothing before it is there. */
  awardJointPose(name: string): Node3D | null {
    return this.isReadyOk ? (this.mesh?.joint(name) ?? null) : null;
  }

  updateActorMaterial(): void {
    if (this.isEnable) this.mesh?.material?.wear(this);
  }

  protected updateReady(): void {
    this.updateActorMaterial();
    this.mesh?.animator?.play(this.animation);
  }

  private becomeReady(): void {
    if (!this.mesh || this.standsIn) return;
    this.mesh.active = true;
    this.isReadyOk = true;
    this.updateReady();
    this.event(Actor.MESH_OK_EVENT, this);
  }

  /** Lets go of the figure; the actor can be loaded again. */
  reset(): void {
    frames.clear(this, this.becomeReady);
    this.event(RELEASED, this);
    this.offAll();
    this.mesh?.destroy();
    this.mesh = null;
    this.loaded = null;
    this.isReadyOk = false;
    this.isEnable = false;
    this.alpha = 1;
    this.gray = false;
    this.flowAlbedoTexture = this.flowMaskTexture = this.addTexture = null;
    this.node.removeSelf();
  }
}
