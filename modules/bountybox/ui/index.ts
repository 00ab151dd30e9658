import { Item } from '#game/items/Item';
import { heldAmount } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { BountyBoxViewUI } from '#layouts/bountyboxui/BountyBoxViewUI';
import { BountyBoxConst as C, boxPrizes, MANY } from '../box';
import { BountyBoxEName, bountyBoxModule as module } from '../BountyBoxModule';

const T = { held: 'Đang có %1 rương', best: 'Mở thêm %1 rương chắc chắn nhận %2' } as const;

export class BountyBoxView extends BountyBoxViewUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnOne, () => module.open(1));
    this.onClick(this.__btnTen, () => module.open(MANY));
    this.listen(BountyBoxEName.bountyboxrefresh, this.fill);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const [best] = boxPrizes;
    this.__labHeld.text = StringUtils.format(T.held, heldAmount(C.BoxItemTypeID));
    this.__labBest.text = StringUtils.format(T.best, module.untilBest, `${best.num} ${Item.fromTypeId(best.item).name}`);
    showRewards(this.__list, boxPrizes);
    this.__bubble.visible = module.dots.has('boxes');
  }
}
