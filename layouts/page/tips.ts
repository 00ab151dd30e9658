import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { logicList } from '#game/logicList';
import { Logics } from '#game/Logics';
import { ItemTips } from '#game/ui/tips/item/ItemTips';
import { hostTables, tipSamples } from './tipSamples';

const GAP = 10;
const WIDTH = 378;

/** Shows the item tips of all families side by side, as large as they all find room. */
export function showTips(place: Sprite, left: number): void {
  Object.assign(Game, { jsons: hostTables() });
  Logics.loadint(logicList);
  const tips = tipSamples().map((item) => {
    const tip = new ItemTips();
    // It stands where it is put.
    tip.syncPosition = () => undefined;
    tip._content = item;
    return place.addChild(tip);
  });
  let scale = 1;
  while (!arrange(tips, left, scale) && scale > 0.2) scale -= 0.02;
}

/** Puts each tip below the shortest columns; false when they do not all fit. */
function arrange(tips: readonly ItemTips[], left: number, scale: number): boolean {
  const step = WIDTH * scale + GAP;
  const columns = Array.from({ length: Math.floor((stage.width - left) / step) }, () => GAP);
  for (const tip of tips) {
    const wide = Math.ceil(tip.width / WIDTH);
    const tops = columns.slice(wide - 1).map((_, i) => Math.max(...columns.slice(i, i + wide)));
    const first = tops.indexOf(Math.min(...tops));
    tip.scale = scale;
    tip.pos(left + GAP + first * step, tops[first]);
    columns.fill(tops[first] + tip.height * scale + GAP, first, first + wide);
  }
  return Math.max(...columns) <= stage.height;
}
