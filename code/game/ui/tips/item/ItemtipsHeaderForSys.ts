import type { Item } from '#game/items/Item';
import { itemName } from './heads';
import { digits } from './said';
import { TipHead } from './TipHead';

/** The head of an item on the screens of features: its name, its power and how much of it was used. For features that are added: those here have heads of their own. */
export class ItemtipsHeaderForSys extends TipHead {
  private item: Item | undefined;

  data(item: Item | undefined): void {
    this.item = item;
    if (this.onStage) this.fill();
  }

  /** The screen hands it over with the item. */
  _getUsedAmount(): number {
    return this.item?.param1 ?? 0;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.fill();
  }

  private fill(): void {
    const { item } = this;
    this.visible = item !== undefined;
    if (!item) return;
    const used = this._getUsedAmount();
    this.say(item, itemName(item), {
      type: used ? 'Tăng thuộc tính vĩnh viễn' : '',
      condition: used ? `Đã dùng ${digits(used)}` : '',
      power: item.fightPower ? item.fightPower + item.fixedPower : undefined,
    });
  }
}
