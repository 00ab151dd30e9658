import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { type Follower, workOut } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, maybeText, num, type RowOf, table, text } from '#game/data/table';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { can, type Refusal } from '#game/shop/costs';
import { TimeUtils } from '#game/utils/TimeUtils';
import type { Sprite } from '#engine/Sprite';
import { hoursAt, nextHoursAt } from './eventHours';

/** The events of each day: "12:00:00-12:30:00", and the functions behind them. */
const hallRows = table('dailyactivities', {
  id: num,
  name: text,
  time: text,
  weekdays: maybeText,
  serverdays: maybeText,
  type: maybeNum,
  functionid: maybeNum,
  distributeid: maybeNum,
  distribute: maybeNum,
  uisuffix: maybeText,
});
type HallRow = RowOf<typeof hallRows>;

/** Where the three-against-three arena is entered. */
const ARENA_GATE = { map: MapIdConst.MAINCITY_MAPID, column: 225, row: 207 };
const CAMP_HERALD = 115;
const SUNDAY = 7;
/** Nobody is called for the end. */
const TOO_LATE_S = 120;

/** One event of the day. */
export class HallEvent {
  constructor(readonly config: HallRow) {}

  get id(): number {
    return this.config.id;
  }

  /** When it runs, today or next, in milliseconds; 0 and 0 when it comes no more. */
  get window(): readonly [from: number, to: number] {
    const hours = hoursAt(this.config, today());
    return hours ? [hours.startTime, hours.endTime] : [0, 0];
  }

  /** Seconds until it opens again, be it tomorrow; `Infinity` when it comes no more. */
  get returnsIn(): number {
    const { startTime = Infinity } = nextHoursAt(this.config, today()) ?? {};
    return Math.ceil((startTime - Common.timMgr.serverTime) / 1000);
  }

  get isOpen(): boolean {
    const [from, to] = this.window;
    const { serverTime } = Common.timMgr;
    return from <= serverTime && serverTime < to;
  }

  /** Seconds until it opens; 0 and less once it has today. */
  get openOverTime(): number {
    return Math.ceil((this.window[0] - Common.timMgr.serverTime) / 1000);
  }

  /** Seconds until it ends. */
  get endOverTime(): number {
    return Math.ceil((this.window[1] - Common.timMgr.serverTime) / 1000);
  }
}

function today(): Parameters<typeof hoursAt>[1] {
  const { timMgr } = Common;
  return {
    nowMs: timMgr.serverTime,
    midnightMs: timMgr.getTargetTime(0),
    weekday: TimeUtils.timesToZone().weekday || SUNDAY,
    serverDay: timMgr.openServerDay,
  };
}

/** Its features that are still to come: they know what keeps the player out. */
const missingFor = ({ config: { distributeid = 0 } }: HallEvent): string[] =>
  Common.moduleMgr.featuresOf(distributeid).filter((name) => !Common.moduleMgr.hasModule(name));

type EnterCard = Sprite & { data?: HallEvent };

/** The events of the day: when each opens, and the card that calls the player to it. */
export class ActHallLogic extends LogicBase implements Follower {
  /** In the order of the table. */
  actDataArr: readonly HallEvent[] = [];
  actDataMap: Readonly<Record<number, HallEvent | undefined>> = {};

  /** By function: what keeps the player out, such as having no guild. */
  private readonly bars = new Map<number, () => Refusal | undefined>();

  private readonly card = new SingleView<EnterCard>('acthall', 'ActHallEnterView', (view) => Logics.mainScreenLogic.addViewClean(view));
  private called: HallEvent | undefined;
  /** Events that the player has been called to today. */
  private readonly told = new Set<number>();
  private momentTask = -1;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.server_time_init, this, this.followClock);
  }

  override loginOk(): void {
    this.actDataArr = hallRows.rows().map((row) => new HallEvent(row));
    this.actDataMap = Object.fromEntries(this.actDataArr.map((event) => [event.id, event]));
  }

  override midNight(): void {
    // One that runs over midnight has called already.
    for (const id of this.told) if (!this.actDataMap[id]?.isOpen) this.told.delete(id);
  }

  protected override newDay(): void { this.followClock(); }

  /** The feature of an event is there, and says what keeps the player out; followed. */
  setBar(fun: number, bar: () => Refusal | undefined): void {
    this.bars.set(fun, bar);
    this.dataChanged();
  }

  /** Another level, a guild, a feature that has come: what has decided the calls so far is another one now. */
  dataChanged(): void {
    frames.callLater(this, this.callNext);
  }

  /** The player has seen an event's card, or follows it. */
  tryCloseViewEnter(id: number): void {
    if (this.called?.id !== id) return;
    this.called = undefined;
    this.card.close();
    this.callNext();
  }

  /** The player is at the event of a function, however he came: nobody has to call him there any more. */
  came(fun: number): void {
    for (const { config, id, isOpen } of this.actDataArr) {
      if (config.functionid !== fun || !isOpen) continue;
      this.told.add(id);
      this.tryCloseViewEnter(id);
    }
  }

  /** Somebody waits for the player at the event of a function: he is called there once more, whatever has become of the first call. */
  callAgain(fun: number): void {
    for (const { config, id } of this.actDataArr) if (config.functionid === fun) this.told.delete(id);
    this.callNext();
  }

  /** To the gate of the three-against-three arena: its window opens there, unless the player comes for something else. */
  transFly(then = (): void => void DialogUtils.show(GameFunNumber.CROSSSERVER3v3)): void {
    Logics.mapLogic.flyTo(ARENA_GATE.map, ARENA_GATE.column, ARENA_GATE.row, then);
  }

  /** Leads the player to an event. */
  enter({ id, config: { functionid, distributeid } }: HallEvent): void {
    if (functionid === GameFunNumber.CROSSSERVER3v3) {
      // In a jump nobody can be led there: he reads so, and the call stays.
      if (!Logics.mapLogic.isCanFly(true)) return;
      this.transFly();
    } else if (functionid === GameFunNumber.CAMPWARFARE) {
      // Beside the herald, the herald's card stays until the player has talked to him.
      if (Logics.npcLogic.find(CAMP_HERALD)) return Logics.npcLogic.mapTalkTo(CAMP_HERALD);
      Logics.commonLogic.isNeedShanhaiDupJump = true;
      Logics.npcLogic.talkToNpcWithTask(CAMP_HERALD);
    } else DialogUtils.show(distributeid ?? 0);
    this.tryCloseViewEnter(id);
  }

  /** The player has pressed an event: he is led there, or reads why not. */
  follow(event: HallEvent): void {
    if (this.canEnter(event)) return this.enter(event);
    const { functionid = 0 } = event.config;
    if (!event.isOpen) can(StringTable.ACTIVITY_NOT_OPEN, 'tell');
    else can(Logics.distributeLogic.refusalOf(functionid) ?? this.barFor(functionid) ?? StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED, 'tell');
  }

  /** Whether the player can be led there now: it runs, the function is open to him, and somebody delivers it. */
  canEnter(event: HallEvent): boolean {
    return event.isOpen && this.concerns(event);
  }

  /** What keeps the player out of an event whose function is open to him. */
  barFor(fun: number): Refusal | undefined {
    return this.bars.get(fun)?.();
  }

  /** Whether the player can be led there once it opens. */
  concerns({ config: { functionid = 0, distributeid = 0 } }: HallEvent): boolean {
    if (!Logics.distributeLogic.isFunctionOpen(functionid) || !can(this.barFor(functionid))) return false;
    return functionid === GameFunNumber.CROSSSERVER3v3 || functionid === GameFunNumber.CAMPWARFARE || Common.moduleMgr.featuresOf(distributeid).length > 0;
  }

  /** Calls the player when an event opens, and comes again at the next moment when one opens or ends. */
  private followClock(): void {
    const { timMgr } = Common;
    // Until the server has told its time zone, it is another hour.
    if (!timMgr.openServerTime) return;
    const { serverTime } = timMgr;
    const next = Math.min(...this.actDataArr.flatMap(({ window }) => window).filter((moment) => moment > serverTime));
    timMgr.clearTask(this.momentTask);
    if (next < Infinity) this.momentTask = timMgr.setMoment(this, this.followClock, next);
    if (this.called && !this.called.isOpen) this.tryCloseViewEnter(this.called.id);
    else this.callNext();
    Common.evtMgr.dispatch(ModuleEvent.updateActNoticeView);
  }

  private callNext(): void {
    if (!Common.timMgr.openServerTime) return;
    const { called } = this;
    if (called) {
      if (workOut(this, () => this.canEnter(called))) return;
      // It was decided before its time, or he is kept out now; whoever gets in again is called again.
      this.told.delete(called.id);
      return this.tryCloseViewEnter(called.id);
    }
    const events = workOut(this, () => this.actDataArr.filter((one) => !this.told.has(one.id) && one.endOverTime > TOO_LATE_S && this.canEnter(one)));
    const event = events.find((one) => !missingFor(one).length);
    if (!event) {
      const missing = events.flatMap(missingFor);
      return Logics.progressLogic.afterFirstSteps(() => { for (const name of missing) Common.moduleMgr.loadModule(name, () => this.dataChanged()); });
    }
    this.told.add(event.id);
    this.called = event;
    this.card.show({ data: event });
  }
}
