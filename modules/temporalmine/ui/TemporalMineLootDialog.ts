/*
 * Lists either the mines that can be robbed or the robberies in which one can help, by the chosen
 * tab. Changing the tab clears the choice, sends the tab's query and fills the list at once from
 * what the logic holds; refreshUI fills it again when news comes. The two kinds of row share one
 * list and are told apart by isCall(), which also decides what the buttons do.
 */
import { Events } from '#engine/Events';
import { Game } from '#game/Game';
import { moneyText } from '#game/shop/costs';
import { digits } from '#game/utils/StringsCommonUtils';
import { TemporalMineLootDialogUI } from '#layouts/temporalmine/TemporalMineLootDialogUI';
import { TemporalMineLootRenderUI } from '#layouts/temporalmine/TemporalMineLootRenderUI';
import { amountOf, MineCount, ORE_LOOT_BY_QUALITY, type TemporalMineHelpInfo, type TemporalMineLootInfo } from '../rules';
import { TemporalMineEName, temporalMineLogic as logic } from '../TemporalMineLogic';
import { counted, oreColor, oreName, TemporalMineStringTable as T } from '../TemporalMineStringTable';

const LOOT = 0;
type Row = TemporalMineLootInfo | TemporalMineHelpInfo;
/**
 * The field looterName marks a call for help, so loot rows must not have one. A call is then known
 * by its own id, a mine by its player.
 */
const isCall = (row: Row): row is TemporalMineHelpInfo => 'looterName' in row;
/** Somebody may have been robbed more than once. */
const keyOf = (row: Row): number => (isCall(row) ? row.id : row.playerID);

/** Whom one can rob, and who was robbed and needs help: the player himself, too. */
export class TemporalMineLootDialog extends TemporalMineLootDialogUI {
  override _isLock = true;
  override _closeOther = false;
  private readonly rows = this.__list.of<Row>(TemporalMineLootRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.__tab, Events.change, this._onTabChanged);
    this.listen(TemporalMineEName.refreshUI, this.fill);
    // The handler is called without its object, hence the bind. It brings the buttons in line with
    // the newly chosen row.
    this.rows.selectHandler = this.showCall.bind(this);
    this.onClick(this.__btn, this.fight);
    this.onClick(this.__btnCall, () => {
      const { chosen } = this;
      if (chosen && isCall(chosen)) logic.toSendHelp(chosen);
    });
    // A tab that is already chosen stays; the loot tab is the start when there is none.
    if (this.__tab.selectedIndex < 0) this.__tab.selectedIndex = LOOT;
    this._onTabChanged();
  }

  private get isLoot(): boolean { return this.__tab.selectedIndex === LOOT; }
  /**
   * Undefined while the index is -1 or the list is empty, so callers must check it.
   */
  private get chosen(): Row | undefined { return this.rows.array[this.rows.selectedIndex]; }

  _onTabChanged(): void {
    const { isLoot } = this;
    // Without this a key of the old tab would be sought in the new one, where a robbery's id 12
    // could match the playerID 12. With no choice fill() takes the first row.
    this.rows.selectedIndex = -1;
    this.__lblSlot3.text = isLoot ? T.loot : T.robber;
    this.__lblSlot4.text = isLoot ? T.minerPower : T.robberPower;
    this.__btn.label = isLoot ? T.rob : T.strike;
    if (isLoot) logic.toQueryOreSlotInfo();
    else logic.toQueryHelpList();
    this.fill();
  }

  private fill(): void {
    // The chosen row is read before the array is replaced, because afterwards the old index may
    // point to another one. If its key is not found, findIndex() gives -1 and Math.max() turns
    // that into 0.
    const { chosen, isLoot, rows } = this;
    rows.array = [...(isLoot ? logic.lootInfos : logic.helpInfos)];
    // Others come and go while he looks: the one he has chosen stays it.
    rows.selectedIndex = Math.max(0, rows.array.findIndex((row) => chosen && keyOf(row) === keyOf(chosen)));
    this.__lblAction.text = isLoot ? T.robberiesLeft : T.helpsLeft;
    this.__lblTimes.innerHTML = isLoot ? counted(logic.lootTimes, MineCount.loots) : counted(logic.helpTimes, MineCount.helps);
    this.showCall();
  }

  /** Others can be asked to win the own ore back. */
  private showCall(): void {
    const { chosen } = this;
    this.__btn.disabled = !chosen;
    // The call button is for a robbery of the player himself; in the robberies of others and on
    // the loot tab it stays hidden.
    this.__btnCall.visible = chosen !== undefined && isCall(chosen) && chosen.playerID === Game.player.id;
  }

  private fight(): void {
    // An empty list leaves nothing to fight. Otherwise the kind of the row picks the request, and
    // the dialog closes without waiting for an answer.
    const { chosen } = this;
    if (!chosen) return;
    if (isCall(chosen)) logic.toHelpOrRevert(chosen);
    else logic.toLoot(chosen);
    this.close();
  }
}

export class TemporalMineLootRender extends TemporalMineLootRenderUI<Row> {
  override draw(): void {
    super.draw();
    // A row may be drawn without data. Its labels are then hidden, and they are shown again when
    // data comes.
    const row = this.dataSource as Row | undefined;
    for (const label of [this.__lblName, this.__lblMine, this.__lblReward, this.__lblFightPower]) label.visible = row !== undefined;
    if (!row) return;
    const { playerName, quality } = row;
    this.__lblName.text = playerName;
    this.__lblMine.text = oreName(quality);
    this.__lblMine.color = oreColor(quality);
    // The same label has two uses: the robber's name for a call, the amount to be won for a mine.
    // The heading above it changes in _onTabChanged().
    this.__lblReward.text = isCall(row) ? row.looterName : moneyText(amountOf(ORE_LOOT_BY_QUALITY, quality, row.times));
    this.__lblReward.color = isCall(row) ? T.QUALITY_COLOR[0] : oreColor(quality);
    this.__lblFightPower.text = T.power + digits(isCall(row) ? row.looterFightpower : row.playerFightpower);
  }
}
