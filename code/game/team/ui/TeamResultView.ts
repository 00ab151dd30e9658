import { Common } from '#game/Common';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { Item } from '#game/items/Item';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamResultViewUI } from '#layouts/team/TeamResultViewUI';

const STAYS_MS = 5000;
const THANKS = { item: 960000001, num: 10 };

/** Thanks for who has helped. */
export class TeamResultView extends TeamResultViewUI {
  override viewType = 2;

  protected override onEnable(): void {
    super.onEnable();
    const endsAtMs = Common.timMgr.serverTime + STAYS_MS;
    const tick = (): void => {
      const left = Math.ceil((endsAtMs - Common.timMgr.serverTime) / 1000);
      this.__txtTime.text = left > 0 ? StringUtils.format(DuplicateStringTable.DUPLICATE_CLOSE_MODEL, left) : '';
      if (left <= 0) this.removeSelf();
    };
    placeReminder(this, Urgency.now);
    this.__item.showItem(Item.fromTypeId(THANKS.item, THANKS.num));
    for (const button of [this.__btnClose, this.__close]) this.onClick(button, () => this.removeSelf());
    this.every(1000, tick);
    tick();
  }
}
