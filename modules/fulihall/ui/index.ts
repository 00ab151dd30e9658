/*
 * Holds the hall's dialog, which takes its tabs from the hub, and the page for the vote's gift. A
 * press on the button goes to the module, and its event brings the page up to date once the answer
 * is in.
 */
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import { ModuleEvent } from '#game/ModuleEvent';
import { showRewards } from '#game/ui/cell/showRewards';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { VipfeedbackViewUI } from '#layouts/versionnotice/VipfeedbackViewUI';
import { fuLiHall, votePrize } from '../fuLiHall';
import { module } from '../FuLiHallModule';

export class FuLiHallDialog extends HubDialogBase {
  override readonly hub = fuLiHall;
}

/** A gift for a vote in the app's store. */
export class VoteAppView extends VipfeedbackViewUI {
  private readonly prizes = rewardsOf(votePrize);

  protected override onEnable(): void {
    super.onEnable();
    // Room for the prizes is checked first, since the module's method both claims the gift and
    // leads the player out to vote.
    this.onClick(this.__btnAward, () => { if (Logics.itemLogic.checkPackageCount(cellsFor(this.prizes), 'tell')) module.toGetAward(); });
    this.listen(ModuleEvent.voteAppBubble, this.fill);
    this.fill();
  }

  private fill(): void {
    showRewards(this.__listAward, this.prizes);
    // Button and hint give way to the mark of a taken gift; the two states never show together.
    this.__btnAward.visible = this.__tisp.visible = !module.hasGetVoteAppReward;
    this.__imgIsGet.visible = module.hasGetVoteAppReward;
  }
}
