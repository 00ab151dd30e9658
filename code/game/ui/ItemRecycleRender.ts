/*
 * Passes its record to the icon within and redraws that, then sets the box and its tick from the
 * record.
 */
import { REG } from '#engine/ClassRegistry';
import { ItemRecycleRenderUI } from '#layouts/recycle/ItemRecycleRenderUI';

/** An item that the player ticks to have it broken down. */
export class ItemRecycleRender extends ItemRecycleRenderUI {
  override draw(): void {
    super.draw();
    const { dataSource, __icon, __imgSelectBg, __imgSelect } = this;
    __icon.dataSource = dataSource;
    __icon.refresh();
    __imgSelectBg.visible = Boolean(dataSource?.id);
    // Without an id the first half is false, so isSelected is not read from a missing record.
    __imgSelect.visible = __imgSelectBg.visible && Boolean(dataSource.isSelected);
  }
}
REG('code/game/modules/recycle/ItemRecycleRender', ItemRecycleRender);
