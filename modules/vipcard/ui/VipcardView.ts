/*
 * Draws three cards from their layout parts and turns the state held by vipCardLogic into what can
 * be pressed. Opening wires the buttons and listeners; after that each redraw hides the changing
 * parts of a card and shows those that fit its state: not activated, run out, reward to claim,
 * renewable, or claimed. Presses go back to vipCardLogic, and the view keeps no card state of its
 * own. The logic and the table number the cards from 1, while the arrays here count from 0.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { playOver } from '#game/looks/Showcase';
import { ModuleEvent } from '#game/ModuleEvent';
import { privilegeCards } from '#game/player/privilegeCards';
import { VipCardStringTable as Texts } from '#game/player/VipCardStringTable';
import { showReady } from '#game/ui/buttonLooks';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { VipcardViewUI } from '#layouts/vipcard/VipcardViewUI';

/** Above so many days a card is held for good. */
const FOREVER_DAYS = 3650;
/** Where the red dots stand: at the main button, and at the one that makes a card last for good. */
const DOT_X = [231, 545, 855];
const DOT_FOREVER_X = [291, 609, 920];
/**
 * Where the day count stands with two digits; draw shifts it for shorter and longer numbers.
 */
const DAYS_X = [297, 606, 918];
/** The light on a card; it comes when the window has opened. */
const LIGHT = { name: 'u_tequanka', size: 1.6, afterMs: 300 };
const FREE_SIZE = [130, 34] as const;
/** What a card asks for stands close above its button. */
const FREE_AT = { x: 27, y: 34 };
const FOREVER_SIZE = [90, 20] as const;

/**
 * The price and renew texts are patterns that drawRenewal fills in; the other two are shown as
 * they stand.
 */
const LABEL = {
  claim: Texts.takeGift,
  activate: Texts.activate,
  price: Texts.renewFor,
  renew: Texts.renewDays,
};

/**
 * Derived from partsOf, so a part added there is known here without a second list.
 */
type CardParts = ReturnType<typeof partsOf>[number];

/** The three privilege cards side by side, each with what can be done about it now. */
export class VipcardView extends VipcardViewUI {
  private readonly cards = partsOf(this);

  /**
   * Without a scene the cards are drawn as usual, but shine leaves out the lights.
   */
  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    Common.tipsManager.register(this.__imgtips, CommonTips, Texts.JIHUOKATIPS);
    this.whileShown(() => Common.tipsManager.unregister(this.__imgtips));
    const { vipCardLogic } = Logics;
    this.cards.forEach((card, i) => {
      const kind = i + 1;
      card.desc.leading = 5;
      // A card without a row gets an empty text here, and draw leaves all its changing parts
      // hidden.
      card.desc.innerHTML = privilegeCards.row(kind)?.des ?? '';
      this.onClick(card.main, () => this.pressMain(kind));
      this.onClick(card.renew, () => vipCardLogic.renew(kind));
      this.onClick(card.forever, () => vipCardLogic.activate(kind, 'forGood'));
    });
    // Several cards change at once after a login.
    this.listen(ModuleEvent.vipCardInfoChange, () => this.callLater(this.refresh));
    // What makes a card run may come while the window is open.
    this.keepDrawn(this.refresh);
    this.after(LIGHT.afterMs, this.shine);
  }

  private shine(): void {
    const { scene } = this;
    if (!scene) return;
    for (const picture of [this.__picture1, this.__picture2, this.__picture3]) {
      const light = playOver(scene, LIGHT.name, picture, LIGHT.size);
      // A light lasts for one showing; the next opening makes new ones.
      this.whileShown(() => light.destroy());
    }
  }

  /** The dialog tells of a claimed reward and of a new king card: either way the cards show their present state. */
  updateButtonBuyStatus(_claimed: boolean, _kingActivated: boolean): void {
    this.refresh();
  }

  private refresh(): void {
    // A refresh put off by callLater can arrive after the view has gone; then nothing is drawn.
    if (this.isPopup) this.cards.forEach((card, i) => this.draw(card, i));
  }

  /**
   * A card that is not held is activated; a held one hands out today's reward if it is still to be
   * had. With the reward taken, a press does nothing.
   */
  private pressMain(kind: number): void {
    const { vipCardLogic } = Logics;
    if (!vipCardLogic.hasCard(kind)) vipCardLogic.activate(kind);
    else if (!vipCardLogic.hasGainTodayVipCardReward(kind)) {
      vipCardLogic.clickType = kind;
      vipCardLogic.toGainVipCardReward(kind);
    }
  }

  private draw(card: CardParts, i: number): void {
    const kind = i + 1;
    const row = privilegeCards.row(kind);
    const { vipCardLogic } = Logics;
    // Everything but the description is hidden first, so the branches below name just what they
    // show and nothing stays over from the previous state.
    for (const part of card.changing) part.visible = false;
    // Back to the main button, since drawRenewal may have moved the dot in an earlier draw.
    card.dot.x = DOT_X[i];
    if (!row) return;
    if (!vipCardLogic.hasCard(kind)) {
      const [x, y] = Texts.freeskinpos[i];
      showBadge(card, Texts.freeskin[i], [x + FREE_AT.x, y + FREE_AT.y], FREE_SIZE);
      // Activated before but no longer held: the card has run out, so it gets the renewal parts
      // and no main button.
      if (vipCardLogic.isActivetd(kind)) {
        showTime(card, 'vipcard/img_ggjb_ygq.png');
        this.drawRenewal(card, i);
      } else {
        card.main.visible = true;
        card.main.label = LABEL.activate;
        card.dot.visible = vipCardLogic.hasActiveCard(kind);
        showReady(card.main, card.dot.visible, 'jade');
      }
      return;
    }
    const days = vipCardLogic.calLastDay(kind);
    // 3650 days are still shown as a number; from 3651 on the card counts as lasting and the
    // number is hidden.
    const isForever = days > FOREVER_DAYS;
    showTime(card, isForever ? 'vipcard/img_ggjb_ygss.png' : 'vipcard/img_ggjb_ss6.png');
    card.days.visible = !isForever;
    card.days.value = days;
    // On the first card 9 days stand at 300, 10 to 100 days at 297, and 101 days at 292.
    card.days.x = DAYS_X[i] + (days < 10 ? 3 : days > 100 ? -5 : 0);
    // Claiming goes before renewing: a card that could be prolonged shows the claim button until
    // today's reward is taken, and the renewal parts after that.
    if (!vipCardLogic.hasGainTodayVipCardReward(kind)) {
      showAward(card.award, row.prize);
      card.dot.visible = card.award.visible = card.main.visible = true;
      card.main.label = LABEL.claim;
      showReady(card.main, true);
    } else if (vipCardLogic.canXuqi(kind)) this.drawRenewal(card, i);
    else card.claimed.visible = true;
  }

  /**
   * Serves both a card that has run out and a held one that may be prolonged. The row is taken for
   * granted, because draw returns before this when there is none.
   */
  private drawRenewal(card: CardParts, i: number): void {
    const kind = i + 1;
    const row = privilegeCards.row(kind)!;
    card.price.innerHTML = StringUtils.format(LABEL.price, row.activationprice);
    card.renew.label = StringUtils.format(LABEL.renew, row.time);
    card.price.visible = card.renew.visible = card.forever.visible = true;
    showBadge(card, Texts.yongjiuskin[i], Texts.yongjiuskinpos[i], FOREVER_SIZE);
    card.dot.visible = Logics.vipCardLogic.hasForeverCard(kind);
    // The dot now speaks for the forever button and moves over to it, on the first card from 231
    // to 291.
    if (card.dot.visible) card.dot.x = DOT_FOREVER_X[i];
  }
}

/** The parts of each card, by what they are for. */
function partsOf(view: VipcardViewUI) {
  const v = view;
  // The last step sets desc apart and gathers the other parts in changing, the list that draw
  // hides. A part added to these objects is therefore hidden at each draw until a branch shows it,
  // while desc keeps the text it got in onEnable.
  return [
    {
      desc: v.__desc1,
      days: v.__tian1,
      time: v.__card1,
      award: v.__awardrender1,
      claimed: v.__imgget1,
      main: v.__activebt1,
      badge: v.__imgfree,
      price: v.__get1,
      renew: v.__btn1,
      forever: v.__yongjiu1,
      dot: v.__imgWarn1,
    },
    {
      desc: v.__desc2,
      days: v.__tian2,
      time: v.__card2,
      award: v.__awardrender2,
      claimed: v.__imgget2,
      main: v.__activebt2,
      badge: v.__imgfree2,
      price: v.__get2,
      renew: v.__btn2,
      forever: v.__yongjiu2,
      dot: v.__imgWarn2,
    },
    {
      desc: v.__desc3,
      days: v.__tian3,
      time: v.__card3,
      award: v.__awardrender3,
      claimed: v.__imgget3,
      main: v.__activebt3,
      badge: v.__imgfree3,
      price: v.__get3,
      renew: v.__btn3,
      forever: v.__yongjiu3,
      dot: v.__imgWarn3,
    },
  ].map(({ desc, ...changing }) => ({ desc, ...changing, changing: Object.values(changing) }));
}

function showTime({ time }: CardParts, skin: string): void {
  time.skin = skin;
  time.visible = true;
}

/**
 * One badge part serves both offers, so skin, place and size are set together. For a card that has
 * run out, drawRenewal puts its own badge over the one draw has just set.
 */
function showBadge({ badge }: CardParts, skin: string, [x, y]: readonly number[], [width, height]: readonly [number, number]): void {
  badge.skin = skin;
  badge.pos(x, y).size(width, height);
  badge.visible = true;
}

/**
 * Shows the first reward of the prize, which must therefore hold at least one.
 */
function showAward(cell: CardParts['award'], prize: string): void {
  const [{ item, num: amount }] = rewardsOf(prize);
  cell.showItem(Item.fromTypeId(item, amount), { param0: GameFunNumber.PROMOTETARGET });
}
