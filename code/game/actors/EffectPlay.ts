import { Common } from '#game/Common';
import type { Actor } from './Actor';
import type { Effect } from './Effect';

interface Played {
  id: string;
  joint: string;
  offset: { x: number; y: number; z: number } | null;
  zoom: number;
  effect: Effect;
}

/** Plays effects at the joints of one actor. One effect may play at a joint only once at a time. */
export class EffectPlay {
  private readonly played = new Map<string, Played>();

  constructor(private readonly owner: Actor) {}

  /** Plays an effect at a joint until its end, or until it is removed when it has none. */
  play(id: string | number, joint: string): Effect | null {
    return this.playAuto(id, joint);
  }

  /**
   * As `play`, at an offset from the joint and larger or smaller. `_keep` is what callers tell about the end; the
   * effect itself knows whether it has one.
   */
  playAuto(id: string | number, joint: string, offset: { x: number; y: number; z: number } | null = null, _keep = false, zoom = 1): Effect | null {
    const name = String(id);
    if (this.owner.destroyed || !name || name === '0') return null;
    this.remove(name, joint);
    const effect = Common.actorManager.requestEffect(name);
    this.played.set(key(name, joint), { id: name, joint, offset, zoom, effect });
    effect.reload(name, joint, this.owner, false, offset);
    effect.scale = zoom;
    return effect;
  }

  /**
   * Plays a list of effects and the joints that belong to them, both joined by "-", the last pair first. Gives back what
   * ends them.
   */
  playList(ids: string | number | undefined, joints: string | undefined): () => void {
    if (!ids || ids === '0' || !joints) return () => {};
    const names = String(ids).split('-');
    const spots = String(joints).split('-');
    const ends: Array<() => void> = [];
    for (let i = names.length - 1; i >= 0; i--) ends.push(this.playUntil(names[i], spots[i] ?? spots[0]));
    return () => ends.forEach((end) => end());
  }

  /** Plays one of two effects, joined by "-" like the joints that belong to them. Where there is only one, it is for both. */
  playEither(ids: string, joints: string): void {
    const [names, spots] = [ids.split('-'), joints.split('-')];
    const i = Math.random() > 0.5 ? 1 : 0;
    this.playAuto(names[i] ?? names[0], spots[i] ?? spots[0]);
  }

  /** As `playAuto`. Gives back what ends this effect, and no later one of the same name. */
  playUntil(id: string | number, joint: string, offset: { x: number; y: number; z: number } | null = null): () => void {
    this.playAuto(id, joint, offset);
    const entry = this.played.get(key(String(id), joint));
    return () => {
      if (entry && this.played.get(key(entry.id, joint)) === entry) this.remove(id, joint);
    };
  }

  remove(id: string | number, joint: string): void {
    const entry = this.played.get(key(String(id), joint));
    if (!entry) return;
    this.played.delete(key(String(id), joint));
    Common.actorManager.release(entry.effect);
  }

  /** An effect came to its end by itself. */
  ended(effect: Effect): void {
    for (const entry of this.played.values()) {
      if (entry.effect !== effect) continue;
      this.remove(entry.id, entry.joint);
      return;
    }
  }

  /** The owner has a new model: what still plays hangs on to it. */
  ownerReady(): void {
    for (const entry of this.played.values()) entry.effect.attach();
  }

  get count(): number { return this.played.size; }

  reset(): void {
    for (const entry of [...this.played.values()]) this.remove(entry.id, entry.joint);
  }

  destroy(): void {
    this.reset();
  }
}

const key = (id: string, joint: string): string => `${id}@${joint}`;
