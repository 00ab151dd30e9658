import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { KRBossExitDialogUI } from '#layouts/kerunbossui/KRBossExitDialogUI';
import { KREName, krBossModule as module } from '../KRBossModule';

const SECONDS = 30;

/** No tries are left: the player leaves now, or when the time is over. With new tries he stays. */
export class KRBossExitDialog extends KRBossExitDialogUI {
  override _isLock = true;
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.listen(KREName.shoushibossTimeschange, () => {
      if (module.left > 0) this.close();
    });
    this.onClick(this.__btnAdd, () => module.openTickets());
    leaveIn(this, SECONDS, {
      button: this.__okBtn, label: this.__labTime, text: DuplicateStringTable.DUPLICATE_CLOSE_MODEL,
      then: (isOver) => { if (module.isStayInMap) module.toLeave(isOver); },
    });
  }
}
