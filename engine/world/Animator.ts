import type { Object3D } from 'three';
import type { Clip } from './Clip';
import { Pose, type Channel } from './Pose';

/** One named state of a figure: what it plays and what follows. */
class AnimatorState {
  /** Whether it repeats. One that does not holds its last pose. */
  loop: boolean;
  /** Called once per play when a state that does not repeat has ended, after the figure has moved. */
  endScript: ((state: string) => void) | null = null;
  /** Found at the first play: most figures never use most of their states. */
  channels: readonly Channel[] | null = null;

  constructor(readonly name: string, readonly clip: Clip) {
    this.loop = clip.userData?.loop !== false;
  }
}

/** Ground speed, in map units a second, at which a state's feet do not slide; 0 when it does not walk. */
export function groundSpeed(state: AnimatorState): number {
  return Number(state.clip.userData?.speed) || 0;
}

/** Seconds in which a figure goes over from the pose it has to what it plays next. */
const FADE = 0.12;

/** Plays the named states of one figure. */
export class Animator {
  private readonly states = new Map<string, AnimatorState>();
  private playing: AnimatorState | null = null;
  /** Seconds of the state that have been played, and those since it began, for the way there. */
  private time = 0;
  private since = FADE;
  private rate = 1;
  private ended = false;
  private pose: Pose | null = null;
  /** 0 holds the pose. */
  speed = 1;

  /** The model's list of clips may still grow. */
  constructor(readonly root: Object3D, private readonly clips: readonly Clip[]) {}

  /** The state of that name, or null when the figure has none. */
  getState(name: string): AnimatorState | null {
    let state = this.states.get(name);
    const clip = state ? undefined : this.clips.find((each) => each.name === name);
    if (clip) this.states.set(name, (state = new AnimatorState(name, clip)));
    return state ?? null;
  }

  get current(): string | null { return this.playing?.name ?? null; }

  /** How far a state that does not repeat has come; it ends at 1. */
  get progress(): number {
    return this.playing ? Math.min(1, this.time / this.playing.clip.duration) : 0;
  }

  /** Starts a state from its beginning. False: there is none of that name. */
  play(name: string, rate = 1): boolean {
    const state = this.getState(name);
    if (!state) return false;
    const pose = (this.pose ??= new Pose(this.root));
    state.channels ??= pose.channelsOf(state.clip);
    if (this.playing && this.playing !== state) {
      pose.leave();
      this.since = 0;
    }
    this.time = 0;
    this.rate = rate;
    this.playing = state;
    this.ended = false;
    return true;
  }

  /** Speed of the state that plays, so that feet keep to the ground. */
  setRate(rate: number): void {
    this.rate = rate;
  }

  /** Whether the figure has moved. */
  update(elapsedMs: number): boolean {
    const state = this.playing;
    if (!state || this.speed === 0) return false;
    // It holds its last pose.
    if (this.ended && this.since >= FADE) return false;
    const seconds = (elapsedMs / 1000) * this.speed;
    const { duration } = state.clip;
    this.time += seconds * this.rate;
    this.since += seconds;
    if (state.loop) this.time %= duration || 1;
    else if (this.time > duration) this.time = duration;
    this.pose!.take(state.channels!, this.time, this.since / FADE);
    if (!this.ended && !state.loop && this.time >= duration) {
      this.ended = true;
      state.endScript?.(state.name);
    }
    return true;
  }

  destroy(): void {
    for (const state of this.states.values()) state.endScript = null;
    this.playing = null;
  }
}
