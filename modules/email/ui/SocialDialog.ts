import { ModuleEvent } from '#game/ModuleEvent';
import { SocialDialogUI } from '#layouts/social/SocialDialogUI';
import { EmailEName } from '../EmailEName';
import { SocialStringTable } from '../SocialStringTable';
import { EmailView } from './EmailView';
import { SocialTabRender } from './SocialTabRender';

/** The window of the mails. */
export class SocialDialog extends SocialDialogUI {
  private readonly tabs = this.__tablist.of(SocialTabRender, true);
  private readonly mails = new EmailView();

  constructor() {
    super();
    this.tabs.selectHandler = (index: number) => this.showPage(index);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.emailwaring, this.updateTabWarning);
    this.listen(EmailEName.refreshUI, this.updateEmail);
    this.tabs.array = [...SocialStringTable.TAB_NAMES];
    this.tabs.selectedIndex = 0;
  }

  protected override onDisable(): void {
    this.tabs.selectedIndex = -1;
    this.tabs.release();
    super.onDisable();
  }

  protected override onDestroy(): void {
    this.mails.destroy();
    super.onDestroy();
  }

  /** The mails have changed. */
  updateEmail(): void {
    if (this.mails.isPopup) this.mails.updateEmail();
  }

  updateTabWarning(): void {
    this.tabs.refresh();
  }

  private showPage(index: number): void {
    this.mails.removeSelf();
    // Behind the dialog's own controls, before its frame.
    if (index === 0) this.addChildAt(this.mails.pos(7, 36), 1);
  }
}
