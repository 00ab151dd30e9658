import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { RenderData } from './RenderData';
import type { TreeList } from './TreeList';

export interface TreeGroup {
  data: object;
  items: readonly object[];
}

/**
 * Fills a tree list until it is hidden, as often as its content changes. A cell's record has what it shows in `data`, its own
 * number in `id` and the number of the chosen one in `param0`. The choice stays with whom it fell on; at first the group
 * `first` is open.
 */
export function fillTree(tree: TreeList, groups: readonly TreeGroup[], first = 0): void {
  const before = recordsOf(tree);
  const chosen = tree.selectedItem?.data as object | undefined;
  tree.array(groups.map(({ data }, i) => record(i, data)), groups.map(({ items }) => items.map((item, i) => record(i, item))));
  RenderData.releaseArray(before);
  tree.on(Events.change, tree, mark);
  tree.once(Events.hidden, tree, tree.release);
  let group = tree.selectedGroupIndex;
  let item = chosen ? (groups[group]?.items.indexOf(chosen) ?? -1) : -1;
  // Groups come and go before the open one, and entries move to others.
  const moved = chosen && item < 0 ? groups.findIndex(({ items }) => items.includes(chosen)) : -1;
  if (moved >= 0) [group, item] = [moved, groups[moved].items.indexOf(chosen!)];
  if (group < 0) tree.selectedLocation(first, -1);
  else if (group !== tree.selectedGroupIndex || item !== tree.selectedItemIndex) tree.selectedLocation(group, item);
  else mark.call(tree);
}

/** The cells learn what is chosen. */
function mark(this: TreeList): void {
  for (let group = 0; group < this.arrayGLen; group++) {
    this.getGroupData(group)!.param0 = this.selectedGroupIndex;
    for (let item = 0; item < this.getArrayGILen(group); item++)
      this.getItemData(group, item)!.param0 = group === this.selectedGroupIndex ? this.selectedItemIndex : -1;
  }
  this.refresh();
}

function recordsOf(tree: TreeList): RenderData[] {
  const records: RenderData[] = [];
  for (let group = 0; group < tree.arrayGLen; group++) {
    records.push(tree.getGroupData(group)!);
    for (let item = 0; item < tree.getArrayGILen(group); item++) records.push(tree.getItemData(group, item)!);
  }
  return records;
}

function record(id: number, data: object): RenderData {
  return assign(RenderData.request(), { id, data });
}
