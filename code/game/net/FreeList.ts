/** The `cacheStatus` of such a record. */
export const CacheStatus = { inUse: 1, free: 2 } as const;

/** Records that wait for their next use. For the few that come with every packet of a fight. */
export class FreeList<T> {
  private readonly items: T[] = [];
  private count = 0;

  constructor(private readonly most: number) {}

  take(): T | undefined {
    return this.count > 0 ? this.items[--this.count] : undefined;
  }

  give(item: T): void {
    if (this.count < this.most) this.items[this.count++] = item;
  }
}
