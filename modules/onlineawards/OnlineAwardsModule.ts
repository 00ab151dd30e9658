/*
 * Keeps what the server last told of today's gifts: a bit for each one taken and the time counted
 * for each. To that time it adds what has passed since within the gift's hours, and from the sum
 * come the refusals, the dot and the page. Each answer replaces the whole state, redraws, and sets
 * one timer for the next gift to fall due.
 */
import { CoreEName } from '#core/EName';
import { ActionProxy } from '#game/channel/ActionProxy';
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { once } from '#game/net/once';
import { can, type Refusal } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { countedMs, hoursOf, neededMs, ONLINE, OnlineAct, type OnlineGift, onlineGifts } from './gifts';
import { OnlineAwardsStringTable as T } from './OnlineAwardsStringTable';

export const OnlineAwardsEName = { refreshView: CoreEName.getNext() };

/** Gifts for being there at certain hours. The server counts; between its answers the client counts on. */
export class OnlineAwardsModule extends ModuleBase {
  private taken = 0;
  private counted: readonly number[] = [];
  /** When the server counted. */
  private countedAt = Infinity;
  /**
   * No timer has been set yet.
   */
  private moment = -1;

  override readonly dots = new Dots(GameFunNumber.ONLINEAWARDS, {
    gifts: () => onlineGifts.rows().flatMap((gift) => (can(this.refusal(gift)) ? [gift.id] : [])),
  });

  protected override newDay(): void { proxy.toAsk(OnlineAct.query); }

  /**
   * Gift 1 has the lowest bit: taken = 5, binary 101, means gifts 1 and 3. The shift wraps at 32,
   * so ids must lie between 1 and 32.
   */
  isTaken({ id }: OnlineGift): boolean { return (this.taken & (1 << (id - 1))) !== 0; }

  /** How long the player has been there within its hours today. */
  onlineMs(gift: OnlineGift): number {
    // With 12 minutes counted at 14:20, it is 17 at 14:25. Before the first answer countedAt is
    // Infinity, which makes the added part 0.
    return (this.counted[gift.id - 1] ?? 0) + countedMs(gift, midnight(), this.countedAt, Common.timMgr.serverTime);
  }

  refusal(gift: OnlineGift): Refusal | undefined {
    if (this.isTaken(gift)) return T.taken;
    return this.onlineMs(gift) < neededMs(gift) ? StringUtils.format(T.tooShort, gift.minutes) : undefined;
  }

  take(gift: OnlineGift): void {
    if (can(this.refusal(gift), 'tell') && Logics.itemLogic.checkPackageCount(cellsFor(rewardsOf(gift.items)), 'tell'))
      once(() => proxy.toAsk(OnlineAct.take, gift.id));
  }

  onInfo(taken: number, counted: readonly number[]): void {
    this.taken = taken;
    this.counted = counted;
    this.countedAt = Common.timMgr.serverTime;
    this.refresh();
  }

  /** Now, and when the next gift is the player's. */
  private refresh(): void {
    const { timMgr, evtMgr } = Common;
    const now = timMgr.serverTime;
    // Finds the earliest moment at which a gift's minutes are full. At 14:10 with 10 of 30 minutes
    // done that is 14:30; at 13:50 with none done it is 14:30 too, since counting starts at 14:00.
    // Gifts already full, or that cannot be filled before their hours end, give Infinity.
    const next = Math.min(...onlineGifts.rows().map((gift) => {
      const [from, to] = hoursOf(gift, midnight());
      const at = Math.max(now, from) + neededMs(gift) - this.onlineMs(gift);
      return at > now && at <= to ? at : Infinity;
    }));
    // The old timer goes first, or each answer would leave another one running.
    timMgr.clearTask(this.moment);
    if (next < Infinity) this.moment = timMgr.setMoment(this, this.refresh, next);
    this.dots.dataChanged();
    evtMgr.dispatch(OnlineAwardsEName.refreshView);
  }
}

/** The one that began the server's day. */
const midnight = (): number => TimeUtils.millSecondByTimeString('000000', 'hhmmss');

/**
 * The callback names a constant declared below it, which works because it runs only when an answer
 * arrives.
 */
export const proxy = new ActionProxy(ONLINE, (taken, ...counted) => onlineAwardsModule.onInfo(taken, counted));
export const onlineAwardsModule = new OnlineAwardsModule();
