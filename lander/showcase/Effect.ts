/*
 * Gives an Actor an owner to go with, a play state and an end. reload() notes the owner, joint and
 * shift and then runs the inherited load(); once the model is ready, updateReady() starts it and
 * puts its node in place. An effect that ends by itself raises complete and resets, while stop()
 * resets without that event.
 */
import { EnumActor } from '#core/EnumActor';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { EffectInstance } from '#engine/world/effects/EffectInstance';
import type { ModelInstance } from '#engine/world/ModelInstance';
import type { Node3D } from '#engine/world/Node3D';
import { Actor } from './Actor';
import { effects } from './effects';

const PlayState = { stop: 0, play: 1, pause: 2 } as const;

/** An effect at a joint of a figure, or at the figure itself. Raises completion when it has played, and goes. */
export class Effect extends Actor {
  private state: number = PlayState.play;
  private owner: Actor | null = null;
  private spot = '';
  private shift = { x: 0, y: 0, z: 0 };

  override get resourceType(): number { return EnumActor.TYPE_EFFECT; }

  get offset(): { x: number; y: number; z: number } { return this.shift; }

  reload(id: string | number, spot: string, owner: Actor | null, offset = { x: 0, y: 0, z: 0 }): void {
    this.resourceId = id;
    this.spot = spot;
    this.owner = owner;
    this.shift = offset;
    this.load();
  }

  override meshReady(instance: ModelInstance | null, placeholder: boolean): void {
    super.meshReady(instance, placeholder);
    if (instance instanceof EffectInstance) instance.onEnd = () => this.playComplete();
  }

  protected override updateReady(): void {
    if (this.mesh instanceof EffectInstance) this.mesh.restart();
    // Comes after restart(), so that a pause() made while the effect was loading still holds.
    this.applyState();
    const { owner, node } = this;
    if (!owner) return;
    const { unfollow, rotation } = effects[this.resourceId] ?? {};
    // Without rotation the node stands beside its owner and is moved to the joint again in a frame
    // loop. With unfollow, as arrival has it, it is placed once and takes over the owner's turn.
    // Only rotation without unfollow makes it a child of the joint, with the shift in the joint's
    // own axes.
    if (unfollow || !rotation) {
      owner.node.parent?.add(node);
      node.scale.copy(owner.node.scale);
      this.follow();
      if (unfollow) node.rotationY = owner.node.rotationY;
      else frames.loop(this, this.follow);
    } else {
      this.place?.addChild(node);
      node.position.copy(this.shift);
    }
  }

  override updateActorMaterial(): void {}

  play(): void { this.change(PlayState.play); }
  pause(): void { this.change(PlayState.pause); }
  stop(): void {
    if (this.state === PlayState.stop) return;
    this.change(PlayState.stop);
    this.reset();
  }

  /** The owner's joint, or the owner where that is not there. */
  private get place(): Node3D | null {
    return (this.spot && this.owner?.awardJointPose(this.spot)) || (this.owner?.node ?? null);
  }

  private follow(): void {
    this.place?.worldPosition(this.node.position).add(this.shift);
  }

  private change(state: number): void {
    if (state === this.state) return;
    this.state = state;
    this.applyState();
  }

  private applyState(): void {
    if (this.mesh instanceof EffectInstance) this.mesh.paused = this.state !== PlayState.play;
  }

  private playComplete(): void {
    // Must come before reset(), which removes the listeners through offAll().
    this.event(Events.complete, this);
    this.reset();
  }

  override reset(): void {
    frames.clear(this, this.follow);
    super.reset();
    // An effect that was paused or stopped would otherwise be held at its next reload().
    this.state = PlayState.play;
    this.owner = null;
  }
}
