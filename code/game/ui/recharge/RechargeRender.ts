import { claim } from '#game/activity/claim';
import { Item } from '#game/items/Item';
import { rewardsOf } from '#game/items/rewards';
import type { MoneyOffer } from '#game/recharge/moneyOffer';
import { RechargeStringTable } from '#game/recharge/RechargeStringTable';
import { StringUtils } from '#game/utils/StringUtils';
import { showLook } from '#game/ui/buttonLooks';
import { RechargeRenderUI } from '#layouts/common/RechargeRenderUI';

const PICTURES = 8;
/** What is worth more is larger too: by so much from one to the next. */
const PICTURE = { least: 84, step: 4, middle: { x: 115.5, y: 72 } };

/** An offer for real money. What it gives takes the place of its picture. */
export class RechargeRender extends RechargeRenderUI<MoneyOffer & { place: number }> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => claim(this.dataSource));
  }

  override draw(): void {
    super.draw();
    const { title, bonus, limit, items, tag, isGone = false, money, place, refusal } = this.dataSource;
    this.__title.text = title;
    // Only a first purchase brings more: then its place is free.
    this.__bonus.text = bonus || limit;
    const gifts = rewardsOf(items);
    this.__picture.visible = !gifts.length;
    const rank = Math.min(place, PICTURES);
    const size = PICTURE.least + PICTURE.step * (rank - 1);
    this.__picture.skin = `doublerecharge/img_sbcz_yb${rank}.png`;
    this.__picture.size(size, size).pos(PICTURE.middle.x - size / 2, PICTURE.middle.y - size / 2);
    const cells = [this.__item1, this.__item2];
    for (const [i, cell] of cells.entries()) {
      cell.visible = i < gifts.length;
      cell.x = gifts.length === 1 ? (this.width - cell.width) / 2 : this.width / 2 + (i ? 4 : -4 - cell.width);
      if (gifts[i]) cell.showItem(Item.fromTypeId(gifts[i].item, gifts[i].num));
    }
    this.__imgTag.visible = Boolean(tag);
    if (tag) this.__imgTag.skin = `common/${tag}.png`;
    this.__btn.label = StringUtils.format(RechargeStringTable.money, money.amount);
    // Those that open with the one before step back.
    showLook(this.__btn, refusal ? 'quiet' : 'jade');
    this.__btn.visible = !isGone;
    this.__imgDone.visible = isGone;
  }
}
