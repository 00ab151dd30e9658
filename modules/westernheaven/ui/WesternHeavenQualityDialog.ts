/*
 * Shows the quality of the prepared carriage, lets the player spend an item to roll it again, and
 * sends the carriage off. Requests go out through the module's proxy and the outcome comes back as
 * events: `refreshUI` redraws unless a roll is on, while `rolled` lets the frame run to the new
 * quality. The shared `roll` locks both buttons in the meantime. Sending off passes `mayGo`, then
 * perhaps a question, then `mayGo` again before `sendOff`.
 */
import { Roll } from '#game/arena/Roll';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { askPlayer } from '#game/module/screens';
import { can, heldAmount } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { WesternHeavenQualityDialogUI } from '#layouts/westernheaven/WesternHeavenQualityDialogUI';
import { EscortGoods, EscortItem, QUALITIES } from '../rules';
import { WesternHeavenEName } from '../WesternHeavenEName';
import { westernHeavenModule as module } from '../WesternHeavenModule';
import { WesternHeavenStringTable as T } from '../WesternHeavenStringTable';

const { ESCORT_NAME } = T;
/** Where the frame stands on each quality. */
const places = [11, 202, 391, 587, 777].map((x) => ({ x, y: 56 }));
const ROLL_MS = 2000;

/** The carriage is rolled here, and sent off. */
export class WesternHeavenQualityDialog extends WesternHeavenQualityDialogUI {
  override _closeOther = false;
  private readonly roll = new Roll(this.__imgSelect, places, () => this.updateDiggingInfo());

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.roll.rest());
    const lists = [this.__awardList1, this.__awardList2, this.__awardList3, this.__awardList4, this.__awardList5];
    lists.forEach((list, i) => showRewards(list, module.rewardsOf(i + 1).slice(0, 2)));
    // The lists above show the first two rewards, so the third one of the best quality gets an
    // icon of its own. With fewer than three rewards there is no bonus to show.
    const [, , bonus] = module.rewardsOf(QUALITIES);
    if (bonus) this.__icon.showItem(Item.fromTypeId(bonus.item, bonus.num));
    this.__tempItem.showItem(Item.fromTypeId(EscortItem.card));
    this.__lblUse.text = T.useTalisman;
    this.__checkBox2.selected = false;
    this.listen(WesternHeavenEName.refreshUI, () => this.updateDiggingInfo());
    this.listen(WesternHeavenEName.rolled, () => this.updateDiggingInfo(true));
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, this.showCosts);
    this.onClick(this.__checkBox2, this.wantsCard);
    this.onClick(this.__btnRefresh, this.refreshQuality);
    this.onClick(this.__btnDig, this.start);
    this.updateDiggingInfo();
  }

  /** Shows how things stand; while a roll is on, the frame runs to the new carriage first. */
  updateDiggingInfo(isNew = false): void {
    const { roll } = this;
    const quality = module.prepareQuality;
    if (roll.isOn) {
      // An ordinary refresh must not move the frame during a roll; the state is drawn when the
      // roll ends.
      if (!isNew) return;
      // With `__checkBox1` ticked the run is skipped for a tip, and the frame goes straight to its
      // place below. Otherwise the method stops here, and `rolled` calls it again after the two
      // seconds.
      if (!this.__checkBox1.selected) return void this.tween(roll, { at: roll.begin(quality) }, ROLL_MS, null, () => this.rolled());
      Logics.messageLogic.showSystemTips(T.newCart);
      roll.rest();
    }
    roll.stand(quality);
    this.showCosts();
  }

  /**
   * The roll has to rest first: while it is on, `updateDiggingInfo` without its flag returns at
   * once and the buttons would stay locked.
   */
  private rolled(): void {
    this.roll.rest();
    this.updateDiggingInfo();
  }

  private showCosts(): void {
    this.__imgItem.showCost({ item: EscortItem.refresh, num: 1 });
    this.__imgItem1.showCost(module.needsToken ? { item: EscortItem.token, num: 1 } : undefined);
    this.__desc.visible = !module.needsToken;
    this.__btnRefresh.mouseEnabled = this.__btnDig.mouseEnabled = !this.roll.isOn;
    this.__imgwarning.visible = module.check() && !module.isOnTheWay;
  }

  private get hasCard(): boolean { return heldAmount(EscortItem.card) > 0; }

  /** Without a card the box stays empty, and the mall offers one. */
  private wantsCard(): void {
    if (!this.__checkBox2.selected || this.hasCard) return;
    this.__checkBox2.selected = false;
    Logics.shopLogic.open(EscortGoods.card);
  }

  private refreshQuality(): void {
    if (this.roll.isOn || !can(module.isOnTheWay ? T.busy : module.prepareQuality === QUALITIES ? T.bestCart : undefined, 'tell')) return;
    if (!heldAmount(EscortItem.refresh)) return Logics.shopLogic.open(EscortGoods.refresh);
    // The roll is on before the request leaves; an answer that found it off would be drawn at
    // once, without the run.
    this.roll.ask();
    this.showCosts();
    module.proxy.toRefresh();
  }

  private start(): void {
    const { prepareQuality: quality } = module;
    if (this.roll.isOn || !this.mayGo()) return;
    // The answer to a question can come late, so the window and the conditions are checked again
    // before anything is sent.
    const go = (): void => { if (this.isPopup && this.mayGo()) this.sendOff(); };
    // Below the best quality the player is asked about that alone. Names count from 0 and
    // qualities from 1, so quality 3 reads `ESCORT_NAME[2]`.
    if (quality < QUALITIES) {
      return askPlayer(StringUtils.format(T.startQuestion, ESCORT_NAME[quality - 1]), (yes) => void (yes && go()), { okLabel: T.start, cancelLabel: T.wait });
    }
    if (this.__checkBox2.selected) return go();
    askPlayer(T.talismanQuestion, (withCard) => {
      if (withCard === null || !this.isPopup) return;
      if (withCard) {
        this.__checkBox2.selected = true;
        this.wantsCard();
        // `wantsCard` unticks the box when no card is held and opens the mall, so the carriage
        // waits instead of leaving without the card.
        if (!this.__checkBox2.selected) return;
      }
      go();
    }, { okLabel: T.withTalisman, cancelLabel: T.justGo });
  }

  /** On the way already, none rolled yet, or no token: the player is told. */
  private mayGo(): boolean {
    if (!can(module.isOnTheWay ? T.busy : module.prepareQuality < 1 ? T.idle : undefined, 'tell')) return false;
    return !module.needsToken || can(heldAmount(EscortItem.token) ? undefined : { item: EscortItem.token, num: 1 }, 'tell');
  }

  private sendOff(): void {
    module.proxy.toEscort(this.__checkBox2.selected);
    this.close();
  }
}
