import { Item } from '#game/items/Item';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { ReadyTipViewUI } from '#layouts/common/ReadyTipViewUI';
import type { Ready } from '../ActivationTips';
import { nameOf, rowOf } from './LookRender';

/** Something can be activated now: the button does it, or leads there. */
export class ReadyTipView extends ReadyTipViewUI {
  ready!: Ready;

  constructor() {
    super();
    placeReminder(this, 0, () => this.removeSelf());
  }

  protected override onEnable(): void {
    super.onEnable();
    const { collected, id, price, press } = this.ready;
    this.__name.innerHTML = nameOf(rowOf(collected, id));
    this.__icon.showItem(Item.fromTypeId(price.item, 1));
    this.onClick(this.__close, () => this.removeSelf());
    this.onClick(this.__btn, () => {
      this.removeSelf();
      press();
    });
    this.keepDrawn(this.stay);
  }

  /** It may be activated elsewhere, or what it takes be spent. */
  private stay(): void {
    const { collected, id } = this.ready;
    if (collected.own(id) || !collected.canRaise(id)) this.removeSelf();
  }
}
