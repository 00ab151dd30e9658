/*
 * Shows how many bounty boxes are held, what they may contain and how far off the sure prize is.
 * The buttons open boxes through the module, and fill draws its state again when the refresh event
 * tells of an answer.
 */
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { heldAmount } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { glints } from '#game/ui/glints';
import { StringUtils } from '#game/utils/StringUtils';
import { BountyBoxViewUI } from '#layouts/bountyboxui/BountyBoxViewUI';
import { BountyBoxConst as C, MANY } from '../box';
import { BountyBoxEName, bountyBoxModule as module } from '../BountyBoxModule';

const T = { held: 'Đang có %1 rương', none: 'Hoàn thành Treo Thưởng để có rương', best: 'Mở thêm %1 rương là chắc chắn nhận %2' } as const;

export class BountyBoxView extends BountyBoxViewUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnOne, () => module.open(1));
    // The module lowers this to the number held, so three boxes are opened as three.
    this.onClick(this.__btnTen, () => module.open(MANY));
    this.whileShown(glints(this.__glint, () => [this.__chest]));
    this.listen(BountyBoxEName.bountyboxrefresh, this.fill);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { showItemTypeID, untilBest } = module;
    const [best] = showItemTypeID;
    const held = heldAmount(C.BoxItemTypeID);
    this.__labHeld.text = held ? StringUtils.format(T.held, held) : T.none;
    // After 27 opened boxes 13 remain, as 20 - 27 % 20. Without contents from the server the line
    // stays blank.
    this.__labBest.text = best ? StringUtils.format(T.best, untilBest, Item.fromTypeId(best).name) : '';
    // Ids that have no row in the item table are dropped before drawing.
    showRewards(this.__list, [module.getSpeEquipId(), ...showItemTypeID].filter((item) => itemTypes.row(item)).map((item) => ({ item, num: 1 })));
    this.__bubble.visible = module.dots.has('boxes');
  }
}
