/*
 * Asks the question and deletes nothing itself: a yes sends closeemail, on which EmailView
 * deletes, and then closes the dialog.
 */
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { EmaulTipsDialogUI } from '#layouts/social/EmaulTipsDialogUI';
import { SocialStringTable } from '../SocialStringTable';

/** Asks before mails are deleted: those that are ticked, or all that hold nothing. */
export class EmailTipDialog extends EmaulTipsDialogUI<{ ticked: number; all: number }> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const { ticked, all } = this.data!;
    // Text 1 is for ticked mails, text 0 for none ticked: with ticked 0 and all 7, text 0 is
    // filled with 7.
    this.__lblAsk.innerHTML = StringUtils.format(SocialStringTable.EMAIL_DELETE[Number(ticked > 0)], ticked || all);
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__gobuy, () => {
      Common.evtMgr.dispatch(ModuleEvent.closeemail);
      this.close();
    });
  }
}
