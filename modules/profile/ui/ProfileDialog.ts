import { HubDialogBase } from '#game/ui/HubDialogBase';
import { profileHub } from '#game/player/profileHub';

/** The character panel. */
export class ProfileDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = profileHub;
}
