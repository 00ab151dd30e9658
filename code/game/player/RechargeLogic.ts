import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { attributeChange, PlayerAttrib } from './PlayerAttrib';

/** The kind of unlock conditions that ask for today's recharge. */
const DAILY_RECHARGE = 37;
const NONE: Bought = { today: 0, ever: 0 };

/** How often a product was paid for. */
interface Bought {
  today: number;
  ever: number;
}

/** What the player recharged and spent, today and on the days before. */
export class RechargeLogic extends LogicBase {
  dailyRecharge = 0;
  dailyCost = 0;
  /** A second total of today; the server tells what counts. */
  dailyRecharge2 = 0;
  /** Real money of the six days before today, yesterday first. */
  oldrechargearr: number[] = [];

  private readonly products = new Followed<number>();
  private readonly totals = new Followed<'today'>();
  /** By product; not every server tells them. */
  private counts: Record<number, Bought | undefined> | undefined;
  /** What was paid for from here, by product: the server's day of the last time. It stands in for counts that are not told. */
  private paid: Record<number, number | undefined> = {};
  /** The last product that he has set out to pay for. */
  private ordered = 0;
  /** KNB that he had when it was last looked at. */
  private knb = 0;

  constructor() {
    super();
    Common.evtMgr.listen(attributeChange(PlayerAttrib.ATTRIB_PAYAMOUNT), this, this.onPaid);
    Common.evtMgr.listen(attributeChange(PlayerAttrib.ATTRIB_EMONEY), this, this.onKnb);
  }

  override loginOk(): void {
    this.knb = Game.player.baseemoney;
    Logics.sysClientControlLogic.load(ClientControlActionEnum.TYPE_PAIDPRODUCTS);
  }

  /** He sets out to pay for a product; whether he does, the sum of all that he has paid will tell. */
  order(product: number): void {
    this.ordered = product;
  }

  private onPaid(): void {
    if (this.ordered) {
      this.paid[this.ordered] = Common.timMgr.openServerDay;
      this.products.changed(this.ordered);
      this.ordered = 0;
      Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_PAIDPRODUCTS, Object.entries(this.paid).map((entry) => entry.join(':')).join());
    }
    this.askPaid();
  }

  loadPaid(text: string): void {
    this.paid = Object.fromEntries(text.split(',').filter(Boolean).map((entry) => entry.split(':').map(Number)));
    this.products.allChanged();
  }

  /** He has paid: the sums of it, and what he has bought, the server tells when asked. */
  askPaid(): void {
    Game.commander.msgAction.queryRecharge();
    Game.commander.msgAction.toQueryDailyRechargeAndCost();
    Game.commander.msgAction.queryBought();
    Logics.daBaoBiLogic.askFirsts();
    Common.evtMgr.dispatch(ModuleEvent.paid);
  }

  /** So it is with what he has spent today. */
  private onKnb(): void {
    const { baseemoney } = Game.player;
    if (baseemoney < this.knb) Game.commander.msgAction.toQueryDailyRechargeAndCost();
    this.knb = baseemoney;
  }

  /** How often a product was paid for, with money or spirit jade. Undefined where the server does not tell it: what can still be had is for it to say. */
  bought(product: number): Bought | undefined {
    this.products.read(product);
    return this.counts && (this.counts[product] ?? NONE);
  }

  /** Whether the first purchase of a product is behind him, or that of the day, as far as anybody knows. */
  isFirstOver(product: number, isDaily = false): boolean {
    const { today, ever } = this.bought(product) ?? { today: Number(this.paid[product] === Common.timMgr.openServerDay), ever: Number(product in this.paid) };
    return (isDaily ? today : ever) > 0;
  }

  /** Product 0 begins a new list: after a login, and at midnight. */
  onBought({ param1: product, param2: today, param3: ever }: ActionAnswer): void {
    if (product) {
      this.counts = { ...this.counts, [product]: { today, ever } };
      this.products.changed(product);
    } else {
      this.counts = {};
      this.products.allChanged();
    }
  }

  get dailyRechargeRMB(): number {
    this.totals.read('today');
    return this.dailyRecharge / 100;
  }

  /** May carry a fraction. */
  get dailyRechargeRMB2(): number {
    this.totals.read('today');
    return this.dailyRecharge2 / 100;
  }

  protected override newDay(): void { this.query(); }

  onDailyRechargeAndCost({ param1, param2, param3 }: ActionAnswer): void {
    this.dailyRecharge = param1;
    this.dailyCost = param2;
    this.dailyRecharge2 = param3;
    this.totals.changed('today');
    Logics.vipCardLogic.onEmoneyChange();
    Common.evtMgr.dispatch(ModuleEvent.dailyRecharge);
    Common.evtMgr.dispatch(ModuleEvent.commonConditionChange, DAILY_RECHARGE);
  }

  onOldDayRecharge({ param1, param2, param3, param4, param5, param6 }: ActionAnswer): void {
    this.oldrechargearr = [param1, param2, param3, param4, param5, param6].map((amount) => Math.floor(amount / 100));
    this.totals.changed('today');
  }

  /**
   * Whether `need` of real money was recharged since an activity began: a YYMMDD date, or milliseconds for kind 2.
   * No more than six days before today are known.
   */
  onActTimeRecharge(start: number, need: number, kind = 1): boolean {
    const startMs = kind === 2 ? start : TimeUtils.millSecondByTimeString(start, 'YYMMDD');
    const days = Math.floor((Common.timMgr.serverTime - startMs) / DAY_MS);
    const before = this.oldrechargearr.slice(0, Math.max(days, 0)).reduce((sum, amount) => sum + amount, 0);
    return need <= before + this.dailyRechargeRMB2;
  }

  private query(): void {
    Game.commander.msgAction.toQueryDailyRechargeAndCost();
    Game.commander.msgAction.toQueryOldDailyRechargeAndCost();
    Game.commander.msgAction.queryBought();
  }
}
