import { Common } from '#game/Common';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { KRBossExitDialogUI } from '#layouts/kerunbossui/KRBossExitDialogUI';
import { type BaseFightBossLogic, BossEName } from '../BaseFightBossLogic';

/** The player can pay for no boss of the map any more: he leaves now, or when that family's time is over. With new tries he stays. */
export abstract class BossExitDialogBase extends KRBossExitDialogUI {
  protected abstract readonly family: BaseFightBossLogic;
  override _isLock = true;
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const { family } = this;
    const more = family.form.tries?.more;
    this.listen(BossEName.changed, () => {
      if (!family.leavesAtMs) this.close();
    });
    this.__btnAdd.visible = more !== undefined;
    if (!more) this.__okBtn.x = (this.width - this.__okBtn.width) / 2;
    this.onClick(this.__btnAdd, () => more?.press());
    leaveIn(this, (family.leavesAtMs - Common.timMgr.serverTime) / 1000, {
      button: this.__okBtn, label: this.__labTime, text: DuplicateStringTable.DUPLICATE_CLOSE_MODEL,
      then: (isOver) => { if (!isOver && family.isStayInMap) family.leave(); },
    });
  }
}
