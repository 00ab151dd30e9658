import { Followed } from '#game/data/Followed';

/** When each type of skill can be cast again; key 0 is the pause that all share. */
export class MagicCD {
  private readonly followed = new Followed<number>();
  private readonly readyAtMs = new Map<number, number>();
  private readonly wholeMs = new Map<number, number>();

  /** `wholeMs`: how long it takes from the beginning, where a part of that is over. */
  put(key: number, ms: number, wholeMs = ms): void {
    this.readyAtMs.set(key, performance.now() + ms);
    this.wholeMs.set(key, Math.max(ms, wholeMs));
    this.followed.changed(key);
  }

  /** What is left of the whole, from 1 to 0. */
  share(key: number): number {
    return Math.max(0, this.get(key)) / (this.wholeMs.get(key) || 1);
  }

  /** Milliseconds left, -1 when it is ready. Whoever has asked hears when it begins anew. */
  get(key: number): number {
    this.followed.read(key);
    const left = (this.readyAtMs.get(key) ?? -1) - performance.now();
    return left > 0 ? left : -1;
  }

  inCD(key: number, isShared = false): boolean {
    return this.get(key) > 0 || (isShared && this.get(0) > 0);
  }
}
