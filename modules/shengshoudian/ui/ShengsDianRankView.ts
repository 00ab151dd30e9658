/*
 * Shows the prize list of shensdianModule page by page. Buttons, swipes and the module's prizes
 * event all lead to a redraw by turn, which reads the list anew and does not sort it, as the
 * module keeps it in order. The view itself holds only the page number, counted from 1.
 */
import { turnBySwipe } from '#engine/swipe';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ShengsDianRankRenderUI } from '#layouts/shengshoudian/ShengsDianRankRenderUI';
import { ShengsDianRankViewUI } from '#layouts/shengshoudian/ShengsDianRankViewUI';
import type { BeastPrize } from '../beasts';
import { ShengsdianStringTable as T } from '../ShengsdianStringTable';
import { ShensdianEName, shensdianModule } from '../ShensdianModule';

const ROWS = 8;

/** Who has won what from the holy beasts, eight to a page. */
export class ShengsDianRankView extends ShengsDianRankViewUI {
  private readonly prizes = this.__list.of(ShengsDianRankRender);
  private page = 1;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.prizes.release());
    this.onClick(this.__btnLeft, () => this.turn(-1));
    this.onClick(this.__btnRight, () => this.turn(1));
    this.whileShown(turnBySwipe(this, this.__btnLeft, this.__btnRight));
    this.listen(ShensdianEName.prizes, () => this.turn(0));
    this.page = 1;
    this.turn(0);
  }

  /**
   * Moves by so many pages and redraws everything; 0 redraws the current page after the list has
   * changed.
   */
  private turn(by: number): void {
    const { awardstr } = shensdianModule;
    // An empty list still has one page, which keeps the limits below valid and hides the paging
    // parts.
    const pages = Math.max(1, Math.ceil(awardstr.length / ROWS));
    // Keeps the page in range at both ends, also when the list has shrunk beneath it.
    this.page = Math.min(pages, Math.max(1, this.page + by));
    this.__labPage.text = StringUtils.format(T.page, this.page, pages);
    this.__labNone.visible = awardstr.length === 0;
    for (const part of [this.__btnLeft, this.__labPage, this.__btnRight]) part.visible = pages > 1;
    this.__btnLeft.disabled = this.page === 1;
    this.__btnRight.disabled = this.page === pages;
    // With ten prizes, page 2 takes slice(8, 16), which gives the last two.
    this.prizes.array = awardstr.slice(ROWS * (this.page - 1), ROWS * this.page);
  }
}

export class ShengsDianRankRender extends ShengsDianRankRenderUI<BeastPrize> {
  override draw(): void {
    super.draw();
    const { name, level, fightPower, desc } = this.dataSource;
    this.__labName.text = name;
    this.__labLevel.text = StringUtils.format(T.level, level);
    this.__labPower.text = digits(fightPower);
    this.__labDesc.text = desc;
  }
}
