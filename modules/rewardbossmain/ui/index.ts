/*
 * The window that shows the tabs of the boss rewards.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { bossRewards } from '../rewards';

export class RewardBossMainDialog extends HubDialogBase {
  override readonly hub = bossRewards;
  override _need3D = true;
}
