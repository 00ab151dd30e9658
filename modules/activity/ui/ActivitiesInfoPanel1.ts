import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Logics } from '#game/Logics';
import { ActivitiesInfoPanel1UI } from '#layouts/activity/ActivitiesInfoPanel1UI';
import { fillBanner, showTimeLeft } from './banner';

/** The plain banner above a page, which leads to recharging. */
export class ActivitiesInfoPanel1 extends ActivitiesInfoPanel1UI {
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
    this.__btn.visible = !this.data.content.steps?.(this.data).some(({ recharges }) => recharges);
  }
}
