import { RenderData } from '#game/data/RenderData';
import type { Item } from '#game/items/Item';
import type { Recipe } from '#game/items/recipes';
import { ItemRecycleRender } from '#game/ui/ItemRecycleRender';
import { ComposeSelectDialogUI } from '#layouts/compose/ComposeSelectDialogUI';
import { CHOSEN, composeModule } from '../ComposeModule';

/** The pieces that an ordinary one can be made of: three are chosen. */
export class ComposeSelectDialog extends ComposeSelectDialogUI<Recipe> {
  override _closeOther = false;
  private readonly list = this.__list.of(ItemRecycleRender, true);

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnOk, () => this.close());
    this.list.selectHandler = (index: number) => this.choose(index);
    this.whileShown(() => this.list.release());
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { selectItems } = composeModule;
    const pieces = composeModule.getPackageNeedItemsByPos(this.data);
    RenderData.releaseList(this.list);
    this.list.array = pieces.map((item) => Object.assign(RenderData.request(), { id: item.itemTypeId, data: item, isSelected: selectItems.includes(item.id), notClickTips: true }));
    this.__txtDesc.text = `Đã chọn ${selectItems.length}/${CHOSEN}`;
    this.__none.visible = !pieces.length;
  }

  private choose(index: number): void {
    const { id } = (this.list.array[index]?.data ?? {}) as Partial<Item>;
    this.list.selectedIndex = -1;
    if (id === undefined) return;
    const { selectItems } = composeModule;
    if (selectItems.includes(id)) composeModule.selectItems = selectItems.filter((one) => one !== id);
    else if (selectItems.length < CHOSEN) composeModule.selectItems = [...selectItems, id];
  }
}
