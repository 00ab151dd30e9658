import { assign } from '#engine/assign';
import { claim, isReady } from '#game/activity/claim';
import { Item } from '#game/items/Item';
import { rewardsOf } from '#game/items/rewards';
import { PrizeRender, pulse } from '#game/ui/prize';
import { StringUtils } from '#game/utils/StringUtils';
import { CsmyActSignViewUI } from '#layouts/csmyact/CsmyActSignViewUI';
import type { SignIn } from '../contents';

/** So many days stand large in the middle of their place; of more there are two rows. */
const ONE_ROW = { cells: 3, x: 409, y: 94, scale: 1.2, spaceX: 16 };
const ROWS = { x: 432, y: 56, scale: 1, spaceX: 40 };
/** The tree is grown then, however long the event goes on. */
const GROWN = 7;
const DAYS = 'Liên Tục Đổi Màu: %1 ngày';

/** Signing in day by day: the tree changes, and after the last day waits the big prize. */
export class CsmyActSignView extends CsmyActSignViewUI<SignIn> {
  private readonly days = this.__list.of(PrizeRender);
  private endPulse: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__imgcanget, () => claim(this.data.content.steps!(this.data)[0]));
    this.whileShown(() => {
      this.days.release();
      this.stand();
    });
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { data } = this;
    this.__labday.text = StringUtils.format(DAYS, data.signDays);
    this.__desc.text = data.desc;
    this.__imgtree.skin = `csmysign/img_csmy_s${Math.min(GROWN, data.signDays)}.png`;
    this.days.array = data.rewards().filter((row) => row.checkCanView()).map((row) => row.line());
    const { x, y, scale, spaceX } = this.days.array.length > ONE_ROW.cells ? ROWS : ONE_ROW;
    assign(this.__list, { x, y, scale, spaceX });
    const [prize] = rewardsOf(data.item);
    if (prize) this.__icon.showItem(Item.fromTypeId(prize.item, prize.num));
    this.__imgcanget.visible = data.bigAwardCanGain();
    this.__imghasget.visible = data.bigAwardHasGain();
    // It calls once the days' gifts are taken.
    if (isReady(data.content.steps!(data)[0])) this.endPulse ??= pulse(this.__imgcanget);
    else this.stand();
  }

  private stand(): void {
    this.endPulse?.();
    this.endPulse = undefined;
  }
}
