/** What is due later, by the server's clock. */
export class Schedule {
  private due: { atMs: number; run: () => void }[] = [];

  constructor(private readonly clock: { readonly nowMs: number }) {}

  /** Answers what calls it off. */
  after(ms: number, run: () => void): () => void {
    const item = { atMs: this.clock.nowMs + ms, run };
    this.due.push(item);
    return () => void (this.due = this.due.filter((one) => one !== item));
  }

  /** Runs what is due, in its order. */
  live(nowMs: number): void {
    if (!this.due.some(({ atMs }) => atMs <= nowMs)) return;
    const ready = this.due.filter(({ atMs }) => atMs <= nowMs).sort((a, b) => a.atMs - b.atMs);
    // One of them may call another off.
    for (const item of ready) {
      if (!this.due.includes(item)) continue;
      this.due = this.due.filter((one) => one !== item);
      try {
        item.run();
      } catch (error) {
        console.error('Something that was due on the game server failed:', error);
      }
    }
  }

  clear(): void {
    this.due = [];
  }
}
