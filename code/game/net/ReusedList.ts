import { listOf } from '#engine/counts';

/** Records that every packet fills anew, as a list of any length. The list given last is the only one that holds. */
export class ReusedList<T> {
  private readonly items: T[] = [];
  private readonly lists: T[][] = [];

  constructor(private readonly make: () => T) {}

  item(index: number): T {
    return (this.items[index] ??= this.make());
  }

  first(count: number): T[] {
    return (this.lists[count] ??= listOf(count, (i) => this.item(i)));
  }
}
