/*
 * Shows how a stage ended, as a success or a fail view, both fed by a DungeonResult. Each fills
 * itself in onEnable and then hands its button, time label and closing steps to leaveIn. When that
 * calls back, go runs first and the module's openAfterRun follows, except after a sweep.
 */
import { assign } from '#engine/assign';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { ShengJieChallengeFailViewUI } from '#layouts/shengjiechallenge/ShengJieChallengeFailViewUI';
import { ShengJieChallengeSuccessViewUI } from '#layouts/shengjiechallenge/ShengJieChallengeSuccessViewUI';
import { doubleWipeCost, starsFor } from '../rules';
import { shengJieModule } from '../ShengJieChallengeModule';
import { ShengJieChallengeStringTable as T } from '../ShengJieChallengeStringTable';

/** After a fight it leads out of the dungeon, after a sweep it only closes. */
export class ShengJieChallengeSuccessView extends ShengJieChallengeSuccessViewUI<DungeonResult> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const { id, rewards, usedSeconds, times, seconds, then, go } = this.data!;
    // Anything but 'stay' counts as a fight, a missing `then` included.
    const isFight = then !== 'stay';
    const stars = starsFor(usedSeconds);
    // With two stars earned the indexes become 1, 1, 0.
    [this.__star1, this.__star2, this.__star3].forEach((star, i) => (star.index = i < stars ? 1 : 0));
    this.__labTake.text = isFight ? StringUtils.format(T.took, usedSeconds) : StringUtils.format(T.swept, times);
    showRewards(this.__list, rewards);
    centerItems(this.__list, this.width / 2);
    // The price grows with the sweeps: for three of them it is three times doubleWipeCost.
    assign(this.__btnDouble, { label: StringUtils.format(T.double, doubleWipeCost * times), disabled: false });
    this.__btnOk.label = isFight ? T.leave : T.ok;
    this.onClick(this.__btnDouble, () => shengJieModule.toBuyPrize(id, times));
    // The button is disabled by the event of the purchase and not by the click, so a purchase that
    // does not come about leaves it usable.
    this.listen(ModuleEvent.shengjieChallenge_BuyPrize, () => (this.__btnDouble.disabled = true));
    leaveIn(this, seconds, {
      button: this.__btnOk, label: this.__labTime, text: isFight ? DuplicateStringTable.DUPLICATE_CLOSE_MODEL : DuplicateStringTable.CLOSE_MODEL,
      waits: true,
      then: () => {
        go();
        if (isFight) shengJieModule.openAfterRun();
      },
    });
  }
}

export class ShengJieChallengeFailView extends ShengJieChallengeFailViewUI<DungeonResult> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const { seconds, go } = this.data!;
    leaveIn(this, seconds, {
      button: this.__btnConfirm, label: this.__labTime, text: DuplicateStringTable.DUPLICATE_CLOSE_MODEL,
      then: () => {
        go();
        shengJieModule.openAfterRun();
      },
    });
  }
}
