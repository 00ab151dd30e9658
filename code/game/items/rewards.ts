import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import type { ItemList } from '#game/ui/ItemList';
import { RenderData } from '#game/ui/RenderData';
import { Item } from './Item';

/** An item type, or a currency, and how much of it. */
export interface Reward {
  item: number;
  num: number;
}

/** Rewards as tables and messages write them: "id*count" or "id-count" each, "," or "|" between them. Without a count it is one. */
export function rewardsOf(text: string | readonly string[]): Reward[] {
  const entries = typeof text === 'string' ? text.split(/[,|]/) : text;
  return entries.filter(Boolean).map((entry) => {
    const [item, num] = entry.split(/[*-]/).map(Number);
    return { item, num: num || 1 };
  });
}

/** What comes several times stands once, with all of it. */
export function summed(rewards: readonly Reward[]): Reward[] {
  const sums = new Map<number, number>();
  for (const { item, num } of rewards) sums.set(item, (sums.get(item) ?? 0) + num);
  return [...sums].map(([item, num]) => ({ item, num }));
}

/**
 * Shows rewards in a list of item cells, until the list is hidden; `mark` says what else there is to a cell. The records come
 * from the pool, and those that are there already are used again.
 */
export function fillRewards(list: ItemList, rewards: readonly Reward[], mark?: (record: RenderData, item: Item) => void): void {
  const records = [...list.array];
  while (records.length > rewards.length) RenderData.release(records.pop()!);
  rewards.forEach(({ item: typeId, num }, i) => {
    const record = (records[i] ??= RenderData.request());
    const item = Item.fromTypeId(Number(typeId));
    item.amount = Number(num) || 0;
    assign(record, { id: item.itemTypeId, amount: item.amount, data: item });
    mark?.(record, item);
  });
  list.array = records;
  list.once(Events.hidden, list, list.release);
}
