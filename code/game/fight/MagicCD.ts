/** When each type of skill can be cast again; key 0 is the pause that all share. */
export class MagicCD {
  private readonly readyAtMs = new Map<number, number>();

  put(key: number, ms: number): void {
    this.readyAtMs.set(key, performance.now() + ms);
  }

  /** Milliseconds left, -1 when it is ready. */
  get(key: number): number {
    const left = (this.readyAtMs.get(key) ?? -1) - performance.now();
    return left > 0 ? left : -1;
  }

  inCD(key: number, isShared = false): boolean {
    return this.get(key) > 0 || (isShared && this.get(0) > 0);
  }
}
