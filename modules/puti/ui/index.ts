/*
 * Ties the shared hub dialog to putiHub as its hub.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { putiHub } from '../index';

export class PutiDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = putiHub;
}
