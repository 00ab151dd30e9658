import { assign } from '#engine/assign';
import { Tween } from '#engine/Tween';
import { Game } from '#game/Game';
import { levels } from '#game/player/levels';
import { type ExpProgress, expProgress } from './expProgress';

/** A whole level runs through in this time. */
const LEVEL_MS = 2000;
/** So many gains wait for their turn; further ones join the last. */
const MOST_WAITING = 30;

interface Gain {
  oldLevel: number;
  oldExp: number;
  curLevel: number;
  curExp: number;
  add: number;
}

export interface ExpBarOptions {
  /** The more gains wait, the faster each runs. */
  hurries?: boolean;
  /** Runs whenever the present experience has been written. */
  drawn?(progress: ExpProgress): void;
}

/** Drives a bar and its text by the player's experience: the text at once, the bar gain by gain. */
export class ExpBar {
  private readonly waiting: Gain[] = [];
  private tween: Tween | null = null;

  constructor(
    private readonly bar: { value: number },
    private readonly text: { text: string | number },
    private readonly options: ExpBarOptions = {},
  ) {}

  get isPlaying(): boolean {
    return this.tween !== null;
  }

  /** Writes the present experience. A running bar gets there by itself. */
  draw(): void {
    const progress = expProgress(Game.player.level, Game.player.exp);
    this.text.text = progress.text;
    if (!this.isPlaying) this.bar.value = progress.share;
    this.options.drawn?.(progress);
  }

  /** The player has gained this much; his record still tells what he had before. */
  add(gain: number): void {
    const { player } = Game;
    const last = this.waiting.at(-1);
    const now = { curLevel: player.level, curExp: Math.ceil(player.exp) };
    if (last && this.waiting.length >= MOST_WAITING) assign(last, now, { add: last.add + Math.ceil(gain) });
    else this.waiting.push({ oldLevel: player.oldPlayer.level, oldExp: Math.ceil(player.oldPlayer.exp), ...now, add: Math.ceil(gain) });
    this.draw();
    if (!this.isPlaying) this.playNext();
  }

  /** Forgets what still waits. */
  stop(): void {
    this.waiting.length = 0;
    this.tween?.clear();
    this.tween = null;
  }

  private playNext(): void {
    this.tween = null;
    const pace = this.options.hurries ? this.waiting.length : 1;
    const gain = this.waiting.shift();
    if (!gain) return this.draw();
    const { oldLevel, oldExp, curLevel, curExp, add } = gain;
    const need = levels.row(oldLevel)?.exp;
    // No bar runs to or from the top level.
    if (!need || !levels.row(curLevel)?.exp) return this.playNext();
    this.bar.value = oldExp / need;
    if (oldLevel < curLevel) this.run(1, Math.max(((need - oldExp) / need) * LEVEL_MS, 0.01) / pace, () => this.startLevel(curLevel, curExp));
    else if (this.options.hurries && oldExp >= need) this.run(curExp / need, 0, this.next);
    else this.run(curExp / need, Math.max((add / need) * LEVEL_MS, 0.01) / pace, this.next);
  }

  private readonly next = (): void => this.playNext();

  private startLevel(level: number, exp: number): void {
    const share = exp / levels.row(level)!.exp!;
    this.bar.value = 0;
    this.run(share, Math.max(LEVEL_MS * share, 10), this.next);
  }

  private run(value: number, ms: number, done: () => void): void {
    this.tween = Tween.to(this.bar, { value }, ms, null, done);
  }
}
