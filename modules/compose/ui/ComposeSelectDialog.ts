import { assign } from '#engine/assign';
import type { Item } from '#game/items/Item';
import { ItemRecycleRender } from '#game/ui/ItemRecycleRender';
import { RenderData } from '#game/ui/RenderData';
import { ComposeSelectDialogUI } from '#layouts/compose/ComposeSelectDialogUI';

/** What pieces the player picks by hand, and how many. */
export interface Picking {
  readonly most: number;
  /** The ids of those that he has picked, as long as they are there. */
  picked: readonly number[];
  pieces(): readonly Item[];
}

/** Pieces that pay for another one: the player picks them. */
export class ComposeSelectDialog extends ComposeSelectDialogUI<Picking> {
  override _closeOther = false;
  private readonly list = this.__list.of(ItemRecycleRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnOk, () => this.close());
    this.list.pressHandler = (index: number) => this.choose(index);
    this.whileShown(() => this.list.release());
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { most, picked } = this.data;
    const pieces = this.data.pieces();
    RenderData.releaseList(this.list);
    this.list.array = pieces.map((item) =>
      assign(RenderData.request(), { id: item.itemTypeId, data: item, isSelected: picked.includes(item.id), notClickTips: true }),
    );
    this.__txtDesc.text = `Đã chọn ${picked.length}/${most}`;
    this.__none.visible = !pieces.length;
  }

  private choose(index: number): void {
    const { id } = (this.list.array[index]?.data ?? {}) as Partial<Item>;
    if (id === undefined) return;
    const { most, picked } = this.data;
    if (picked.includes(id)) this.data.picked = picked.filter((one) => one !== id);
    else if (picked.length < most) this.data.picked = [...picked, id];
  }
}
