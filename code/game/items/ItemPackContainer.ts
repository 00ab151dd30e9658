import type { Item } from './Item';
import { ItemContainer } from './ItemContainer';

/** The pack: all of it, and the same items by the tab that shows them (`clientSort`). */
export class ItemPackContainer extends ItemContainer {
  private readonly bySort = new Map<number, ItemContainer>();

  /** What lies on one tab: 1 equipment, 6 medicines. */
  getItemPack(sort: number): ItemContainer {
    let part = this.bySort.get(sort);
    if (!part) this.bySort.set(sort, (part = new ItemContainer()));
    return part;
  }

  override put(item: Item): void {
    super.put(item);
    this.getItemPack(item.clientSort).put(item);
  }

  override delete(id: number): Item | undefined {
    const item = super.delete(id);
    if (item) this.getItemPack(item.clientSort).delete(id);
    return item;
  }
}
