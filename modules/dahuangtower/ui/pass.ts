/*
 * Shows the tower's pass, the prizes laid aside for it and a notice that counts itself down. The
 * two larger dialogs keep no figures of their own: fill reads levels, counts and amounts from the
 * tower module and prices from the road's constants. A press goes to the module, to a purchase or
 * to the pass dialog, and the module's updateView event makes fill run again, so new figures
 * appear with that event.
 */
import { Common } from '#game/Common';
import { claim } from '#game/activity/claim';
import { leaveIn } from '#game/dungeon/leaveIn';
import { Item } from '#game/items/Item';
import { type MoneyOffer, moneyOffer } from '#game/recharge/moneyOffer';
import { StringUtils } from '#game/utils/StringUtils';
import { DHTowerGetZLDialogUI } from '#layouts/dahuangtower/DHTowerGetZLDialogUI';
import { DHTowerLossAwardDialogUI } from '#layouts/dahuangtower/DHTowerLossAwardDialogUI';
import { DHTowerPassRenderUI } from '#layouts/dahuangtower/DHTowerPassRenderUI';
import { DHTowerZhanLingDialogUI } from '#layouts/dahuangtower/DHTowerZhanLingDialogUI';
import { DaHuangTowerStringTable as T } from '../DaHuangTowerStringTable';
import { DaHuangTowerEName, towerModule as module } from '../DaHuangTowerModule';
import { DHTowerConst as C, hourBonus } from '../road';

const NOTICE_SECONDS = 10;
/** One item alone stands in the middle. */
const [ALONE, LEFT, RIGHT] = [198, 136, 260];

export const openPass = (): void => void Common.dlgMgr.openByName('dahuangtower', 'DHTowerZhanLingDialog');

/** What was laid aside: who has the pass takes it, all others see what waits. */
export class DHTowerLossAwardDialog extends DHTowerLossAwardDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.__labDesc.text = T.saved;
    // It waits behind the pass: once that is his, the button claims.
    this.onClick(this.__okBtn, () => {
      // Level 0 counts as having no pass: the press then opens the pass and this dialog stays.
      // Otherwise it closes only when the module's call returns a truthy result.
      if (!module.battlePassLev) openPass();
      else if (module.toAwardSavePrize()) this.close();
    });
    this.listen(DaHuangTowerEName.updateView, this.fill);
    this.fill();
  }

  private fill(): void {
    this.__okBtn.label = module.battlePassLev ? T.claim : T.activate;
    const amounts = [module.saveSuiPian, module.saveYuanBao];
    // Only non-zero amounts count: with 0 and 50 the first cell is hidden and the second moves to
    // 198. With both present they stand at 136 and 260.
    const isAlone = amounts.filter(Boolean).length === 1;
    [this.__item1, this.__item2].forEach((cell, i) => {
      cell.visible = amounts[i] > 0;
      cell.x = isAlone ? ALONE : [LEFT, RIGHT][i];
      if (cell.visible) cell.showItem(Item.fromTypeId(C.lossItem[i], amounts[i]));
    });
  }
}

export class DHTowerGetZLDialog extends DHTowerGetZLDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    leaveIn(this, NOTICE_SECONDS, { button: this.__btnConfirm, label: this.__labTime, text: T.closes });
  }
}

export class DHTowerZhanLingDialog extends DHTowerZhanLingDialogUI {
  override _closeOther = false;
  /**
   * The row class is declared further down, which works because this field is set only when a
   * dialog is created, after the whole module has run.
   */
  private readonly levels = this.__list.of(DHTowerPassRender);

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnUp, () => module.toUpLevBattlePass());
    this.onClick(this.__btnBuy, () => claim(this.offer));
    this.whileShown(() => this.levels.release());
    this.listen(DaHuangTowerEName.updateView, this.fill);
    this.keepDrawn(this.fill);
  }

  /**
   * Built anew at each reading, so both the button's state and a purchase go by the current count
   * of bundles bought.
   */
  private get offer(): MoneyOffer {
    const offer = moneyOffer({ price: C.ZLBuyPrice, product: C.ZLGiftId, items: C.ZLBuyAward.join(',') });
    return { ...offer, isGone: module.battlePassBuyNum >= C.ZLMaxBuyNum };
  }

  private fill(): void {
    const { battlePassLev: level } = module;
    const isTop = level >= C.ZLMaxLev;
    this.levels.array = C.ZLNeedNum.map((_, i) => i + 1);
    // Costs are stored from index 0, so the current level is also the index of the next level's
    // cost: at level 2, entry 2 is the price of level 3. At the top there is no next cost to show.
    this.__cost.showCost(isTop ? undefined : { item: C.ZLId, num: C.ZLNeedNum[level] });
    this.__btnUp.visible = !isTop;
    this.__btnUp.label = level ? T.raise : T.activate;
    this.__tisp.visible = module.dots.has('pass');
    this.__btnBuy.visible = !isTop;
    this.__btnBuy.disabled = this.offer.isGone === true;
    this.__btnBuy.label = StringUtils.format(T.buy, C.ZLBuyPrice);
    this.__labBuy.text = isTop ? '' : StringUtils.format(T.bought, module.battlePassBuyNum, C.ZLMaxBuyNum);
  }
}

/** A level of the pass: `dataSource` is its number. */
export class DHTowerPassRender extends DHTowerPassRenderUI<number> {
  override draw(): void {
    super.draw();
    const level = this.dataSource;
    const isDone = level <= module.battlePassLev;
    this.__labLevel.text = StringUtils.format(T.level, level);
    this.__labBonus.text = level === 1 ? T.passReturns : StringUtils.format(T.passRaises, hourBonus(level));
    // The same table read from the row's side: row 3 takes entry 2. Levels already reached show no
    // cost.
    this.__labCost.text = isDone ? '' : StringUtils.format(T.tokens, C.ZLNeedNum[level - 1]);
    this.__imgDone.visible = isDone;
  }
}
