/*
 * Shows a corner reminder that leads to the mails wherever it is pressed. The press and the
 * running out of its time both call emailModule.removeremind, and the view itself is taken off the
 * screen when closeRemind is heard.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { DialogUtils } from '#game/module/DialogUtils';
import { WesternHeavenTipsViewUI } from '#layouts/westernheaven/WesternHeavenTipsViewUI';
import { EmailEName } from '../EmailEName';
import { emailModule } from '../EmailModule';
import { SocialStringTable } from '../SocialStringTable';

const STAYS_S = 30;

/** Corner reminder: rare equipment waits in the mail. */
export class EmailGetAllDialog extends WesternHeavenTipsViewUI {
  constructor() {
    super();
    placeReminder(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__contentText.innerHTML = SocialStringTable.SYS_STRING2;
    this.__okBtn.label = SocialStringTable.GO_EMAIL;
    this.__cancelBtn.visible = false;
    this.listen(EmailEName.closeRemind, () => Common.viewManager.removeView(this));
    // Values of left other than 0 pass without effect, so the reminder ends once, after 30
    // seconds.
    this.countSeen(STAYS_S, (left) => { if (!left) emailModule.removeremind(); });
    // Wherever it is pressed, the cross included.
    this.onClick(this, () => {
      DialogUtils.show(GameFunNumber.EMAIL_BASE, 0);
      emailModule.removeremind();
    });
  }
}
