/*
 * Shows the text of the reminder beside the best red packet in the pack, and leads to the window
 * of the packets. The view is placed once, when it is built, and merely removes itself when
 * closed, so it can be shown again with other data.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { DialogUtils } from '#game/module/DialogUtils';
import type { RemindData } from '#game/remind/RemindData';
import { RemindYuanbaoMoneyViewUI } from '#layouts/notify/RemindYuanbaoMoneyViewUI';

/** Red packets with KNB wait. Their feature keeps one for the run and shows it itself. */
export class RemindYuanbaoMoneyView extends RemindYuanbaoMoneyViewUI {
  private remind: RemindData | undefined;

  constructor() {
    super();
    placeReminder(this, 0, () => this.removeSelf());
  }

  get data(): RemindData | undefined { return this.remind; }
  set data(remind: RemindData | undefined) {
    this.remind = remind;
    // Data that comes before the view is up waits for onEnable; data that comes while it is up is
    // drawn at once.
    if (this.isPopup) this.fill();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__txtTime.text = '';
    this.onClick(this.__closeBtn, () => this.removeSelf());
    this.onClick(this.__btnConfirm, () => {
      DialogUtils.show(GameFunNumber.YBREDPACKET);
      this.removeSelf();
    });
    this.fill();
  }

  private fill(): void {
    this.__lblName.innerHTML = String(this.data?.params ?? '');
    this.__item.showItem(Item.fromTypeId(highestPacket()), { amount: 1 });
  }
}

/** The best that the pack holds. */
function highestPacket(): number {
  const { YBREDPACKETSTART, YBREDPACKETEND } = SPECIALITEM;
  // Counts down, so the first type found is the highest. The lowest is not looked for: it is the
  // answer when no higher one is held, even with none in the pack.
  for (let type = YBREDPACKETEND; type > YBREDPACKETSTART; type--) if (Logics.itemLogic.checkItemCountInPackage(type) > 0) return type;
  return YBREDPACKETSTART;
}
