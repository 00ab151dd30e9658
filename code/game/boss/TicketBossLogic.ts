import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { namedScreen, type ScreenName } from '#game/module/ScreenName';
import { can, heldAmount } from '#game/shop/costs';
import type { BossRow } from '#game/actors/actorTables';
import { BaseFightBossLogic, type BossForm, bossesOf } from './BaseFightBossLogic';
import { FightStringTable } from './FightStringTable';

/** Free tries a day, and as many for tickets. */
export const TRIES = 6;
const SECONDS_TO_LEAVE = 30;

interface Tickets {
  /** Of its monsters. */
  sort: number;
  ticket: number;
  /** The window where tickets are used, and the one for who has no try left. */
  uses: ScreenName;
  leaves: ScreenName;
  /** Goods of the mall that are offered to a player without a ticket; else he learns where to get one. */
  goods?: number;
}

/** A family whose bosses can be fought six times a day, and as often again for tickets. Who has used all of them up must leave. */
export abstract class TicketBossLogic extends BaseFightBossLogic {
  /** Tries used and bought today. */
  times = 0;
  recoverTimes = 0;
  private isCounted = false;

  constructor(form: Omit<BossForm, 'rows' | 'tries' | 'exit'>, readonly tickets: Tickets) {
    const { leaves, sort } = tickets;
    super({
      rows: bossesOf(sort),
      tries: { left: () => (this.isCounted ? this.left : undefined), more: { waits: () => this.mostTickets > 0, press: () => this.openTickets() } },
      exit: { seconds: SECONDS_TO_LEAVE, view: leaves }, ...form,
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.askAfterUse([this.tickets.ticket], () => this.ask());
  }

  /** Tries are spent on the best drops alone. */
  override candidates(): BossRow[] {
    const all = super.candidates();
    return all.filter(({ bomb = 0 }) => bomb === (all[0].bomb ?? 0));
  }

  get left(): number { return TRIES + this.recoverTimes - this.times; }
  get buyable(): number { return TRIES - this.recoverTimes; }
  /** How many tickets can be used now. */
  get mostTickets(): number { return Math.min(this.buyable, heldAmount(this.tickets.ticket)); }

  /** Opens the dialog that turns tickets into tries, or shows where to get some. */
  openTickets(): void {
    if (!can(this.buyable > 0 ? undefined : FightStringTable.TOO_MANY, 'tell')) return;
    const { uses, goods, ticket } = this.tickets;
    const item = Logics.itemLogic.getItemByType(ticket);
    if (item) Common.dlgMgr.openByName(...namedScreen(uses), item);
    else if (goods) Logics.shopLogic.open(goods);
    else can({ item: ticket, num: 1 }, 'tell');
  }

  /** The server tells the tries of some family. */
  protected onTimes(sort: number, used: number, bought: number): void {
    if (sort !== this.tickets.sort) return;
    this.times = used;
    this.recoverTimes = bought;
    this.isCounted = true;
    Logics.commonLogic.setTodayBossKillNum(sort, used);
    this.recount();
  }
}
