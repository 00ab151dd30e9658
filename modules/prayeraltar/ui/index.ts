import { Events } from '#engine/Events';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { timeLeft } from '#game/activity/timeLeft';
import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { draw } from '#game/draws/Hunt';
import { winners } from '#game/draws/winners';
import { fillRewards, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { can } from '#game/shop/costs';
import { showOdds, showWinners } from '#game/ui/draws/HuntView';
import { PrayerAltarFly } from '#game/ui/fly/PrayerAltarFly';
import { PrayerAltarStamp } from '#game/ui/fly/PrayerAltarStamp';
import { PrayerAltarStamp2 } from '#game/ui/fly/PrayerAltarStamp2';
import { StringUtils } from '#game/utils/StringUtils';
import { PrayerAltarViewUI } from '#layouts/prayeraltar/PrayerAltarViewUI';
import { type Altar, huntAt, LISTS, missingCard, PrayerAltarEName } from '../contents';
import { PrayerAltarStringTable as T } from '../PrayerAltarStringTable';

const STARTS = [335, 455, 575];
const FLIGHT = { y: 430, end: { x: 422, y: 179 }, aside: 50, bend: { x: 200, y: 500 }, speed: 100 };
const STAMPS = [{ x: 405, y: 116 }, { x: 365, y: 106 }, { x: 396, y: 131 }];
/** At the second altar two more come down. */
const FALLING = [{ picture: 'prayeraltar/img_gcqd_bz1', x: 371, y: 183 }, { picture: 'prayeraltar/img_gcqd_bz2', x: 470, y: 183 }];
const TIP = { x: 476, y: 377, stayMs: 100, delayMs: 50 };
const PRIZE_MS = 700;
const [HELD, MISSING] = ['#6bff1b', '#ff3d3d'];

/** The player's choice holds until he closes the game. */
let isSkipped = false;

const around = (reach: number): number => reach * (2 * Math.random() - 1);

/** The prayer altar. */
export class PrayerAltarView extends PrayerAltarViewUI {
  private readonly altars = [
    { button: this.__btn1, cost: this.__cost1, bonus: this.__labBonus1, card: this.__labCard1, dot: this.__tisp1 },
    { button: this.__btn2, cost: this.__cost2, bonus: this.__labBonus2, card: this.__labCard2, dot: this.__tisp2 },
    { button: this.__btn3, cost: this.__cost3, bonus: this.__labBonus3, card: this.__labCard3, dot: this.__tisp3 },
  ];
  /** Won, and still on its way up. */
  private waiting: (readonly string[])[] = [];

  private get record(): CommonActivityMainData & Altar {
    return this.data as CommonActivityMainData & Altar;
  }

  protected override onEnable(): void {
    super.onEnable();
    const { record } = this;
    this.__iscont.selected = isSkipped;
    this.hear(this.__iscont, Events.change, (isOn: boolean) => { isSkipped = isOn; });
    this.hear(this.__tenBox, Events.change, this.updateAll);
    this.altars.forEach(({ button, card }, i) => {
      this.onClick(button, () => this.pray(i + 1));
      this.onClick(card, () => DialogUtils.openDialogBySystmeId(GameFunNumber.VIP_CARD));
    });
    this.onClick(this.__bagbtn, () => openShared('HuntPackDialog', huntAt(record, 1)));
    this.onClick(this.__probability, () => showOdds(huntAt(record, 1)));
    this.listen(PrayerAltarEName.prayed, this.onPrayed);
    this.listen(ModuleEvent.prayerAltarFLyFinish, this.onFlyEnd);
    this.every(1000, () => { this.__time.text = timeLeft(record); });
    record.isWatched = true;
    this.whileShown(() => {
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

  private fill(): void {
    const { record, count } = this;
    this.__txtName.text = record.infomodel || record.name;
    this.altars.forEach(({ cost, bonus, card, dot }, i) => {
      const row = record.rewards()[i];
      const { key } = huntAt(record, i + 1);
      const kind = Number(row?.giftcondition) || 0;
      const isMissing = missingCard(record, i + 1) > 0;
      cost.showCost({ item: key, num: count });
      bonus.text = StringUtils.format(T.strs[9], row?.condition ?? 0);
      card.text = ActivitiesStringTable.GATES.cards[kind] ?? '';
      card.color = isMissing ? MISSING : HELD;
      dot.visible = !isMissing && Logics.itemLogic.itemPack.countOf(key) >= count;
    });
    const { store } = huntAt(record, 1);
    this.__bagbubble.visible = store!.count > 0;
    fillRewards(this.__listAward, rewardsOf(record.item));
    showWinners(this.__list, winners(LISTS[1]));
    showWinners(this.__listMine, winners(LISTS[0]));
  }

  private pray(altar: number): void {
    const card = missingCard(this.record, altar);
    if (can(card ? StringUtils.format(T.strs[11], ActivitiesStringTable.GATES.cards[card]) : undefined, true)) draw(huntAt(this.record, altar), this.count);
  }

  private onPrayed(altar: number, prizes: readonly string[]): void {
    this.waiting.push(prizes);
    if (isSkipped) return this.deliver();
    const flying = this.addChild(PrayerAltarFly.request());
    const start = { x: STARTS[altar - 1] + around(FLIGHT.aside), y: FLIGHT.y + around(FLIGHT.aside) };
    const { end, bend, speed } = FLIGHT;
    flying.sourceUrl = T.effectUrl[altar];
    flying.pos(start.x, start.y);
    flying.flyTo(end.x, end.y, (start.x + end.x) / 2 + around(bend.x), (start.y + end.y) / 2 + around(bend.y), speed, altar);
  }

  private onFlyEnd(altar: number): void {
    const { x, y } = this.localToGlobal({ x: TIP.x, y: TIP.y });
    Logics.messageLogic.showMultiLineTips(StringUtils.format(T.strs[14], T.color[altar], this.record.rewards()[altar - 1]?.condition ?? 0), x, y, TIP.stayMs, TIP.delayMs);
    const stamp = this.addChild(PrayerAltarStamp.request());
    stamp.sourceUrl = T.stampUrl[altar];
    stamp.pos(STAMPS[altar - 1].x, STAMPS[altar - 1].y);
    stamp.flyTo(altar);
    for (const { picture, ...at } of altar === 2 ? FALLING : []) {
      const falling = this.addChild(PrayerAltarStamp2.request());
      falling.sourceUrl = picture;
      falling.pos(at.x, at.y);
      falling.flyTo(altar);
    }
    this.after(PRIZE_MS, this.deliver);
  }

  private deliver(): void {
    const prizes = this.waiting.shift();
    if (prizes?.length) openShared('CommonAwardDialog', prizes);
  }
}
