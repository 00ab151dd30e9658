/*
 * Shows the present and next blessing of one place, with the growth and cost between them, and
 * raises it by one level per press. The worn piece in data only names the place: levels and rows
 * are read from bless2 on each fill, so the dialog keeps no state of its own and can stay open
 * between presses.
 */
import type { Item } from '#game/items/Item';
import { costs } from '#game/shop/costs';
import { showReady } from '#game/ui/buttonLooks';
import { StringUtils } from '#game/utils/StringUtils';
import { ForgeBlessDialogUI } from '#layouts/forge/ForgeBlessDialogUI';
import { bless2 } from '../forging';
import { ForgeStringTable as T } from '../ForgeStringTable';
import { GRADE, lineOf, showGrowth, valueOf } from './forgeLines';

/** Blesses the place of a worn piece, level after level. */
export class ForgeBlessDialog extends ForgeBlessDialogUI<Item> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnStartOnce, () => bless2.raise(this.data.equipposition));
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { equipposition: position } = this.data;
    const [now, next] = [bless2.row(position), bless2.row(position, 1)];
    const level = bless2.level(position);
    this.__readyEquip1.showItem(this.data, { param1: -1 });
    // Picture numbers start at 1: with five levels to a grade, level 7 gives 1 + 1 = 2.
    this.__imgType.skin = `forgebless/img_dz_name${Math.floor(level / GRADE) + 1}.png`;
    this.__fontFight.text = StringUtils.format(T.blessed, level);
    this.__btnStartOnce.visible = next !== undefined;
    showReady(this.__btnStartOnce, bless2.can(position));
    this.__txtNext.text = next ? lineOf(next, position) : '';
    showGrowth(this, next && valueOf(next, position) - valueOf(now, position));
    this.__imgRender.showCost(costs(next)[0]);
  }
}
