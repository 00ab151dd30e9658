import { assign } from '#engine/assign';
import type { Item } from '#game/items/Item';
import { fillRewards, type Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import type { ItemList } from '#game/ui/ItemList';

/** Gear that would serve the player better than what he wears. */
export const isBetterPiece = (item: Item): boolean => item.isEquip && Logics.itemLogic.checkIsBatter(item);

/** Shows rewards in a list of item cells, bound where `flag` is 2. What betters the worn piece has an arrow, or what `hasArrow` says. */
export function showRewards(list: ItemList, rewards: readonly Reward[], flag = 0, hasArrow = isBetterPiece): void {
  list.visible = rewards.length > 0;
  fillRewards(list, rewards, (record, item) => {
    item.flag = flag;
    record.isShowUpTag = hasArrow(item);
  });
}

const CELL = 64;

/** The same in one row of this width: cells of their usual size, or smaller ones around the same middle where not all would be seen. */
export function showInRow(list: ItemList, rewards: readonly Reward[], width: number, usual = 1): void {
  const room = CELL + list.spaceX;
  const fit = Math.floor((width + list.spaceX) / (room * usual));
  const scale = rewards.length > fit ? width / (room * rewards.length) : usual;
  assign(list, { y: list.y + (CELL * (list.scaleY - scale)) / 2, scaleX: scale, scaleY: scale, repeatX: Math.max(fit, rewards.length) });
  showRewards(list, rewards);
}

/** The same around a middle: fewer than fill a row do not stand at its left. */
export function showCentered(list: ItemList, rewards: readonly Reward[], middle: number): void {
  const columns = Math.min(list.repeatX, rewards.length);
  list.x = middle - (list.scaleX * (columns * (CELL + list.spaceX) - list.spaceX)) / 2;
  showRewards(list, rewards);
}
