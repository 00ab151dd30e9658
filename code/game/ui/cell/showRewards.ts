import { fillRewards, type Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import type { ItemList } from '#game/ui/ItemList';

/** Shows rewards in a list of item cells, bound where `flag` is 2. What betters the worn piece has an arrow. */
export function showRewards(list: ItemList, rewards: readonly Reward[], flag = 0): void {
  list.visible = rewards.length > 0;
  fillRewards(list, rewards, (record, item) => {
    item.flag = flag;
    record.isShowUpTag = item.isEquip && Logics.itemLogic.checkIsBatter(item);
  });
}
