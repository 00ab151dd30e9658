import { ModuleEvent } from '#game/ModuleEvent';
import { TabPages } from '#game/ui/TabPages';
import { SocialDialogUI } from '#layouts/social/SocialDialogUI';
import { emailModule } from '../EmailModule';
import { SocialStringTable } from '../SocialStringTable';
import { EmailView } from './EmailView';
import { SocialTabRender } from './SocialTabRender';

/** The window of the mails. */
export class SocialDialog extends SocialDialogUI {
  private readonly pages = new TabPages(this, this.__tablist, SocialTabRender, [
    { name: SocialStringTable.TAB_NAMES[0], page: EmailView, dot: () => emailModule.emailsUnReadedOrGet.length > 0 },
  ]);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.emailwaring, () => this.pages.refresh());
    this.pages.open();
  }

  protected override onDisable(): void {
    this.pages.close();
    super.onDisable();
  }

  protected override onDestroy(): void {
    this.pages.destroy();
    super.onDestroy();
  }
}
