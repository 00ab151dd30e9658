import { Vector3 } from 'three';
import { EnumActor } from '#core/EnumActor';
import { Events } from '#engine/Events';
import { EffectInstance } from '#engine/world/effects/EffectInstance';
import type { ModelInstance } from '#engine/world/ModelInstance';
import { Common } from '#game/Common';
import { Actor } from './Actor';

const PlayState = { stop: 0, play: 1, pause: 2 } as const;

/**
 * An effect: alone at a place, or at a joint of its owner. It raises completion with itself when it has played, also
 * when there is nothing to show; one that repeats plays until it is stopped.
 */
export class Effect extends Actor {
  private state: number = PlayState.play;
  private owner: Actor | null = null;
  private spot = '';
  private selfDestroy = false;
  private readonly shift = new Vector3();

  constructor() {
    super();
    this.linkType = 4;
    this._scaleFactor = 0.8;
  }

  override get resourceType(): number { return EnumActor.TYPE_EFFECT; }

  protected override get hasGround(): boolean { return false; }

  /**
   * Loads and plays an effect. `selfDestroy` only says who cleans up: true, it does so itself at its end. Whether it
   * has an end is its own affair.
   */
  reload(name: string | number, spot = '', owner: Actor | null = null, selfDestroy = false, offset: { x: number; y: number; z: number } | null = null): void {
    this.resourceId = name;
    this.spot = spot;
    this.owner = owner;
    this.selfDestroy = selfDestroy;
    this.shift.set(offset?.x ?? 0, offset?.y ?? 0, offset?.z ?? 0);
    this.state = PlayState.play;
    this.attach();
    this.load();
  }

  get offset(): Vector3 { return this.shift; }

  /** Hangs on the owner's joint, or on the owner where the joint is missing. */
  attach(): void {
    const { owner } = this;
    if (!owner || owner.destroyed) return;
    const joint = (this.spot && owner.isReadyOk && owner.awardJointPose(this.spot)) || owner.mesh;
    joint.addChild(this.mesh);
    this.position = this.shift;
  }

  override meshReady(instance: ModelInstance | null, placeholder: boolean): void {
    super.meshReady(instance, placeholder);
    if (instance instanceof EffectInstance) instance.onEnd = () => this._playComplete();
  }

  protected override updateReady(): void {
    super.updateReady();
    const instance = this._mesh as EffectInstance;
    instance.restart?.();
    instance.paused = this.state !== PlayState.play;
  }

  play(): void {
    if (this.state === PlayState.play) return;
    this.state = PlayState.play;
    const instance = this._mesh as EffectInstance | null;
    if (instance) {
      instance.paused = false;
      instance.restart?.();
    }
  }

  pause(): void {
    if (this.state === PlayState.pause) return;
    this.state = PlayState.pause;
    if (this._mesh) (this._mesh as EffectInstance).paused = true;
  }

  /** Ends it before its time. On an effect already gone it does nothing. */
  stop(): void {
    if (this.destroyed || this.state === PlayState.stop) return;
    this.state = PlayState.stop;
    if (this._mesh) (this._mesh as EffectInstance).paused = true;
    this.mesh.removeSelf();
    this.cleanUp();
  }

  private _playComplete(): void {
    if (this.destroyed || this.state === PlayState.stop) return;
    this.state = PlayState.stop;
    this.event(Events.complete, this);
    this.mesh.removeSelf();
    this.cleanUp();
  }

  private cleanUp(): void {
    if (this.owner) this.owner.effectPlay.ended(this);
    else if (this.selfDestroy) {
      if (this.inLink === 2) Common.actorManager.release(this);
      else this.destroy();
    }
  }

  override reset(): void {
    this.owner = null;
    this.spot = '';
    this.selfDestroy = false;
    this.state = PlayState.play;
    this.shift.set(0, 0, 0);
    super.reset();
  }
}
