/*
 * Keeps the month's sign-in state and sends the requests that change it. A query goes out on a new
 * day and when the card status changes; the answer reaches onInfo through the proxy, which
 * replaces the whole state, updates the dot and tells the views. Signing and making up change
 * nothing here by themselves: they check what can be checked beforehand, send a request, and the
 * state follows with the next answer.
 */
import { CoreEName } from '#core/EName';
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { askPlayer } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import { can, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { isSigned, MAKE_UP_PRICE, prizesAt, SIGN, SignAct, type SignRow, signRows } from './days';
import { DailySignStringTable as T } from './DailySignStringTable';

export const DailySignEName = { refreshView: CoreEName.getNext() };

/** A gift for each day of the month, and what was missed can be made up for. */
export class DailySignModule extends ModuleBase {
  /**
   * Stays 0 until the first answer arrives, which keeps the dot off until then.
   */
  today = 0;
  private days = 0;
  /**
   * Bit 0 stands for day 1: 0b101 means that days 1 and 3 are signed.
   */
  private mask = 0;
  /** Free make-ups: used this month, and granted by the player's card. */
  resignTimes = 0;
  canResignTimes = 0;

  override readonly dots = new Dots(F.DAILYSIGN, { today: () => this.today > 0 && !this.isSigned(this.today) });

  protected override registerEvent(): void { this.listen(ModuleEvent.vip_change, this.ask); }
  protected override newDay(): void { this.ask(); }
  private ask(): void { proxy.toAsk(SignAct.query); }

  get rows(): SignRow[] { return signRows.rows().slice(0, this.days); }
  get signedDays(): number { return this.rows.filter(({ id }) => this.isSigned(id)).length; }
  /**
   * Never below zero, even if the grant shrinks after use: 5 used of 2 granted leaves 0, not -3.
   */
  get freeLeft(): number { return Math.max(0, this.canResignTimes - this.resignTimes); }
  isSigned(day: number): boolean { return isSigned(this.mask, day); }
  /**
   * Today is not missed yet, so it can be signed but not made up for.
   */
  isMissed(day: number): boolean { return day < this.today && !this.isSigned(day); }

  sign(): void {
    if (can(this.isSigned(this.today) ? T.done : undefined, 'tell') && this.hasRoom(this.today)) once(() => proxy.toAsk(SignAct.sign));
  }

  /** A free make-up goes first; a paid one is asked about with its price. */
  makeUp(day: number): void {
    if (!this.isMissed(day) || !this.hasRoom(day)) return;
    // Settled once before the question, so that the text, the key and the request agree on whether
    // it is free.
    const isFree = this.freeLeft > 0;
    if (!isFree && shortOf([{ item: ItemResource.SPECIAL_EMONEY, num: MAKE_UP_PRICE }])) return Logics.messageLogic.showSystemTips(T.tooLittleGold);
    const text = isFree ? StringUtils.format(T.freeLateNow, this.freeLeft) : T.payForLate;
    // Free and paid questions have different keys, so they are told apart when he silences one.
    askPlayer(text, (yes) => void (yes && once(() => proxy.toAsk(SignAct.makeUp, day, Number(isFree)))), {
      key: F.DAILYSIGN + Number(isFree),
      canSilence: true,
      forRun: true,
    });
  }

  /**
   * Room is reckoned for the prizes of his present level, since a higher level may bring other
   * items. A day without a row counts as no room.
   */
  private hasRoom(day: number): boolean {
    const row = signRows.row(day);
    return row !== undefined && Logics.itemLogic.checkPackageCount(cellsFor(rewardsOf(prizesAt(row, Game.player.level))), 'tell');
  }

  onInfo(today: number, days: number, mask: number, used: number, granted: number): void {
    this.today = today;
    this.days = days;
    this.mask = mask;
    this.resignTimes = used;
    this.canResignTimes = granted;
    // The dot and the views read the fields above, so all five must be set before either is told.
    this.dots.dataChanged();
    Common.evtMgr.dispatch(DailySignEName.refreshView);
  }
}

type Answer = Record<'param1' | 'param2' | 'param3' | 'param4' | 'param5', number>;

class DailySignProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    // The module is created after the proxy, but this function looks it up only when an answer
    // comes.
    [SIGN]: ({ param1, param2, param3, param4, param5 }: Answer) => dailySignModule.onInfo(param1, param2, param3, param4, param5),
  };

  toAsk(act: number, day = 0, isFree = 0): void { this.act(SIGN, act, day, isFree); }
}

export const proxy = new DailySignProxy();
export const dailySignModule = new DailySignModule();
