import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { StringTable } from '#game/data/StringTable';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { sourcesOf } from '#game/module/sources';
import { StringUtils } from '#game/utils/StringUtils';
import { ItemGuideDialogUI } from '#layouts/itemguide/ItemGuideDialogUI';
import { ItemGuideRender } from './ItemGuideRender';

const SECONDS = 5;

/** Where an item, given as its type, can be had. It goes by itself, or with the next press anywhere. */
export class ItemGuideDialog extends ItemGuideDialogUI<number | undefined> {
  override _closeOther = false;
  private readonly ways = this.__list.of(ItemGuideRender);
  private left = SECONDS;

  protected override onEnable(): void {
    super.onEnable();
    this.fill();
    this.left = SECONDS;
    this.every(1000, this.tick);
    this.hear(stage, Events.click, () => { if (this._onOpened) this.close(); });
  }

  reOpen(): void {
    this.left = SECONDS;
    this.fill();
  }

  private fill(): void {
    const typeId = Number(this.data) || 0;
    const item = Item.fromTypeId(typeId);
    this.__icon.showItem(item);
    this.__txtName.innerHTML = Logics.itemLogic.colorString(item.name, item.color);
    const { ways } = this;
    ways.array = sourcesOf(typeId).map((way) => ({ way, typeId }));
    ways.x = Math.round((this.width - 76 * ways.array.length) / 2);
  }

  private tick(): void {
    if (this.left < 0) return this.close();
    this.__txtTime.text = StringUtils.format(StringTable.AUTO_CLOSE_IN_SECONDS, this.left);
    this.left -= 1;
  }
}
