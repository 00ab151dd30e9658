/*
 * Shows a message with a list of rewards and closes itself when its seconds are over. Opening and
 * reopening both go through `fill`, which replaces text, rewards and countdown together.
 */
import { StringTable } from '#game/data/StringTable';
import type { Reward } from '#game/items/rewards';
import { showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { StringUtils } from '#game/utils/StringUtils';
import { CommonRewardsDialogUI } from '#layouts/common/CommonRewardsDialogUI';

export interface RewardNotice {
  /** Seconds until it closes by itself. */
  closeTime: number;
  str: string;
  awardList?: readonly Reward[] | null;
}

/** A text and what the player gets. */
export class CommonRewardsDialog extends CommonRewardsDialogUI<RewardNotice | undefined> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => this.close());
    this.fill();
  }

  reOpen(): void {
    this.fill();
  }

  private fill(): void {
    // These defaults stand in for undefined only. `awardList` may also be null, which is why it
    // gets its own fallback below.
    const { closeTime = 0, str = '', awardList } = this.data ?? {};
    this.__labDesc.innerHTML = str;
    showRewards(this.__listAward, awardList ?? []);
    // Comes after the list is filled, because its position depends on how many rewards it holds.
    centerItems(this.__listAward, this.width / 2);
    this.countSeen(closeTime, (left) => {
      this.__labTime.text = StringUtils.format(StringTable.AUTO_CLOSE_IN_SECONDS, left);
      if (!left) this.close();
    });
  }
}
