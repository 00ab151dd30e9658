/** What ends at one moment. Whoever begins something hands over how it ends, and cannot forget it. */
export class Endings {
  private readonly ends = new Set<() => void>();

  /** Gives back what ends it earlier. Either way it ends once. */
  add(end: () => void): () => void {
    const once = (): void => {
      if (this.ends.delete(once)) end();
    };
    this.ends.add(once);
    return once;
  }

  /** The moment has come. What begins meanwhile lasts until the next. */
  run(): void {
    for (const end of [...this.ends]) end();
  }
}
