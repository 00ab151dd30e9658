/*
 * Lets the player roll the quality of the next ore and then dig it. A press on refresh marks the
 * roll as asked and sends the request; the rolled event starts the tween to the new quality, and
 * its end puts the roll to rest. The dialog and the roll share the state roll.isOn, which decides
 * whether the marker may be set directly and whether the buttons take presses.
 */
import { Roll } from '#game/arena/Roll';
import { Ease } from '#engine/Ease';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { TemporalMineQualityDialogUI } from '#layouts/temporalmine/TemporalMineQualityDialogUI';
import { TemporalMineQualityRenderUI } from '#layouts/temporalmine/TemporalMineQualityRenderUI';
import { BEST_ORE, MineCount, ORE_REWARDS_BY_QUALITY } from '../rules';
import { TemporalMineEName, temporalMineLogic as logic } from '../TemporalMineLogic';
import { counted, oreColor, oreName, orePicture, TemporalMineStringTable as T } from '../TemporalMineStringTable';

const ROLL_MS = 1000;
/**
 * The marker's four places lie 178 apart: x is 26, 204, 382 and 560, in one line at y 60.
 */
const places = [0, 1, 2, 3].map((i) => ({ x: 26 + 178 * i, y: 60 }));

/** The next ore is rolled here, and dug. */
export class TemporalMineQualityDialog extends TemporalMineQualityDialogUI {
  override _isLock = true;
  override _closeOther = false;
  /**
   * Made after the base constructor, since it needs __imgSelect. Its callback redraws the dialog
   * without starting a new tween.
   */
  private readonly roll = new Roll(this.__imgSelect, places, () => this.updateDiggingInfo());

  protected override onEnable(): void {
    super.onEnable();
    // Ties the roll to the time the dialog is shown, so that it does not stay on from one showing
    // to the next.
    this.whileShown(() => this.roll.rest());
    this.__list.of<number>(TemporalMineQualityRender).array = [1, 2, 3, 4];
    this.listen(TemporalMineEName.refreshUI, () => this.updateDiggingInfo());
    this.listen(TemporalMineEName.rolled, () => this.updateDiggingInfo(true));
    this.onClick(this.__btnRefresh, this.refreshQuality);
    this.onClick(this.__btnDig, () => {
      logic.toDig();
      this.close();
    });
    logic.toPrepareDigging();
    this.updateDiggingInfo();
  }

  updateDiggingInfo(isNew = false): void {
    const { roll } = this;
    // At rest the marker simply stands at the current quality. While a roll is on, a plain refresh
    // leaves it alone, and just the rolled event, with isNew, sends it on its way.
    if (!roll.isOn) roll.stand(logic.prepareQuality);
    else if (isNew) this.tween(roll, { at: roll.begin(logic.prepareQuality) }, ROLL_MS, Ease.elasticOut, () => this.rolled());
    this.showTimes();
  }

  private rolled(): void {
    // Rest comes first: updateDiggingInfo() then finds the roll off, sets the marker to its exact
    // place and gives the buttons back.
    this.roll.rest();
    this.updateDiggingInfo();
  }

  private showTimes(): void {
    const { refreshTimes, digTimes } = logic;
    this.__lblRefreshTimes.innerHTML = counted(refreshTimes, MineCount.refreshes);
    this.__lblDigTimes.innerHTML = counted(digTimes, MineCount.digs);
    this.__btnRefresh.disabled = refreshTimes <= 0;
    this.__btnDig.disabled = digTimes <= 0;
    // Two different states: a button is disabled when its tries are used up, but during a roll it
    // merely takes no presses.
    this.__btnRefresh.mouseEnabled = refreshTimes > 0 && !this.roll.isOn;
    this.__btnDig.mouseEnabled = digTimes > 0 && !this.roll.isOn;
  }

  private refreshQuality(): void {
    // The best ore cannot be improved, so the player gets a tip and no try is asked for.
    if (logic.prepareQuality === BEST_ORE) return Logics.messageLogic.showMouseTips(T.bestOre);
    this.roll.ask();
    // Called after ask(), because it reads roll.isOn to decide whether the buttons take presses.
    this.showTimes();
    logic.toRefreshOre();
  }
}

export class TemporalMineQualityRender extends TemporalMineQualityRenderUI<number> {
  override draw(): void {
    super.draw();
    const quality = this.dataSource;
    this.__imgMine.skin = orePicture(quality);
    this.__lblName.text = oreName(quality);
    this.__lblName.color = oreColor(quality);
    // The reward entry of a quality is a list of arguments for fromTypeId(), spread in their
    // order.
    this.__item.showItem(Item.fromTypeId(...ORE_REWARDS_BY_QUALITY[quality]));
  }
}
