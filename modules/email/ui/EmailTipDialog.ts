import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { EmaulTipsDialogUI } from '#layouts/social/EmaulTipsDialogUI';

/** Asks before mails are deleted. */
export class EmailTipDialog extends EmaulTipsDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__gobuy, () => {
      Common.evtMgr.dispatch(ModuleEvent.closeemail);
      this.close();
    });
  }
}
