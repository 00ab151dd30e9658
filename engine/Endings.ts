/** What ends at one moment. Whoever begins something hands over how it ends, and cannot forget it. */
export class Endings {
  private ends: Set<() => void> | undefined;

  /** Gives back what ends it earlier. Either way it ends once. */
  add(end: () => void): () => void {
    const ends = (this.ends ??= new Set());
    const once = (): void => {
      if (ends.delete(once)) end();
    };
    ends.add(once);
    return once;
  }

  /** The moment has come. What begins meanwhile lasts until the next. */
  run(): void {
    if (this.ends?.size) for (const end of [...this.ends]) end();
  }
}
