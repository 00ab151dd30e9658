import { Item } from '#game/items/Item';
import { RenderData } from '#game/data/RenderData';
import { Logics } from '#game/Logics';
import type { ItemList } from '../ItemList';

/** An item type, or a currency, and how much of it. */
export interface Reward {
  item: number;
  num: number;
}

/** Shows rewards in a list of item cells, bound where `flag` is 2. What betters the worn piece has an arrow. The records come from the pool: the list's `release` gives them back. */
export function showRewards(list: ItemList, rewards: readonly Reward[], flag = 0): void {
  const records = [...list.array];
  while (records.length > rewards.length) RenderData.release(records.pop()!);
  rewards.forEach(({ item, num }, i) => {
    const record = (records[i] ??= RenderData.request());
    const shown = Item.fromTypeId(Number(item));
    shown.amount = Number(num) || 0;
    shown.flag = flag;
    record.isShowUpTag = shown.isEquip && Logics.itemLogic.checkIsBatter(shown);
    record.id = shown.itemTypeId;
    record.data = shown;
  });
  list.visible = rewards.length > 0;
  list.array = records;
}
