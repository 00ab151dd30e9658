import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { eventMap } from '#game/eventmap/EventMap';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { VipCardType } from '#game/player/VipCardType';
import { can } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { AbattoirProxy } from './AbattoirProxy';
import { AbattoirAct, type abattoirGain, type abattoirInfo } from './AbattoirRecords';
import { AbattoirCount, AbattoirTabString as T } from './AbattoirStringTable';

/** The event's state while one may enter. */
const OPEN = 2;

export const AbattoirEName = {
  refreshUI: CoreEName.getNext(),
  refreshkill: CoreEName.getNext(),
};

/** The slaughter field: deeds done there count up to a cap a day, and turn into merit. Later one press takes the place of the fight. */
export class AbattoirModule extends ModuleBase {
  readonly proxy = new AbattoirProxy(this);
  /** Deeds and kills of the day, and all kills ever. */
  dayarmnum = 0;
  daykillnum = 0;
  sumkill = 0;
  isSweep = false;
  /** The server has told how the day stands. */
  private isKnown = false;

  readonly event = eventMap({
    fun: GameFunNumber.ABATTOIR, maps: 'isAbattoirMap', open: [OPEN], trace: 'abattoir.AbattoirTraceView', exit: 'own', result: 'abattoir.AbattarLeaveDIalog',
    // Who has swept it has nothing left to do there: nobody calls him.
    checks: [() => (this.onlySweeps ? this.sweepRefusal() : undefined)],
    ask: () => this.proxy.queryAbttoirInfo(AbattoirAct.info),
    enter: () => this.proxy.queryAbttoirInfo(AbattoirAct.enter),
    leave: () => this.proxy.queryAbttoirInfo(AbattoirAct.leave),
  });

  override readonly dots = new Dots(
    GameFunNumber.ABATTOIR,
    { waits: () => this.isKnown && (this.onlySweeps ? !this.isSweep : this.event.isOpen && this.dayarmnum < this.cap) },
    AbattoirEName.refreshUI,
  );

  protected override registerUI(): void { this.event.register(); }

  /** The day's cap; the third card doubles it. */
  get cap(): number { return this.hasCard ? AbattoirCount.vipnum : AbattoirCount.novipnum; }
  get hasCard(): boolean { return Logics.vipCardLogic.hasCard(VipCardType.VIP_KING_CARD); }
  get abawaring(): boolean { return this.dots.has('waits'); }
  isActivityTime(): boolean { return this.event.isOpen; }

  /** Once camp warfare is open, the field is swept and no longer entered. */
  get onlySweeps(): boolean {
    const { CAMPWARFARE } = GameFunNumber;
    return Common.moduleMgr.featuresOf(CAMPWARFARE).length > 0 && Logics.distributeLogic.isFunctionOpen(CAMPWARFARE);
  }

  /** Why it cannot be swept now. */
  sweepRefusal(): string | undefined { return this.isSweep ? T.sweptToday : undefined; }

  enterMap(): void {
    if (!this.onlySweeps) this.event.enter();
    else if (can(this.sweepRefusal(), 'tell')) once(() => this.proxy.toSweep());
  }

  // ---- what the server tells

  onInfo({ state, endsAt, ...figures }: ValueOf<typeof abattoirInfo>): void {
    const wasOpen = this.event.isOpen;
    this.take(figures);
    this.isKnown = true;
    Logics.commonLogic.abattoirSweepTimes = Number(this.isSweep);
    this.event.setState(state, endsAt && TimeUtils.millSecondByTimeString(endsAt, 'YYYYMMDDhhmmss'));
    if (wasOpen && !this.event.isOpen && this.event.isStayInMap) this.event.finish(StringUtils.format(T.over, this.daykillnum, this.dayarmnum));
    this.tell();
  }

  onGain(figures: ValueOf<typeof abattoirGain>): void {
    this.take(figures);
    this.tell();
  }

  private take(figures: ValueOf<typeof abattoirGain>): void {
    const isKill = figures.daykillnum !== this.daykillnum;
    Object.assign(this, figures);
    if (isKill) Common.evtMgr.dispatch(AbattoirEName.refreshkill);
  }

  private tell(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(AbattoirEName.refreshUI);
  }
}

export const abattoirModule = new AbattoirModule();
