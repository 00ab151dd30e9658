import { AnimationMixer, LoopOnce, LoopRepeat, type AnimationAction, type AnimationClip, type Object3D } from 'three';

/** One named state of a figure: what it plays and what follows. */
export class AnimatorState {
  /** Whether it repeats. One that does not holds its last pose. */
  loop: boolean;
  /** Called once per play when a state that does not repeat has ended, after the figure has moved. */
  endScript: ((state: string) => void) | null = null;
  /** Made at the first play: most figures never use most of their states. */
  action: AnimationAction | null = null;

  constructor(readonly name: string, readonly clip: AnimationClip) {
    this.loop = clip.userData?.loop !== false;
  }
}

/** Ground speed, in map units a second, at which a state's feet do not slide; 0 when it does not walk. */
export function groundSpeed(state: AnimatorState): number {
  return Number(state.clip.userData?.speed) || 0;
}

const FADE = 0.12;

/** Plays the named states of one figure. */
export class Animator {
  private readonly mixer: AnimationMixer;
  private readonly states = new Map<string, AnimatorState>();
  private playing: AnimatorState | null = null;
  private ended = false;
  /** 0 holds the pose. */
  speed = 1;

  /** The model's list of clips may still grow. */
  constructor(readonly root: Object3D, private readonly clips: readonly AnimationClip[]) {
    this.mixer = new AnimationMixer(root);
  }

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
    const action = this.playing?.action;
    return action ? Math.min(1, action.time / action.getClip().duration) : 0;
  }

  /** Starts a state from its beginning. False: there is none of that name. */
  play(name: string, rate = 1): boolean {
    const state = this.getState(name);
    if (!state) return false;
    const before = this.playing;
    const action = (state.action ??= this.mixer.clipAction(state.clip));
    action.setLoop(state.loop ? LoopRepeat : LoopOnce, Infinity);
    action.clampWhenFinished = true;
    action.reset();
    action.timeScale = rate;
    if (before && before !== state) {
      action.fadeIn(FADE);
      before.action!.fadeOut(FADE);
    }
    action.play();
    this.playing = state;
    this.ended = false;
    return true;
  }

  /** Speed of the state that plays, so that feet keep to the ground. */
  setRate(rate: number): void {
    if (this.playing) this.playing.action!.timeScale = rate;
  }

  /** Whether the figure has moved. */
  update(elapsedMs: number): boolean {
    const state = this.playing;
    if (!state || this.speed === 0) return false;
    this.mixer.update((elapsedMs / 1000) * this.speed);
    if (!this.ended && !state.loop && state.action!.time >= state.clip.duration) {
      this.ended = true;
      state.endScript?.(state.name);
    }
    return true;
  }

  destroy(): void {
    this.mixer.stopAllAction();
    for (const state of this.states.values()) {
      if (state.action) this.mixer.uncacheAction(state.clip, this.root);
      state.endScript = null;
    }
    this.mixer.uncacheRoot(this.root);
    this.playing = null;
  }
}
