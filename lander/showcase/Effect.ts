import { EnumActor } from '#core/EnumActor';
import { Events } from '#engine/Events';
import type { EffectInstance } from '#engine/world/EffectInstance';
import type { ModelInstance } from '#engine/world/ModelInstance';
import { Actor } from './Actor';

const PlayState = { stop: 0, play: 1, pause: 2 } as const;

/** An effect at a joint of a figure, or at the figure itself. Raises completion when it has played. */
export class Effect extends Actor {
  private state: number = PlayState.play;
  private owner: Actor | null = null;
  private spot = '';
  private selfDestroy = false;
  private shift = { x: 0, y: 0, z: 0 };

  override get resourceType(): number { return EnumActor.TYPE_EFFECT; }

  get offset(): { x: number; y: number; z: number } { return this.shift; }

  reload(id: string | number, spot: string, owner: Actor | null, autoDestroy = false, offset = { x: 0, y: 0, z: 0 }): void {
    this.resourceId = id;
    this.spot = spot;
    this.owner = owner;
    this.selfDestroy = autoDestroy;
    this.shift = offset;
    this.load();
  }

  override meshReady(instance: ModelInstance | null, placeholder: boolean): void {
    super.meshReady(instance, placeholder);
    if (instance && 'restart' in instance) (instance as EffectInstance).onEnd = () => this.playComplete();
  }

  protected override updateReady(): void {
    const place = (this.spot && this.owner?.awardJointPose(this.spot)) || this.owner?.node;
    place?.addChild(this.node);
    this.node.position.set(this.shift.x, this.shift.y, this.shift.z);
    this.applyState();
  }

  override updateActorMaterial(): void {}

  play(): void { this.change(PlayState.play); }
  pause(): void { this.change(PlayState.pause); }
  stop(): void {
    if (this.state === PlayState.stop) return;
    this.change(PlayState.stop);
    this.reset();
  }

  private change(state: number): void {
    if (state === this.state) return;
    this.state = state;
    this.applyState();
  }

  private applyState(): void {
    const effect = this.mesh as EffectInstance | null;
    if (effect) effect.paused = this.state !== PlayState.play;
  }

  private playComplete(): void {
    this.event(Events.complete, this);
    if (this.selfDestroy) this.reset();
  }

  override reset(): void {
    super.reset();
    this.state = PlayState.play;
    this.owner = null;
  }
}
