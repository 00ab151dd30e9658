import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { worthOfMissed } from '#game/data/missedWorth';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { openFirst } from '#game/module/openUnasked';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import { levels } from '#game/player/levels';
import { can, type Cost, heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { bringsExp } from '#game/task/levelWays';
import { ticketGoods } from '#game/shop/UnrushInfo';
import { AWAY, expOf, HOUR_S, MISSED, MissedAct, MissedAnswer, type MissedRow, missedRows } from './missed';
import { isHoliday } from './holiday';
import { FindResourceStringTable as T } from './FindResourceStringTable';

const { FINDRESOURCE, LABORFINDRESOURCE } = GameFunNumber;
/** For KNB it brings twice as much. */
export const Way = { normal: 1, paid: 2 } as const;
/** The row that names the ticket, whichever kind takes one, and its price in the mall. */
const TICKETS = 11;
const TICKET_KNB = 100;

export const FindResourceEName = { refreshView: CoreEName.getNext() };

interface FindResourceData { uncompleteTimes: number; hasGain: number }
const none: FindResourceData = { uncompleteTimes: 0, hasGain: 0 };

/** What was left undone yesterday, and the time away: it can be had back, simply or for KNB. On holidays in a window of its own. */
export class FindResourceModule extends ModuleBase {
  /** Seconds for which the player was away. */
  outLineTime = 0;
  private activityInfos: Readonly<Record<number, FindResourceData | undefined>> = {};

  readonly proxy = new FindResourceProxy((answer) => this.onAnswer(answer));
  /** Only where its page is today. */
  override readonly dots = new Dots(FINDRESOURCE, { missed: () => (isHoliday() ? [] : this.waits()) });
  private readonly holidayDots = new Dots(LABORFINDRESOURCE, { missed: () => (isHoliday() ? this.waits() : []) });

  protected override registerUI(): void {
    DialogUtils.register(LABORFINDRESOURCE, 'findresource.LaborFindResourceDialog');
    this.holidayDots.start();
    bringsExp(FINDRESOURCE, () => (isHoliday() ? 0 : this.missedExp()));
    bringsExp(LABORFINDRESOURCE, () => (isHoliday() ? this.missedExp() : 0));
  }

  override loginOk(): void {
    if (!this._notifyData) this.showIcon(LABORFINDRESOURCE);
    for (const { itemid, param1 = 0 } of missedRows.rows()) if (itemid) Logics.itemLogic.findResourceBox[itemid] = param1;
    this.proxy.toMissed(MissedAct.away);
  }

  protected override newDay(): void {
    if (this._notifyData) this._notifyData.isShow = isHoliday();
    this.proxy.toMissed(MissedAct.query);
  }

  // ---- one kind of missed things

  infoOf({ id }: MissedRow): FindResourceData { return this.activityInfos[id] ?? none; }

  /** Those that there is something to say about. */
  rows(): MissedRow[] {
    return missedRows.rows().filter((row) => {
      const { hasGain, uncompleteTimes } = this.infoOf(row);
      return uncompleteTimes + hasGain > 0 && (!row.functionid || Logics.distributeLogic.isFunctionOpen(row.functionid)) && this.itemNum(row) > 0;
    });
  }

  /** What one missed time is worth. */
  itemNum(row: MissedRow): number {
    const { standardexp = 0 } = levels.row(Game.player.level) ?? {};
    return expOf(row.id, standardexp) ?? worthOfMissed(row.id) ?? rewardsOf(row.item ?? '')[0]?.num ?? 0;
  }

  prizeOf(row: MissedRow, way: number, times = 1): Reward[] {
    const [first, ...rest] = rewardsOf(row.item ?? '');
    return first ? [{ item: first.item, num: this.itemNum(row) }, ...rest].map(({ item, num }) => ({ item, num: num * times * way })) : [];
  }

  private get ticket(): number { return missedRows.row(TICKETS)?.needitem ?? 0; }

  costOf({ needitem, yb = 0 }: MissedRow, way: number, times: number): Cost[] {
    const all: Cost[] = [];
    if (way === Way.paid) all.push({ item: ItemResource.SPECIAL_EMONEY, num: yb * times });
    if (needitem) all.push({ item: this.ticket, num: times });
    return all;
  }

  /** Why so many times cannot be had back. */
  refusal(row: MissedRow, way: number, times = this.infoOf(row).uncompleteTimes): Refusal | undefined {
    if (times < 1 || times > this.infoOf(row).uncompleteTimes || (way === Way.paid && !row.yb)) return T.nothing;
    return shortOf(this.costOf(row, way, times));
  }

  /** Whether the player can have one back now: a missing ticket can be bought. */
  isInReach(row: MissedRow, way: number): boolean {
    if (this.infoOf(row).uncompleteTimes < 1 || (way === Way.paid && !row.yb)) return false;
    return !shortOf(
      this.costOf(row, way, 1).map((cost) =>
        cost.item === this.ticket && heldAmount(cost.item) < 1 ? { item: ItemResource.SPECIAL_EMONEY, num: TICKET_KNB } : cost,
      ),
    );
  }

  /** Asks for so many. Who lacks tickets is shown them in the mall. */
  take(row: MissedRow, way: number, times: number): boolean {
    const refusal = this.refusal(row, way, times);
    if (typeof refusal === 'object' && refusal.item === this.ticket) {
      Logics.shopLogic.open(ticketGoods);
      return false;
    }
    if (!can(refusal, 'tell') || !Logics.itemLogic.checkPackageCount(1, 'tell')) return false;
    once(() => this.proxy.toMissed(MissedAct.take, row.id, times, Number(way === Way.paid)));
    return true;
  }

  // ---- all at once

  /** Simply what takes no ticket; for KNB what has a price, as far as the player's tickets go. The time away is taken by itself. */
  allOf(way: number): MissedRow[] {
    const rows = this.rows().filter((row) => row.id !== AWAY && this.infoOf(row).uncompleteTimes > 0 && (way === Way.paid ? row.yb : !row.needitem));
    let tickets = heldAmount(this.ticket);
    return rows.filter((row) => {
      const needed = row.needitem ? this.infoOf(row).uncompleteTimes : 0;
      if (needed > tickets) return false;
      tickets -= needed;
      return true;
    });
  }
  priceOfAll(): number { return this.allOf(Way.paid).reduce((sum, row) => sum + (row.yb ?? 0) * this.infoOf(row).uncompleteTimes, 0); }

  getAll(way: number): void {
    const rows = this.allOf(way);
    const price = way === Way.paid ? [{ item: ItemResource.SPECIAL_EMONEY, num: this.priceOfAll() }] : [];
    if (!can(rows.length ? shortOf(price) : T.nothing, 'tell') || !Logics.itemLogic.checkPackageCount(1, 'tell')) return;
    // What finds no room is left over.
    once(() => rows.forEach((row) => this.proxy.toMissed(MissedAct.take, row.id, this.infoOf(row).uncompleteTimes, Number(way === Way.paid))));
  }

  /** Experience that the player can have back for nothing. */
  private missedExp(): number {
    const prizes = this.allOf(Way.normal).flatMap((row) => this.prizeOf(row, Way.normal, this.infoOf(row).uncompleteTimes));
    return prizes.reduce((sum, { item, num }) => (item === ItemResource.SPECIAL_EXP ? sum + num : sum), 0);
  }

  private waits(): number[] {
    return this.rows().filter((row) => row.id !== AWAY && (this.isInReach(row, Way.normal) || this.isInReach(row, Way.paid))).map(({ id }) => id);
  }

  private onAnswer({ param1, param2, param3, param4 }: Answer): void {
    if (param1 === MissedAnswer.record && missedRows.row(param2))
      this.activityInfos = { ...this.activityInfos, [param2]: { uncompleteTimes: param3, hasGain: param4 } };
    else if (param1 === MissedAnswer.away) {
      this.outLineTime = param2;
      this.activityInfos = { ...this.activityInfos, [AWAY]: { uncompleteTimes: Math.floor(param2 / HOUR_S), hasGain: 0 } };
      if (param2 > HOUR_S) openFirst('findresource', 'FindResourceExpView', () => void Common.dlgMgr.openByName('findresource', 'FindResourceExpView'));
    }
    this.dots.dataChanged();
    this.holidayDots.dataChanged();
    Common.evtMgr.dispatch(FindResourceEName.refreshView);
  }
}

type Answer = Record<'param1' | 'param2' | 'param3' | 'param4', number>;

class FindResourceProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = { [MISSED]: (answer: Answer) => this.told(answer) };

  constructor(private readonly told: (answer: Answer) => void) {
    super();
  }

  toMissed(act: number, ...values: number[]): void { this.act(MISSED, act, ...values); }
}

export const findResourceModule = new FindResourceModule();
