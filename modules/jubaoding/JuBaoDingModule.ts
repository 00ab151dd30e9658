/*
 * Keeps what is left in each cauldron and when it has cooled down, and asks the server to empty
 * one, once or for the whole day. Two kinds of message feed it: a text with the state of all
 * cauldrons, and an answer about a single one. Both end in `changed`, which sets the clock for the
 * next cooldown, counts the dots and the icon anew and tells the pages. Cauldrons count from 0
 * here but from 1 on the wire and in `commonLogic`, so the index is shifted wherever the two meet.
 */
import { CoreEName } from '#core/EName';
import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import { Common } from '#game/Common';
import { type Follower, workOut } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import { can, heldAmount, type Refusal } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { CAULDRON, CauldronAct, CauldronAnswer, cauldronFunctions, cooldownMs, JuBaoDingConst as C, privilegeSales, yieldTimes } from './cauldrons';
import { JuBaoDingStringTable as T } from './JuBaoDingStringTable';

export const JuBaoDingEName = { onJuBaoDingAwardChange: CoreEName.getNext() };

/** Five cauldrons that fill again and again. */
export class JuBaoDingModule extends ModuleBase {
  protected override readonly icon = F.JUBAODING;
  /**
   * What can still be taken today, by cauldron. The lists are replaced and never changed in place;
   * before the first message they are empty, and readers take a missing entry as nothing left.
   */
  awardNumLeft: readonly number[] = [];
  /** From when on each can be emptied again, by the server's clock. */
  nextAwardTime: readonly number[] = [];
  todayMaxNum: readonly number[] = [];
  /** The next moment at which one has cooled down. */
  private moment = -1;
  /** For the icon: a ticket fills a cauldron, too. */
  private readonly follower: Follower = { dataChanged: () => frames.callLater(this, this.showCount) };
  /** What emptying one for the whole day will bring, until the server has agreed. */
  private asked: { index: number; prize: string } | undefined;

  /**
   * One dot for each cauldron that could be emptied now, by its index.
   */
  override readonly dots = new Dots(
    F.JUBAODING,
    { full: () => cauldronFunctions.flatMap((_, i) => (this.awardBubble(i) ? [i] : [])) },
    JuBaoDingEName.onJuBaoDingAwardChange,
  );

  /**
   * A function that opens only changes what is counted, so `changed` is enough; a new VIP level
   * asks the server again, just as a new day does.
   */
  protected override registerEvent(): void {
    this.listen(ModuleEvent.onJuBaoDingStrMsg, this._onMsg);
    this.listen(ModuleEvent.onJuBaoDingActMsg, this._onAct);
    this.listen(ModuleEvent.distribute_open, this.changed);
    this.listen(ModuleEvent.vip_change, this.newDay);
  }

  /**
   * The numbers held so far stay until the answer replaces them.
   */
  protected override newDay(): void { proxy.toAsk(CauldronAct.query); }

  checkFuncOpenByType(index: number): boolean { return Logics.distributeLogic.isFunctionOpen(cauldronFunctions[index]); }
  getTicketCountByType(index: number): number { return heldAmount(C.ticket[index]); }
  timesOf(index: number): number { return yieldTimes(index, Logics.commonLogic.valdPrivilege); }
  /** Where a privilege is sold now that would make more of it. */
  saleOf(index: number): (typeof privilegeSales)[number] {
    const { funnyActLogic } = Logics;
    // Sales are looked up by the present yield, so whoever has no better one ahead gets nothing
    // here.
    const sale = privilegeSales[this.timesOf(index)];
    return sale && funnyActLogic.isInAct(funnyActLogic.getTime(F.VALDORPRIVILEGE, sale.activity)) ? sale : undefined;
  }
  /** Milliseconds until it has cooled down. */
  coolingMs(index: number): number { return Math.max(0, (this.nextAwardTime[index] ?? 0) - Common.timMgr.serverTime); }

  /** Why it cannot be emptied now: a ticket opens it at any time. */
  refusal(index: number): Refusal | undefined {
    // The order matters: a closed cauldron refuses even with a ticket, while a ticket goes before
    // both the daily number and the cooldown.
    if (!this.checkFuncOpenByType(index)) return T.closed;
    if (this.getTicketCountByType(index)) return undefined;
    // Names a ticket as the price, since that is what would still open it today.
    if (!this.awardNumLeft[index]) return { item: C.ticket[index], num: 1 };
    return this.coolingMs(index) ? T.tooEarly : undefined;
  }
  awardBubble(index: number): boolean { return can(this.refusal(index)); }

  /**
   * Both have to be reached, the level and the day since the server opened.
   */
  checkAwardAllCondition(index: number): boolean {
    const { GM, day } = C.awardAllCondition[index];
    return Logics.commonLogic.gmlev >= GM && Common.timMgr.openServerDay >= day;
  }
  checkCanAwardAll(index: number): boolean { return this.checkAwardAllCondition(index) && this.claimsOf(index) > 0; }
  /**
   * Tickets count like claims of the day: 3 left and 2 tickets make 5. The cooldown plays no part
   * here.
   */
  private claimsOf(index: number): number { return (this.awardNumLeft[index] ?? 0) + this.getTicketCountByType(index); }

  toAwardPrize(index: number): void {
    // Room is reckoned for the full yield of one emptying, privilege included.
    const room = cellsFor([{ item: C.item[index], num: C.awardPerNum[index] * this.timesOf(index) }]);
    if (can(this.refusal(index), 'tell') && Logics.itemLogic.checkPackageCount(room, 'tell')) once(() => proxy.toAsk(CauldronAct.take, index + 1));
  }

  toAwardPrizeAll(index: number): void {
    // Needs at least one claim or ticket, and asks for just one free cell, whatever the amount.
    if (!can(this.claimsOf(index) ? undefined : { item: C.ticket[index], num: 1 }, 'tell') || !Logics.itemLogic.checkPackageCount(1, 'tell')) return;
    // Worked out before asking, because the answer sets the claims to 0. If one claim gave 100, 5
    // claims at double yield would be noted as 1000.
    this.asked = { index, prize: `${C.item[index]}-${C.awardPerNum[index] * this.claimsOf(index) * this.timesOf(index)}` };
    once(() => Game.commander.msgAction.toAwardJuBaoDingPrizeAll(index + 1));
  }

  /** "header|last claim-left-?-made-most|..." */
  private _onMsg(text: string): void {
    // The part before the first bar is dropped, so the places in the list match the indexes of the
    // cauldrons.
    const all = text.split('|').slice(1).map((one) => one.split('-').map(Number));
    this.awardNumLeft = all.map(([, left]) => left);
    this.todayMaxNum = all.map((one) => one[4]);
    // The last claim comes as digits of date and time. A 0 means there was none, and the cauldron
    // is ready at once.
    this.nextAwardTime = all.map(([last], i) => (last ? TimeUtils.millSecondByTimeString(last, 'YYYYMMDDhhmmss') + cooldownMs(i) : 0));
    all.forEach(([, , , made], i) => Logics.commonLogic.setTodayAwardJubaodingNum(i + 1, made));
    this.changed();
  }

  /**
   * Takes over the answer for one cauldron; answers to anything but the two ways of emptying are
   * passed over.
   */
  private _onAct({ param1, param2, param3, param4 }: ActionAnswer): void {
    const index = param2 - 1;
    if (param1 !== CauldronAnswer.one && param1 !== CauldronAnswer.all) return;
    const isAll = param1 === CauldronAnswer.all;
    // Emptying for the whole day leaves nothing; a single one brings the number left along.
    this.awardNumLeft = Object.assign([...this.awardNumLeft], { [index]: isAll ? 0 : param3 });
    // The cooldown starts from the server's clock at the moment the answer is handled, until the
    // next full message gives the exact time.
    this.nextAwardTime = Object.assign([...this.nextAwardTime], { [index]: Common.timMgr.serverTime + cooldownMs(index) });
    // The total made today stands in the third number after emptying all, in the fourth after one.
    Logics.commonLogic.setTodayAwardJubaodingNum(param2, isAll ? param3 : param4);
    // The prize is shown only for the cauldron that was asked about here, and then forgotten, so
    // that no second answer shows it again.
    if (isAll && this.asked?.index === index) {
      Common.dlgMgr.openByName('common', 'CommonAwardDialog', [this.asked.prize]);
      this.asked = undefined;
    }
    this.changed();
  }

  /** Counts them again, now and when the next one has cooled down. */
  private changed(): void {
    const { timMgr, evtMgr } = Common;
    // Without a cauldron still cooling the smallest of none is Infinity, and no moment is set.
    const next = Math.min(...this.nextAwardTime.filter((time) => time > timMgr.serverTime));
    // The earlier moment goes first, so at most one is waiting however often this runs.
    timMgr.clearTask(this.moment);
    if (next < Infinity) this.moment = timMgr.setMoment(this, this.changed, next);
    this.dots.dataChanged();
    this.showCount();
    evtMgr.dispatch(JuBaoDingEName.onJuBaoDingAwardChange);
  }

  /** Its icon stands on the main screen while something is left today, and tells how many are full. */
  private showCount(): void {
    const full = workOut(this.follower, () => cauldronFunctions.filter((_, i) => this.awardBubble(i)).length);
    // They open one after another: behind one that is closed none counts.
    const firstClosed = cauldronFunctions.findIndex((_, i) => !this.checkFuncOpenByType(i));
    // If the third is the first closed one, only the first two count; with none closed the end is
    // left open and all do.
    const isShown = this.awardNumLeft.slice(0, firstClosed < 0 ? undefined : firstClosed).some((left) => left > 0);
    Logics.commonLogic.isJuBaoDingShow = isShown;
    // The icon may not be there yet; without any full cauldron its text is emptied, so no old
    // number stays.
    if (this._notifyData) assign(this._notifyData, { isShow: isShown, bottomtext: full ? StringUtils.format(T.icon, full) : '' });
  }
}

/**
 * Only sends. The replies reach the module as events, so there are no answers to list; a query
 * goes out with cauldron 0, which is none of them.
 */
class JuBaoDingProxy extends FeatureHandler {
  protected readonly answers = {};
  toAsk(act: number, cauldron = 0): void { this.act(CAULDRON, act, cauldron); }
}

/**
 * Made before the module, whose methods reach for it by name and could not read it any earlier.
 */
export const proxy = new JuBaoDingProxy();
export const juBaoDingModule = new JuBaoDingModule();
