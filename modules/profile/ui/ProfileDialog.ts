import type { HubPage } from '#game/module/hub';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { isOwnPage, profileHub } from '#game/player/profileHub';

/** The character panel. On a line of gear it is called as that line. */
export class ProfileDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = profileHub;

  protected override titleOf(page?: HubPage): string {
    return page && !isOwnPage(page) ? page.name : super.titleOf(page);
  }
}
