/*
 * Frames the mail page with its tab and passes the module's events on: refreshUI goes to the page
 * in view, emailwaring to the dots of the tabs.
 */
import { ModuleEvent } from '#game/ModuleEvent';
import { HubPages } from '#game/ui/HubPages';
import { SocialDialogUI } from '#layouts/social/SocialDialogUI';
import { EmailEName } from '../EmailEName';
import { emailModule } from '../EmailModule';
import { SocialStringTable } from '../SocialStringTable';
import { EmailView } from './EmailView';
import { SocialTabRender } from './SocialTabRender';

/** The window of the mails. */
export class SocialDialog extends SocialDialogUI {
  private readonly pages = new HubPages(this, [
    { name: SocialStringTable.mail, page: EmailView, dot: () => emailModule.emailsUnReadedOrGet.length > 0 },
  ], this.__tablist.of(SocialTabRender, 'selectable'));

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.emailwaring, this.updateTabWarning);
    this.listen(EmailEName.refreshUI, this.updateEmail);
    this.pages.open();
  }

  /** The mails have changed. */
  updateEmail(): void {
    // EmailView relies on this call to learn of changed mails. The check also covers the time when
    // another page, or none, is shown.
    if (this.pages.shown instanceof EmailView) this.pages.shown.updateEmail();
  }

  /** The tabs' dots follow what waits. */
  updateTabWarning(): void {
    this.pages.refresh();
  }
}
