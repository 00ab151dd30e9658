/*
 * Holds what the server tells about a player's red packets and sends the requests to change it. A
 * request leaves through the proxy; its answer arrives in onQueryInfo, which stores the figures
 * here or on commonLogic and ends in changed(), so that dots and open dialogs redraw. Dialogs read
 * the fields and never compute gains themselves. The bonus's end and the day's card count live on
 * commonLogic and are only read through getters here.
 */
import { assign } from '#engine/assign';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { type Winner, winners } from '#game/draws/winners';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { Commands } from '#game/net/Commands';
import { once } from '#game/net/once';
import { RemindKind } from '#game/remind/RemindData';
import { heldAmount } from '#game/shop/costs';
import { TimeUtils } from '#game/utils/TimeUtils';
import { packets, YbRedPacketConst } from './packets';
import { YbRedPacketEName } from './YbRedPacketEName';
import { YbRedPacketProxy } from './YbRedPacketProxy';
import { concat } from './YbRedPacketStringTable';

const FUN = GameFunNumber.YBREDPACKET;

/** Red packets from the field, which become KNB. */
export class YbRedPacketModulet extends ModuleBase {
  protected override readonly icon = FUN;
  readonly proxy = new YbRedPacketProxy(this);
  /**
   * Either source is enough for a dot: packets in the pack that are worth something, or the flag
   * on commonLogic. Both are read through functions, so no copy is kept that could become stale.
   */
  override readonly dots = new Dots(
    FUN,
    { recycle: () => this.redPacketRecoverNumber() > 0, boss: () => Logics.commonLogic.bossRedPacketBubble },
    YbRedPacketEName.updatebubble,
  );

  /**
   * The gains stay 0 until the first answer. Kinds 1, 3 and 5 replace both of the player's totals;
   * nothing is added up on this side.
   */
  todayRecovery = 0;
  allRecovery = 0;
  allServerRecovery = 0;
  /** The last gain. */
  curRecovery = 100;
  private readonly reminder = new SingleView<Sprite & { data?: unknown }>('notify', 'RemindYuanbaoMoneyView', (view) =>
    Logics.mainScreenLogic.addViewClean(view),
  );

  /**
   * Getters without setters: assigning to them throws, so a new value has to be written to
   * commonLogic.
   */
  get todayUseCount(): number { return Logics.commonLogic.ybRedPacketUseCount; }
  get endTime(): number { return Logics.commonLogic.ybRedPacketEndTime; }

  protected override registerUI(): void {
    DialogUtils.register(FUN, 'ybredpacket.YbRedPacketDialog');
  }

  protected override registerEvent(): void {
    // A used card changes the count and the end of the bonus, and both come only with a state
    // answer, hence the new query.
    this.askAfterUse([YbRedPacketConst.cardItemTypeID], () => this.proxy.query());
    this.listen(ModuleEvent.yuanbaomoney_pickUp, () =>
      this.reminder.show({ data: { remindType: RemindKind.redPackets, mainID: FUN, priority: 0, params: concat(8) } }),
    );
  }

  protected override newDay(): void { this.proxy.query(); }

  /** KNB that the packets in the pack are worth, without the bonus. */
  redPacketRecoverNumber(): number {
    // With 2 held of a kind worth 10 and 3 of one worth 50, the sum is 20 + 150 = 170. Kinds of
    // which none is held add 0.
    return packets.rows().reduce((sum, { item, values }) => sum + heldAmount(item) * values, 0);
  }

  /** Turns all of them into KNB. */
  recycle(): void {
    // A worth of 0 sends nothing and ends in the tip instead.
    if (this.redPacketRecoverNumber()) once(() => this.proxy.recycle());
    else Logics.messageLogic.showSystemTips(concat(1));
  }

  useCard(): void {
    const { cardItemTypeID } = YbRedPacketConst;
    // Uses one card per call. Without a card the player is led to where to get one.
    if (heldAmount(cardItemTypeID)) once(() => Logics.itemLogic.batchUseItemAllCount(cardItemTypeID, 1), Commands.MSG_ITEM);
    else Logics.consumerGuideLogic.openItemResourceGuide(cardItemTypeID);
  }

  /** What all have gained, and who of them. */
  toQueryLucky(): void {
    this.proxy.query();
    this.proxy.toQueryLucky();
  }

  /** Who has gained, the last one first. */
  getLastGoodLuckyQuan(): readonly Winner[] { return winners(YbRedPacketConst.rankID); }

  // ---- what the server tells

  onQueryInfo({ param1: kind, param2, param3, param4, param5 }: Pick<ActionAnswer, 'param1' | 'param2' | 'param3' | 'param4' | 'param5'>): void {
    // The first value decides what the others mean: param2 is the player's gain today for 1, 3 and
    // 5, but the whole server's for 2; param4 is a date for 1 and a gain for 3 and 5. Another kind
    // stores nothing, yet still reaches changed().
    if (kind === 1) {
      [this.todayRecovery, this.allRecovery] = [param2, param3];
      // This must come before endBonus, as the endTime getter reads the value written here.
      assign(Logics.commonLogic, { ybRedPacketEndTime: TimeUtils.millSecondByTimeString(param4, 'YYYYMMDDhhmmss'), ybRedPacketUseCount: param5 });
      this.endBonus(this.endTime);
    } else if (kind === 2) this.allServerRecovery = param2;
    else if (kind === 3 || kind === 5) {
      [this.todayRecovery, this.allRecovery, this.curRecovery] = [param2, param3, param4];
      Common.dlgMgr.openByName('ybredpacket', 'YbRedPacketPopDialog');
      Logics.commonLogic.isShowFlyYuanBao = true;
      // The answer to a gain carries neither the server's total nor the list of winners, so both
      // are asked for again.
      this.toQueryLucky();
    }
    this.changed();
  }

  /** Whoever shows the bonus hears of its end. */
  private endBonus(endTime: number): void {
    const left = endTime - Common.timMgr.serverTime;
    // Earlier timers are not cancelled, so each compares its own end with the current one. If a
    // card ends in 10 minutes and a second moves the end to 20, the timer at 10 finds another end
    // and does nothing; the one at 20 sets it to 0. An end already past starts no timer.
    if (left > 0) Common.timMgr.setTimeout(this, () => { if (this.endTime === endTime) Logics.commonLogic.ybRedPacketEndTime = 0; }, left);
  }

  private changed(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(YbRedPacketEName.updatebubble);
  }
}

export const ybRedPacketModule = new YbRedPacketModulet();
