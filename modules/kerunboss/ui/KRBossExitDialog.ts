import { leaveIn } from '#game/dungeon/leaveIn';
import { StringUtils } from '#game/utils/StringUtils';
import { KRBossExitDialogUI } from '#layouts/kerunbossui/KRBossExitDialogUI';
import { KREName, krBossModule as module } from '../KRBossModule';
import { KRBossStringTable as T } from '../KRBossStringTable';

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
      button: this.__okBtn,
      tell: (left) => (this.__labTime.text = StringUtils.format(T.TIME_STR, left)),
      then: () => {
        this.close();
        if (module.isStayInMap) module.toLeave(true);
      },
    });
  }
}
