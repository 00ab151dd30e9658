/*
 * Shows the item given as thanks for helping, and goes at a press of either button or when the
 * countdown ends.
 */
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { Item } from '#game/items/Item';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamResultViewUI } from '#layouts/team/TeamResultViewUI';

const STAYS_S = 5;
export const THANKS = { item: 960000001, num: 10 };

/** Thanks for who has helped. */
export class TeamResultView extends TeamResultViewUI {
  override viewType = 2;

  constructor() {
    super();
    placeReminder(this, Urgency.now);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__item.showItem(Item.fromTypeId(THANKS.item, THANKS.num));
    // Both buttons do the same, and neither claims anything: the view only shows the item.
    for (const button of [this.__btnClose, this.__close]) this.onClick(button, () => this.removeSelf());
    this.countSeen(STAYS_S, (left) => {
      this.__txtTime.text = StringUtils.format(DuplicateStringTable.CLOSE_MODEL, left);
      // Counts down from 5; at 0 the view removes itself as a press would.
      if (!left) this.removeSelf();
    });
  }
}
