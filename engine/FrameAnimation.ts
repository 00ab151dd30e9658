import { Events } from './Events';
import { frames } from './frames';
import { Image } from './Image';
import { Loader } from './Loader';

/** Lists of pictures by key, for animations that many nodes play. */
const shared = new Map<string, readonly string[]>();

/** Shows pictures one after the other. "complete" comes at the end of a single run, or of each round. */
export class FrameAnimation extends Image {
  /** Milliseconds of one picture. */
  interval = 50;
  private own: readonly string[] = [];
  private key = '';
  private index = 0;
  private loop = true;
  private playing = false;
  private waited = 0;

  /** The node's own pictures. */
  get frames(): readonly string[] { return this.key ? (shared.get(this.key) ?? this.own) : this.own; }
  set frames(value: readonly string[]) {
    this.own = value;
    this.key = '';
    this.show(0);
  }

  /** Keeps a list of pictures for all nodes that play it by this key. */
  static share(key: string, pictures: readonly string[]): void { shared.set(key, pictures); }
  static isShared(key: string): boolean { return shared.has(key); }
  static unshare(key: string): void { shared.delete(key); }

  get isPlaying(): boolean { return this.playing; }

  get frame(): number { return this.index; }
  set frame(value: number) { this.show(value); }

  /** Starts at a picture; with a key, the pictures shared under it. */
  play(start = 0, loop = true, key = ''): void {
    if (key) this.key = key;
    this.loop = loop;
    this.playing = true;
    this.waited = 0;
    // Ahead, so that the first round does not flicker.
    if (typeof document !== 'undefined') Loader.loadAll(this.frames, () => undefined);
    this.show(start);
    // Off the stage it waits.
    if (this.onStage) frames.loop(this, this.advance);
  }

  stop(): void {
    this.playing = false;
    frames.clear(this, this.advance);
  }

  protected override onEnable(): void {
    super.onEnable();
    if (this.playing) frames.loop(this, this.advance);
  }

  protected override onDisable(): void {
    super.onDisable();
    frames.clear(this, this.advance);
  }

  private show(index: number): void {
    const count = this.frames.length;
    this.index = count ? Math.max(0, Math.min(count - 1, index)) : 0;
    this.skin = this.frames[this.index] ?? '';
  }

  private advance(elapsedMs: number): void {
    this.waited += elapsedMs;
    const steps = Math.floor(this.waited / Math.max(1, this.interval));
    if (!steps) return;
    this.waited -= steps * Math.max(1, this.interval);
    const count = this.frames.length;
    const next = this.index + steps;
    if (next < count) return this.show(next);
    if (this.loop && count) this.show(next % count);
    else {
      this.show(count - 1);
      this.stop();
    }
    this.event(Events.complete);
  }
}
