/*
 * Keeps the piece, its awakened form, the price and the gains drawn from the dialog's data while
 * it is shown. A press on the button works out the costs afresh, passes the id on to the awakening
 * found by the needed item, and closes at once.
 */
import { type AwakeningData, awakeningWith } from '#game/items/Awakening';
import { Item } from '#game/items/Item';
import { can, costs, heldColor, heldFor, shortOf } from '#game/shop/costs';
import { RealmEquipActivationDialogUI } from '#layouts/equip/RealmEquipActivationDialogUI';
import { awakened, awakeningGains, awakeningPower } from '#game/ui/tips/awakeningLines';

/** Awakens the place of a worn piece: what it costs and gives. All lines of gear open it (`Awakening`). */
export class RealmEquipActivationDialog extends RealmEquipActivationDialogUI<AwakeningData> {
  override _closeOther = false;

  constructor() {
    super();
    this.__fontBless.align = 'center';
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnStartOnce, this._onActivation);
    this.keepDrawn(this.fill);
  }

  /** A reminder of another place can be pressed while it stands. */
  reOpen(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { item, info } = this.data;
    const [price] = costs(info);
    this.__item1.showItem(item, { param1: -1 });
    this.__showItem.showItem(awakened(this.data), { hidImgTag: true });
    if (price) {
      const held = heldFor(price);
      // With 3 held of a price of 5 the count reads 3/5; a price of one shows no count.
      this.__item2.showItem(Item.fromTypeId(price.item, 1), {
        numberTxt: price.num > 1 ? `${held}/${price.num}` : '',
        numberTxtColor: heldColor(held, price.num),
      });
    }
    [this.__txtAttr.text, this.__txtSpeAttr.text] = awakeningGains(this.data);
    this.__fontBless.value = `+${awakeningPower(this.data)}`;
  }

  private _onActivation(): void {
    const { info } = this.data;
    // When something is short, the player is told, and the dialog stays open with nothing started.
    if (!can(shortOf(costs(info)), 'tell')) return;
    awakeningWith(info.needitem ?? 0)?.toActivtion(info.id);
    this.close();
  }
}
