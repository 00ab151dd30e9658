/*
 * Fills the shared banner for one activity and decides whether its recharge button is shown and
 * how loud it looks. A change of the record leads through follow to fill, while the time left is
 * told by its own timer each second.
 */
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import { Logics } from '#game/Logics';
import { showLook } from '#game/ui/buttonLooks';
import { ActivitiesInfoPanel1UI } from '#layouts/activity/ActivitiesInfoPanel1UI';
import { fillBanner, showTimeLeft } from './banner';

/** The plain banner above a page, which leads to recharging. */
export class ActivitiesInfoPanel1 extends ActivitiesInfoPanel1UI {
  /**
   * Must be set before the panel is shown, since onEnable listens to it.
   */
  data!: CommonActivityMainData;

  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.data, 'commonMaindataChanged', this.follow);
    this.onClick(this.__btn, () => Logics.commonLogic.toOpenRechargeDialog());
    this.every(1000, () => showTimeLeft(this));
    this.follow();
  }

  private follow(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    fillBanner(this);
    const { data } = this;
    // An activity without steps keeps the button, as the chain then gives undefined. One step that
    // recharges is enough to hide it, so that two buttons do not do the same.
    this.__btn.visible = !data.content.steps?.(data).some(({ recharges }) => recharges);
    // What the page itself gives or sells comes first.
    const hasOwn = data.lines().some(({ parts }) => parts.some((part) => part.money || isWaiting(part)));
    // One part that costs money or is waiting makes the button quiet, so it does not outshine the
    // page's own.
    showLook(this.__btn, hasOwn ? 'quiet' : 'gold');
  }
}
