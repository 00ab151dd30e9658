/*
 * Draws the bead in two windows: a tip with what it gives now, and a forge that sets its present
 * level beside the next one. The tip's button closes it and opens the forge, whose own button
 * hands the raise to the module. Both read beadtype and beadnum from the module at each fill and
 * keep no copy, so a redraw is enough to bring them up to date.
 */
import { realmName } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { can, costs, heldColor } from '#game/shop/costs';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ExpForgeDIalogUI } from '#layouts/exptest/ExpForgeDIalogUI';
import { ExpTestTipViewUI } from '#layouts/exptest/ExpTestTipViewUI';
import { ExpTabStringTable as T } from '../ExpTabStringTable';
import { ExpTestEName, expTestModule as module } from '../ExpTestModule';
import { beadLevels, beads } from '../trial';

/**
 * Type 0 borrows the picture of type 1: both give exptest/bead1.png.
 */
export const beadPicture = (type: number): string => `exptest/bead${Math.max(1, type)}.png`;
const levelText = (level: number): string => StringUtils.format(T.beadLevel, level);
const bonusText = (level: number): string => StringUtils.format(T.beadBonus, beadLevels.row(level)?.addsweeppercent ?? 0);

export class ExpTestTipView extends ExpTestTipViewUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnUp, () => {
      this.close();
      Common.dlgMgr.openByName('exptest', 'ExpForgeDIalog');
    });
  }

  protected override fill(): void {
    const { beadtype, beadnum } = module;
    // Without a row for the type, the empty object lets each value fall to 0 instead of throwing.
    const { addsweeptime = 0, atk = 0, phydef = 0, life = 0 } = beads.row(beadtype) ?? {};
    this.__imgBead.skin = beadPicture(beadtype);
    this.__txtName.text = T.beadNames[beadtype] ?? '';
    this.__labLevel.text = levelText(beadnum);
    // At level 0 the line tells what level 1 would bring, in a wording of its own.
    this.__labBonus.text = beadnum ? bonusText(beadnum) : StringUtils.format(T.beadIdle, beadLevels.row(1)?.addsweeppercent ?? 0);
    this.__labSweeps.text = StringUtils.format(T.beadSweeps, addsweeptime);
    // Texts are matched by position, so T.beadGains must keep the order attack, defence, life.
    this.__labGains.text = [atk, phydef, life].map((value, i) => StringUtils.format(T.beadGains[i], digits(value))).join('   ');
  }
}

export class ExpForgeDIalog extends ExpForgeDIalogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnUp, () => module.upBead());
    this.listen(ExpTestEName.refreshUI, this.fill);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { beadtype, beadnum } = module;
    const next = beadLevels.row(beadnum + 1);
    this.__spUp.visible = next !== undefined;
    this.__spMax.visible = !next;
    for (const picture of [this.__imgBead1, this.__imgBead2, this.__imgBead3]) picture.skin = beadPicture(beadtype);
    this.__labLevel1.text = this.__labLevel3.text = levelText(beadnum);
    this.__labBonus1.text = this.__labBonus3.text = bonusText(beadnum);
    // At the last level there is no row to read a realm or price from. What both states share is
    // therefore set above, and the rest keeps its old text.
    if (!next) return;
    this.__labLevel2.text = levelText(beadnum + 1);
    this.__labBonus2.text = bonusText(beadnum + 1);
    this.__labRealm.innerHTML = StringUtils.format(
      T.needRealm,
      heldColor(Logics.commonLogic.realmlevel, next.needrealm),
      realmName(next.needrealm),
    );
    this.__itemNeed1.showCost(costs(next)[0]);
    // Asked without 'tell', the check merely decides whether the mark shows.
    this.__tisp.visible = can(module.beadRefusal());
  }
}
