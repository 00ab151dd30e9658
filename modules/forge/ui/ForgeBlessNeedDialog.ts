/*
 * Shows one chosen blessing level of a place against the level that the place has now. That level
 * may be reached, be the very next, or lie further ahead, and fill derives texts, button and cost
 * from which of these it is. Only the next level can be bought here, and a raise that goes through
 * closes the dialog.
 */
import { SystemConst } from '#game/data/SystemConst';
import type { Item } from '#game/items/Item';
import { costs } from '#game/shop/costs';
import { showReady } from '#game/ui/buttonLooks';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ForgeBlessNeedDialogUI } from '#layouts/forge/ForgeBlessNeedDialogUI';
import { bless, bless2 } from '../forging';
import { ForgeStringTable as T } from '../ForgeStringTable';
import { GRADE } from './forgeLines';

/** One level of blessing: what it takes, and what it gives. */
export class ForgeBlessNeedDialog extends ForgeBlessNeedDialogUI<{ item: Item; showLev: number }> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnStartOnce, () => {
      if (bless2.raise(this.data.item.equipposition)) this.close();
    });
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { item: { equipposition: position }, showLev } = this.data;
    const level = bless2.level(position);
    const isReached = level >= showLev;
    // At level 7, showLev 8 is next, 6 is reached, and 10 is neither, so it gets no button and no
    // cost.
    const isNext = level + 1 === showLev;
    const grade = Math.floor(isReached ? (level + GRADE) / GRADE : (showLev - 1) / GRADE);
    const row = bless2.step.rows.row(bless2.step.key(position, showLev));
    this.__imgCurr.skin = `forgeblessneed/btn_dz_dj_${grade}.png`;
    this.__imgNext.skin = `forgeblessneed/btn_dz_dj_${grade + 1}.png`;
    this.__btnStartOnce.visible = isNext;
    showReady(this.__btnStartOnce, bless2.can(position));
    this.__btnStartOnce.label = level ? 'Chúc phúc tiếp' : 'Chúc phúc';
    this.__imgRender.showCost(isNext ? costs(row)[0] : undefined);
    const { needlev = 0 } = row ?? {};
    // What its grade gives once it is full.
    const own = Math.floor((showLev - 1) / GRADE);
    // The last level of the grade that showLev belongs to: for 8, own is 1 and the row is that of
    // level 10. Subtracting 1 first keeps level 10 itself in grade 1.
    const full = bless2.step.rows.row(bless2.step.key(position, GRADE * (own + 1)));
    const { SYSTEM_COLOR_GREEN_STRING: green, SYSTEM_COLOR_RED_STRING: red } = SystemConst;
    // The requirement is on the strengthening level from bless, not on the blessing level from
    // bless2.
    this.__desc1.innerHTML = isNext
      ? StringUtils.format(T.needLevel, bless.level(position) >= needlev ? green : red, needlev)
      : isReached
        ? T.reached
        : T.before;
    this.__desc3.text = full ? StringUtils.format(T.gradeGives, T.grades[own] ?? '', digits(full.atk ?? 0), digits(full.def ?? 0), digits(full.life ?? 0)) : '';
  }
}
