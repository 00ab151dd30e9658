/*
 * Shows the yield of the player's own ore and, if it was robbed, what was lost and to whom. All
 * values come from the logic and are worked out again on refreshUI. Collecting is a request: the
 * dialog stays until the collected event closes it.
 */
import { Common } from '#game/Common';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { TemporalMineResultDialogUI } from '#layouts/temporalmine/TemporalMineResultDialogUI';
import { amountOf, ORE_LOOT_BY_QUALITY, ORE_REWARDS_BY_QUALITY } from '../rules';
import { TemporalMineEName, temporalMineLogic as logic } from '../TemporalMineLogic';
import { oreColor, oreName, orePicture, TemporalMineStringTable as T } from '../TemporalMineStringTable';

/** Where the yield stands alone, and where below the robbery. */
const PLACES = { alone: 124, below: 204 };
const times = (amount: number): string => `x${digits(amount)}`;

/** What the own ore yields, and who has robbed it. */
export class TemporalMineResultDialog extends TemporalMineResultDialogUI {
  override _isLock = true;
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnLog, () => Common.dlgMgr.openByName('temporalmine', 'TemporalMineLogDialog'));
    this.onClick(this.__btnGain, () => logic.toGainReward());
    this.listen(TemporalMineEName.collected, () => this.close());
    this.listen(TemporalMineEName.refreshUI, this.fill);
    this.fill();
  }

  private fill(): void {
    const { oreQuality: quality, oreTimes, myOre } = logic;
    // No ore, no looter and a looterID of 0 all count as not robbed.
    const isLooted = (myOre?.looterID ?? 0) > 0;
    // Worked out even if nobody came, so below it counts just together with isLooted.
    const lost = amountOf(ORE_LOOT_BY_QUALITY, quality, oreTimes);
    this.__lblMine.text = oreName(quality);
    this.__lblMine.color = oreColor(quality);
    this.__imgMine.skin = orePicture(quality);
    this.__boxLog.visible = isLooted;
    this.__boxRewards.y = isLooted ? PLACES.below : PLACES.alone;
    // The reward is shown after the loss. If the ore yields 100 and a robbery takes 20, a robbed
    // player sees 80 here and 20 as lost; otherwise he sees 100 and 0.
    this.__lblReward1.text = times(amountOf(ORE_REWARDS_BY_QUALITY, quality, oreTimes) - (isLooted ? lost : 0));
    this.__lblLost1.text = times(isLooted ? lost : 0);
    // The labels below belong to the robbery. Without one they keep their old text, and __boxLog
    // is hidden.
    if (!myOre || !isLooted) return;
    this.__lblLoot1.text = times(lost);
    this.__lblTime.text = TimeUtils.timestampTostring(myOre.startTime);
    this.__lblDesc.innerHTML = StringUtils.format(T.robbedYou, myOre.looterName);
  }
}
