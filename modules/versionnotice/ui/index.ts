/*
 * Shows one page of the letter at a time, the gift's cells on each, and the button to take it on
 * the last. `place` is the page index; the next button raises it and `fill` redraws from the
 * module. Taking the gift changes nothing here: the module's `changed` event leads back to `fill`,
 * so the buttons follow the stored flag and not the click.
 */
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { VersionNoticeViewUI } from '#layouts/versionnotice/VersionNoticeViewUI';
import { noticeGift } from '../notice';
import { module, VersionNoticeEName } from '../VersionNoticeModule';

/** The letter, page by page; the gift waits behind the last one. */
export class VersionNoticeView extends VersionNoticeViewUI {
  private readonly prizes = rewardsOf(noticeGift);
  private place = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.place = 0;
    this.onClick(this.__btnNext, () => {
      this.place += 1;
      this.fill();
    });
    this.onClick(this.__btnAward, () => { if (Logics.itemLogic.checkPackageCount(cellsFor(this.prizes), 'tell')) module.toGetAward(); });
    this.listen(VersionNoticeEName.changed, this.fill);
    this.fill();
  }

  private fill(): void {
    const { pages, isGet } = module;
    // Of two pages, place 0 shows 1/2 and the next button, place 1 shows 2/2 without it. Hiding
    // that button is what keeps `place` inside `pages`.
    const isLast = this.place === pages.length - 1;
    this.__desc.innerHTML = pages[this.place];
    this.__labPage.text = `${this.place + 1}/${pages.length}`;
    showRewards(this.__listAward, this.prizes);
    centerItems(this.__listAward, this.width / 2);
    this.__btnNext.visible = !isLast;
    this.__btnAward.visible = this.__tisp.visible = isLast && !isGet;
    // The gift is what leads on.
    this.__tispNext.visible = !isLast && !isGet;
    this.__imgIsGet.visible = isLast && isGet > 0;
  }
}
