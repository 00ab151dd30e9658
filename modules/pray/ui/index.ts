/*
 * The window of the prayer hub, whose tabs it shows.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { prayHub } from '../prayHub';

export class PrayDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = prayHub;
}
