import { HubDialogBase } from '#game/ui/HubDialogBase';
import { worldHub } from '../worldHub';

/** The figures of its bosses stand in it. */
export class DaHuangWorldDialog extends HubDialogBase {
  override readonly hub = worldHub;
  override _need3D = true;
}
