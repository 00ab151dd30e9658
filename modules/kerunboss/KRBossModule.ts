import { CoreEName } from '#core/EName';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { can, heldAmount } from '#game/shop/costs';

const SORT = 101;
/** Free tries a day, and as many for tickets. */
const TRIES = 6;
/** Among the targets of the paid assistant. */
const PLACE = 4;
export const TICKET = 960_000_402;

export const KREName = {
  /** The tries have changed. */
  shoushibossTimeschange: CoreEName.getNext(),
};

/** Kerun bosses: islands in layers, and six tries a day. Who has used them up must leave. */
export class KRBossModule extends BaseFightBossLogic {
  /** Tries used and bought today. */
  times = 0;
  recoverTimes = 0;

  constructor() {
    super({
      fun: GameFunNumber.KERUNBOSS, has: (_row, sort) => sort === SORT, alwaysOpen: 1, order: 'best', place: PLACE, returns: true,
      tries: () => this.left, exit: { seconds: 30, view: 'kerunboss.KRBossExitDialog' },
    });
  }

  get left(): number { return TRIES + this.recoverTimes - this.times; }
  get buyable(): number { return TRIES - this.recoverTimes; }
  /** How many tickets can be used now. */
  get mostTickets(): number { return Math.min(this.buyable, heldAmount(TICKET)); }

  /** Opens the dialog that turns tickets into tries, or shows where to get some. */
  openTickets(): void {
    const item = Logics.itemLogic.getItemByType(TICKET);
    if (item) Common.dlgMgr.openByName('kerunboss', 'KRBossBuyItemDialog', item);
    else can({ item: TICKET, num: 1 }, true);
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.bossTimesInfo, this.onTimes);
  }

  private onTimes(sort: number, used: number, bought: number): void {
    if (sort !== SORT) return;
    this.times = used;
    this.recoverTimes = bought;
    Logics.commonLogic.setTodayBossKillNum(SORT, used);
    this.recount();
    Common.evtMgr.dispatch(KREName.shoushibossTimeschange);
  }

  protected override recount(): void {
    super.recount();
    const { commonLogic } = Logics;
    commonLogic.kerunBossTimes = this.left;
    commonLogic.kerunBossCurLayer = this.top;
    commonLogic.krBossInfo = commonLogic.helperBossArr[PLACE] ?? [];
  }
}

export const krBossModule = new KRBossModule();
