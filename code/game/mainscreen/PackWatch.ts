import { Common } from '#game/Common';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { pillsBringRebirth } from '#game/player/cultivation';
import { VipCardType } from '#game/player/VipCardType';
import { RemindKind } from '#game/remind/RemindData';

const FEW_CELLS = 8;
const REBIRTH_BUBBLE = 3;
/** Items come in hundreds. */
const GATHER_MS = 100;
const reasons = [ItemEvents.ITEM_COUNT_CHANGE, ItemEvents.ITEM_EQUIP, ModuleEvent.evolveredpoint, ModuleEvent.gmLevChange];

/** Tells the player when his pack fills up, and when the pills in it bring the next rebirth. */
export class PackWatch {
  private isFull = false;
  private isTipDue = false;
  private task = -1;

  /** `showTip` puts a tip beside the pack's button, or takes it away. */
  constructor(private readonly showTip: (isOn: boolean) => void) {}

  start(): void {
    for (const reason of reasons) Common.evtMgr.listen(reason, this, this.checkSoon);
    this.checkSoon();
  }

  stop(): void {
    for (const reason of reasons) Common.evtMgr.cancel(reason, this, this.checkSoon);
    Common.timMgr.clearTask(this.task);
    this.task = -1;
  }

  check(): void {
    const { commonLogic, distributeLogic, notifyLogic, vipCardLogic } = Logics;
    const isFull = packFillsUp();
    if (isFull !== this.isFull) {
      this.isFull = isFull;
      if (isFull) notifyLogic.showRemind({ remindType: RemindKind.packFull, mainID: Fun.PACKAGE_BASE, priority: 1 });
      else notifyLogic.removeRemind(Fun.PACKAGE_BASE);
    }
    // Never twice at a time: the tip stays for whoever has sent the reminder away.
    const isTipDue = isFull && !notifyLogic.tellsOf(Fun.PACKAGE_BASE) && !vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD);
    // Once closed, it stays away until there has been room again.
    if (isTipDue !== this.isTipDue) this.showTip((this.isTipDue = isTipDue));
    const bringRebirth = pillsBringRebirth();
    if (!bringRebirth || distributeLogic.isFunctionOpen(Fun.REINCARNATION)) commonLogic.setCommonBubbleChange(REBIRTH_BUBBLE, bringRebirth);
  }

  private checkSoon(): void {
    if (this.task >= 0) return;
    this.task = Common.timMgr.setTimeout(this, () => {
      this.task = -1;
      this.check();
    }, GATHER_MS);
  }
}

export function packFillsUp(): boolean {
  return !Logics.itemLogic.checkPackageCount(FEW_CELLS);
}
