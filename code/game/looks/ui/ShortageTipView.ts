import { Item } from '#game/items/Item';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { type Cost, heldFor } from '#game/shop/costs';
import { ShortageTipViewUI } from '#layouts/common/ShortageTipViewUI';

const STAYS_S = 4;

/** Something has come that activates a look, and more of it is needed. */
export class ShortageTipView extends ShortageTipViewUI {
  private asked: Cost = { item: 0, num: 1 };

  constructor() {
    super();
    placeReminder(this);
  }

  /** What activates the look, and how much of it. What comes while the tip stands is told in the time that is left. */
  get price(): Cost { return this.asked; }
  set price(price: Cost) {
    this.asked = price;
    if (this.isPopup) this.fill();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__close, () => this.removeSelf());
    this.countSeen(STAYS_S, (left) => { if (!left) this.removeSelf(); });
    this.fill();
  }

  private fill(): void {
    const { price } = this;
    const item = Item.fromTypeId(price.item, 1);
    const held = heldFor(price);
    this.__item.showItem(item);
    this.__name.innerHTML = item.name;
    this.__barnum.text = `${held}/${price.num}`;
    this.__bar.value = Math.min(1, held / price.num);
  }
}
