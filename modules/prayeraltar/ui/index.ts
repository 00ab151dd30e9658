/*
 * Runs the page with three altars, where the player prays once or ten times, and the dialog beside
 * it that compares the chances of rare prizes. A prayer goes out through draw, and its prizes come
 * back later with the prayed event. They wait in a queue while a picture flies to the god, and the
 * end of the flight brings tip, stamp and, a little later, the prize window. Skipping flights or
 * closing the page empties the same queue early, so no prize goes untold. Altars are numbered from
 * 1 in calls and events, but from 0 in the arrays here.
 */
import { Events } from '#engine/Events';
import type { UIScene3D } from '#engine/world/UIScene3D';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { timeLeft } from '#game/activity/timeLeft';
import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { draw } from '#game/draws/Hunt';
import { winners } from '#game/draws/winners';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { DialogUtils } from '#game/module/DialogUtils';
import { closeQuestion, openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { can, shortOf } from '#game/shop/costs';
import { showLook } from '#game/ui/buttonLooks';
import { showRewards } from '#game/ui/cell/showRewards';
import { HuntPackDialog } from '#game/ui/draws/HuntPackDialog';
import { showOdds, showWinners } from '#game/ui/draws/HuntView';
import { placeWinners } from '#game/ui/draws/drawPanel';
import type { PooledPicture } from '#game/ui/fly/PooledPicture';
import { PrayerAltarFly } from '#game/ui/fly/PrayerAltarFly';
import { PrayerAltarStamp } from '#game/ui/fly/PrayerAltarStamp';
import { PrayerAltarStamp2 } from '#game/ui/fly/PrayerAltarStamp2';
import { openBeside } from '#game/ui/toggleBeside';
import { percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { PrayerAltarChildDialogUI } from '#layouts/prayeraltar/PrayerAltarChildDialogUI';
import { PrayerAltarViewUI } from '#layouts/prayeraltar/PrayerAltarViewUI';
import { type Altar, chancesAt, godOf, huntAt, LISTS, missingCard, PrayerAltarEName, RARE, rounded } from '../contents';
import { PrayerAltarStringTable as T } from '../PrayerAltarStringTable';

/**
 * The x at which a flight begins, by altar number less one.
 */
const STARTS = [335, 455, 575];
/**
 * A flight starts up to aside away from its altar, both across and down. Its middle point is moved
 * at random by up to bend, so that flights from one altar differ.
 */
const FLIGHT = { y: 430, end: { x: 422, y: 179 }, aside: 50, bend: { x: 200, y: 500 }, speed: 100 };
const STAMPS = [{ x: 405, y: 116 }, { x: 365, y: 106 }, { x: 396, y: 131 }];
/** At the second altar two more come down. */
const FALLING = [{ picture: 'prayeraltar/img_gcqd_bz1', x: 371, y: 183 }, { picture: 'prayeraltar/img_gcqd_bz2', x: 470, y: 183 }];
const GOD = { x: 485, y: 304, size: 1.1 };
const TIP = { x: 476, y: 377, stayMs: 100, delayMs: 50 };
const PRIZE_MS = 700;
const [HELD, MISSING] = ['#6bff1b', '#ff3d3d'];

/** The player's choice holds until he closes the game. */
let isSkipped = false;

/**
 * A random offset from -reach up to reach: around(50) lies between -50 and 50.
 */
const around = (reach: number): number => reach * (2 * Math.random() - 1);

/** The prayer altar. */
export class PrayerAltarView extends PrayerAltarViewUI<Altar> {
  /**
   * The order matters: index i stands for altar i + 1 and for row i of the record's rewards.
   */
  private readonly altars = [
    { button: this.__btn1, cost: this.__cost1, bonus: this.__labBonus1, card: this.__labCard1, dot: this.__tisp1 },
    { button: this.__btn2, cost: this.__cost2, bonus: this.__labBonus2, card: this.__labCard2, dot: this.__tisp2 },
    { button: this.__btn3, cost: this.__cost3, bonus: this.__labBonus3, card: this.__labCard3, dot: this.__tisp3 },
  ];
  /** Won, and still on its way up. */
  private waiting: (readonly string[])[] = [];

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  /**
   * The order of the arguments and calls rests on the record: data must be set before the page is
   * enabled, since store, winners, odds and god are read from it here.
   */
  protected override onEnable(): void {
    super.onEnable();
    const { data: record } = this;
    const hunt = huntAt(record, 1);
    hunt.store?.query();
    hunt.askWinners?.();
    // The box is set from the shared choice before its changes are heard, so a page opened anew
    // stands as the last one was left.
    this.__iscont.selected = isSkipped;
    this.hear(this.__iscont, Events.change, (isOn: boolean) => { isSkipped = isOn; });
    this.hear(this.__tenBox, Events.change, this.updateAll);
    this.altars.forEach(({ button, card }, i) => {
      this.onClick(button, () => this.pray(i + 1));
      this.onClick(card, () => DialogUtils.show(GameFunNumber.VIP_CARD));
    });
    this.onClick(this.__bagbtn, () => openShared('HuntPackDialog', huntAt(record, 1)));
    // The button for the odds shows when at least one prize has a rate above zero.
    this.__probability.visible = hunt.prizes().some(({ rate }) => rate);
    this.onClick(this.__probability, () => showOdds(huntAt(record, 1)));
    this.listen(PrayerAltarEName.prayed, this.onPrayed);
    this.listen(ModuleEvent.prayerAltarFLyFinish, this.onFlyEnd);
    this.every(1000, () => { this.__time.text = timeLeft(record); });
    // The showcase gets the page's own position added to the god's offset.
    const showcase = new Showcase(this.scene, this.x + GOD.x, this.y + GOD.y, GOD.size);
    const god = godOf(record);
    if (god) showcase.show(god);
    openBeside(this, 'prayeraltar', 'PrayerAltarChildDialog', record);
    // Marks the record as watched while this page tells the prizes itself. Closing takes the mark
    // back, after which prizes are told without the page.
    record.isWatched = true;
    // Runs as the page closes. The two dialogs that were opened from here go with it, and prizes
    // still in the queue are handed out before the page is gone.
    this.whileShown(() => {
      showcase.clear();
      for (const dialog of [PrayerAltarChildDialog, HuntPackDialog]) Common.dlgMgr.close(dialog);
      closeQuestion();
      record.isWatched = false;
      this.__list.release();
      this.__listMine.release();
      // What he has won is told all the same.
      while (this.waiting.length) this.deliver();
    });
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private get count(): number {
    return this.__tenBox.selected ? 10 : 1;
  }

  /**
   * Redraws everything that depends on the cards, the incense held and the choice of one or ten.
   * The knb line is reckoned for the last altar alone.
   */
  private fill(): void {
    const { data: record, count } = this;
    this.__txtName.text = record.infomodel || record.name;
    // The last altar that his cards let him use is the one that is meant.
    const best = this.altars.findLastIndex((_altar, i) => !missingCard(record, i + 1));
    // If the cards allow altars 1 and 2, best is 1, so altar 2 stands out: gold with enough
    // incense, pale without. The others are quiet. If no altar is allowed, best is -1 and all
    // three are quiet.
    this.altars.forEach(({ button, cost, bonus, card, dot }, i) => {
      const row = record.rewards()[i];
      const { key } = huntAt(record, i + 1);
      // A missing row or a condition that is no number counts as 0.
      const kind = Number(row?.giftcondition) || 0;
      const isMissing = missingCard(record, i + 1) > 0;
      cost.showCost({ item: key, num: count });
      bonus.text = StringUtils.format(T.fortune, row?.condition ?? 0);
      card.text = ActivitiesStringTable.GATES.cards[kind] ?? '';
      card.color = isMissing ? MISSING : HELD;
      // The dot needs both the card and incense for the whole count: with ten chosen, nine pieces
      // light no dot.
      dot.visible = !isMissing && Logics.itemLogic.itemPack.countOf(key) >= count;
      showLook(button, i !== best ? 'quiet' : dot.visible ? 'gold' : 'pale');
    });
    // What is missing of the dearest incense.
    const { key, knb = 0, store } = huntAt(record, this.altars.length);
    // Only the missing pieces are priced. With ten chosen, 7 held and a knb of 20 the price is 20
    // * 3 = 60; with 12 held it is 0, and the line below stays empty.
    const price = knb * Math.max(0, count - Logics.itemLogic.itemPack.countOf(key));
    const isShort = shortOf([{ item: ItemResource.SPECIAL_EMONEY, num: price }]) !== undefined;
    this.__labKnb.text = price ? StringUtils.format(isShort ? T.incenseCost : T.payForIncense, price, Item.fromTypeId(key).name) : '';
    this.__labKnb.color = isShort ? MISSING : HELD;
    this.__bagbubble.visible = store!.count > 0;
    showRewards(this.__listAward, rewardsOf(record.item));
    // LISTS holds the player's own list first and everyone's second.
    const all = winners(LISTS[1]);
    showWinners(this.__list, all, true);
    const mine = winners(LISTS[0]);
    showWinners(this.__listMine, mine, true);
    placeWinners(this, { all: all.length, own: mine.length });
  }

  /**
   * A missing card gives can a reason to tell, and the prayer stops there. When missingCard
   * returns 0 the reason is undefined and the draw goes ahead with the chosen count.
   */
  private pray(altar: number): void {
    const card = missingCard(this.data, altar);
    if (can(card ? StringUtils.format(T.needsItem, ActivitiesStringTable.GATES.cards[card]) : undefined, 'tell')) draw(huntAt(this.data, altar), this.count);
  }

  /** The god stands in front of the page: what flies to him stands in front of him. */
  private put<Picture extends PooledPicture>(picture: Picture, source: string, { x, y }: { x: number; y: number }): Picture {
    // The picture becomes a child of the page's parent, not of the page, so the page's position
    // must be added to the offset.
    picture.sourceUrl = source;
    picture.pos(this.x + x, this.y + y);
    return this.parent!.addChild(picture);
  }

  /**
   * The prizes are queued before the choice is looked at, because deliver takes them from the
   * queue in both cases.
   */
  private onPrayed(altar: number, prizes: readonly string[]): void {
    this.waiting.push(prizes);
    if (isSkipped) return this.deliver();
    const { end, bend, speed } = FLIGHT;
    // For altar 2 the start is 455, 430, give or take 50 either way. The middle towards 422, 179
    // is then about 438, 304, before bend moves it.
    const start = { x: STARTS[altar - 1] + around(FLIGHT.aside), y: FLIGHT.y + around(FLIGHT.aside) };
    const flying = this.put(PrayerAltarFly.request(), T.effectUrl[altar], start);
    const { x, y } = this;
    flying.flyTo(x + end.x, y + end.y, x + (start.x + end.x) / 2 + around(bend.x), y + (start.y + end.y) / 2 + around(bend.y), speed, altar);
  }

  /**
   * The altar number given to flyTo comes back here and picks the tip's colour, the stamp and its
   * place. The tip wants global coordinates, unlike the pictures.
   */
  private onFlyEnd(altar: number): void {
    const { x, y } = this.localToGlobal({ x: TIP.x, y: TIP.y });
    Logics.messageLogic.showMultiLineTips(
      StringUtils.format(T.fortuneColoured, T.color[altar], this.data.rewards()[altar - 1]?.condition ?? 0),
      x,
      y,
      TIP.stayMs,
      TIP.delayMs,
    );
    this.put(PrayerAltarStamp.request(), T.stampUrl[altar], STAMPS[altar - 1]).flyTo(altar);
    for (const { picture, ...at } of altar === 2 ? FALLING : []) this.put(PrayerAltarStamp2.request(), picture, at).flyTo(altar);
    // The prize window waits until the stamp has been seen. If the queue was emptied meanwhile,
    // deliver finds nothing and opens nothing.
    this.after(PRIZE_MS, this.deliver);
  }

  /**
   * Hands out the oldest prizes, whichever flight has ended. One call answers one prayer, so the
   * numbers match even if flights overtake one another. An empty queue or an empty list of prizes
   * opens no window.
   */
  private deliver(): void {
    const prizes = this.waiting.shift();
    if (prizes?.length) openShared('CommonAwardDialog', prizes);
  }
}

/** What the blessings of the altars do, beside them: how likely each makes what is rare. */
export class PrayerAltarChildDialog extends PrayerAltarChildDialogUI<CommonActivityMainData> {
  override _closeOther = false;
  override _sisterPosition = 1;
  private readonly cells = [this.__item1, this.__item2, this.__item3];
  /**
   * The first index is the prize, the second the altar: the first three texts belong to the first
   * prize at altars 1 to 3.
   */
  private readonly rates = [[this.__rate1, this.__rate2, this.__rate3], [this.__rate4, this.__rate5, this.__rate6], [this.__rate7, this.__rate8, this.__rate9]];

  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const record = this.data;
    if (!record) return;
    // The chances are worked out anew with the blessing of each altar, and the last RARE prizes
    // are kept, since those are the ones a blessing favours.
    const altars = record.rewards().map(({ condition }) => chancesAt(record.item, record.param1, Number(condition)).slice(-RARE));
    // The prizes are the same at every altar, as they come from one item string, so the first
    // altar's list serves for the cells. A rate that is missing or zero leaves its text empty.
    this.cells.forEach((cell, i) => {
      const prize = altars[0]?.[i];
      cell.showItem(prize && Item.fromTypeId(prize.item, prize.num));
      this.rates[i].forEach((text, altar) => { text.text = altars[altar]?.[i]?.rate ? percent(100 * rounded(altars[altar][i].rate)) : ''; });
    });
    this.__txtDone.text = StringUtils.format(T.prayed, record.myvalue);
  }
}
