/*
 * Shows two month cards with their days left, their gifts and a button that either takes today's
 * gifts or starts a purchase. The whole display is drawn from vipCardLogic on opening and at each
 * month card event. A press reads that state anew, so the action follows what holds at the click.
 */
import { Common } from '#game/Common';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { MONTH_CARD_DAYS, monthCards } from '#game/player/monthCards';
import { VipCardEName } from '#game/player/VipCardEName';
import { VipCardStringTable as T } from '#game/player/VipCardStringTable';
import { showLook } from '#game/ui/buttonLooks';
import { showCentered } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { VipyueCardViewUI } from '#layouts/vipcard/VipyueCardViewUI';

/** In its last days a card may be prolonged. */
const RENEWAL_DAYS = 7;

/** The cards for a month: who has one takes its gifts here each day. */
export class VipyueCardView extends VipyueCardViewUI {
  /**
   * The order counts: index i belongs to monthCards[i] and to card i + 1 in vipCardLogic.
   */
  private readonly cards = [
    { days: this.__days1, each: this.__each1, gifts: this.__gifts1, button: this.__btn1, dot: this.__dot1, taken: this.__got1 },
    { days: this.__days2, each: this.__each2, gifts: this.__gifts2, button: this.__btn2, dot: this.__dot2, taken: this.__got2 },
  ];

  protected override onEnable(): void {
    super.onEnable();
    this.cards.forEach(({ gifts, button }, i) => {
      showCentered(gifts, rewardsOf(monthCards[i].items), gifts.x + gifts.width / 2);
      this.onClick(button, () => this.press(i + 1));
    });
    this.onClick(this.__btnBoth, () => Common.dlgMgr.openByName('vipcard', 'VipdabaoDialog'));
    this.listen(VipCardEName.refreshMonhcardBubble, this.fill);
    this.fill();
  }

  private fill(): void {
    const { vipCardLogic } = Logics;
    this.cards.forEach(({ days, each, button, dot, taken }, i) => {
      const card = vipCardLogic.monthCard(i + 1);
      const isHeld = card.days > 0;
      days.text = isHeld ? StringUtils.format(T.daysLeft, card.days) : T.notActive;
      each.text = isHeld ? T.eachDay : StringUtils.format(T.eachDayFor, MONTH_CARD_DAYS);
      dot.visible = isHeld && !card.isTaken;
      // Hidden just when a held card's gifts are taken and more than 7 days are left: with 8 days
      // the taken mark stands in its place, with 7 it is back as a buy button.
      button.visible = !isHeld || !card.isTaken || card.days <= RENEWAL_DAYS;
      button.label = dot.visible ? T.take : StringUtils.format(T.buyFor, monthCards[i].price);
      // Gold is what is given, a price is jade.
      showLook(button, dot.visible ? 'gold' : 'jade');
      taken.visible = !button.visible;
    });
    this.__btnBoth.visible = !vipCardLogic.isMonthCared && !vipCardLogic.isSeasonCard;
  }

  /**
   * Gifts go before buying, also in the last days of a card. Otherwise the press starts a charge,
   * be it for a first purchase or to prolong.
   */
  private press(kind: number): void {
    const { vipCardLogic, daBaoBiLogic } = Logics;
    const { days, isTaken } = vipCardLogic.monthCard(kind);
    const { price, product, title } = monthCards[kind - 1];
    if (days > 0 && !isTaken) vipCardLogic.toGainMonthCard(kind);
    else daBaoBiLogic.toCharge(price, product, title);
  }
}
