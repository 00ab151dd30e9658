/*
 * Shows the week's picture and lets the player light its pieces one after another. The view takes
 * the first row without a gain as the next piece, draws its gift and price, and claims it on a
 * click. When the rows are drawn again, the piece itself notices the change and fades its cover.
 * With no row left, the button gives way to the mark of completion.
 */
import { assign } from '#engine/assign';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { Item } from '#game/items/Item';
import { rewardsOf } from '#game/items/rewards';
import { showRewards } from '#game/ui/cell/showRewards';
import { WeekcelebrateptViewUI } from '#layouts/weekcelebrate/WeekcelebrateptViewUI';
import { WeekpintuRenderUI } from '#layouts/weekcelebrate/WeekpintuRenderUI';

const LIGHT_MS = 700;
/** What is to be lit shimmers through. */
const COVERED = 0.82;

/** A piece of the picture: covered until it is lit. */
export class WeekPintuRender extends WeekpintuRenderUI<CommonActivityRewardData> {
  /**
   * The row this cell last drew unlit. It is compared by identity, so a cell reused for another
   * row that is already lit doesn't play the fade.
   */
  private covered: CommonActivityRewardData | undefined;

  override draw(): void {
    super.draw();
    const row = this.dataSource;
    const { __imgdark } = this;
    const isLit = row.checkHasGain();
    // Rows count from 1 and pictures from 0: row 1 takes img_pt_0.
    __imgdark.skin = `weekcelebrate/img_pt_${row.index - 1}.png`;
    // The player has just lit it.
    if (isLit && this.covered === row) this.tween(__imgdark, { alpha: 0 }, LIGHT_MS);
    else assign(__imgdark, { alpha: COVERED, visible: !isLit });
    // Set after the comparison above, which needs the state of the previous drawing.
    this.covered = isLit ? undefined : row;
  }
}

/** The picture of the week: each piece costs keys and brings a gift, the last one the most. */
export class WeekPintuView extends WeekcelebrateptViewUI {
  private readonly pieces = this.__list.of(WeekPintuRender);

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnFight, () => this.next?.claim());
    this.whileShown(() => this.pieces.release());
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private get next(): CommonActivityRewardData | undefined {
    // Undefined once all pieces are lit, which fill uses to hide the button and the gift.
    return this.data.rewards().find((row) => !row.checkHasGain());
  }

  private fill(): void {
    const { data, next } = this;
    const rows = data.rewards();
    this.__desc.text = data.desc;
    this.pieces.array = [...rows];
    this.__labLit.text = `Đã thắp ${rows.filter((row) => row.checkHasGain()).length}/${rows.length} mảnh`;
    showRewards(this.__listAward, rewardsOf(data.item));
    const [gift] = next?.getItems() ?? [];
    this.__item1.visible = gift !== undefined;
    if (gift) this.__item1.showItem(Item.fromTypeId(gift.item, gift.num));
    this.__imgItem.showCost(next?.offer().price?.[0]);
    this.__btnFight.visible = next !== undefined;
    this.__warning.visible = next?.checkCanGain() === true;
    this.__imgOver.visible = next === undefined;
  }
}
