import { CoreEName, type EName } from '#core/EName';
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { frames } from '#engine/frames';
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import type { PlacePrize } from '#game/arena/ArenaModule';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { fightChecks, goFight } from '#game/dungeon/goFight';
import { DuplicateExitButton, mapTrace } from '#game/dungeon/mapPanels';
import type { Reward } from '#game/items/rewards';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import type { MapKind } from '#game/map/mapKindTable';
import { beginStay, endStay, leaveStay } from '#game/map/stay';
import { namedScreen, type ScreenName } from '#game/module/ScreenName';
import { ModuleEvent } from '#game/ModuleEvent';
import { openShared } from '#game/module/screens';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { once } from '#game/net/once';
import { can, type Refusal } from '#game/shop/costs';
import type { Driver } from '#game/task/DriverLogic';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { WorldEvent, type MapChangedInfo } from '#game/WorldEvent';
import { EventStringTable as T } from './EventStringTable';
import { nameOf } from './nameOf';
import { type PointPrize, prizeAfter } from './pointPrizes';

/** A line of a ranking: a player, a guild. */
export interface Standing {
  id: number;
  name: string;
  score: number;
  rank: number;
}

/** Whom all fight together, as the server last told. */
export interface EventBoss {
  type: number;
  life: number;
  maxLife: number;
}

/** One row a message. */
type RankNews = EName<[name: string, score: number, rank: number, id: number, ...more: number[]]>;

interface RankingForm {
  /** Who brings its rows, mostly `FightBossNotify.DAMAGERANKINFO`; left out, it comes as a whole (`setBest`). */
  rows?: RankNews;
  /** The caption of its tab, where there are several. */
  tab?: string;
  /** Of guilds: their names stand as they are. */
  ofGuilds?: true;
  /** Whose row is the player's own, where the server does not tell it by itself: his, his guild's. */
  own?(): number;
  /** Who has less does not stand in it yet. */
  least?(): number;
  /** Why it cannot be looked at yet. */
  refusal?(): Refusal | undefined;
  /** Somebody in it was pressed. */
  pick?(row: Standing): void;
}

/** How one event map differs from the others. It must say which map it has and how the player comes and goes. */
interface EventForm {
  /** The function behind it; its hours are those of `dailyactivities`. */
  fun: number;
  /** The kind of its maps, or its only map. */
  maps: MapKind | number;
  /** States in which one may enter, where the server tells them, or what else it tells of that. Left out, its hours decide. */
  open?: readonly number[] | (() => boolean);

  /** Asks the server: for the way in, for the way out, and for all that the feature shows. */
  enter(): void;
  leave(): void;
  ask?(): void;
  /** On its maps: asks for what changes there without a word of the server, such as how much life a boss has left. */
  again?(): void;
  /** Why it is closed, where more is to be said than its hours. */
  closed?(): string | undefined;
  /** What else may speak against going: a guild, a try. */
  checks?: readonly (() => Refusal | undefined)[];
  /** Why the player cannot go from where he stands: the day's hall calls him all the same. */
  stuck?(): string | undefined;

  /** Its rankings, each by a name of its own. The panel shows the first, or a tab for each. */
  rankings?: Readonly<Record<string, RankingForm>>;
  /** So many places of each are shown; 5 if not said. */
  places?: number;
  /** Prizes for points: their table, and the request for the next one. `byRow`: his own row counts these points, and comes sooner than they are told. */
  prizes?: { table: string; claim(): void; byRow?: true };
  /** His points have been told: what else they bring. */
  scored?(points: number, before: number): void;

  /** "feature.Screen": the panel on its maps. Left out, the stock one, with these words and the way to what is fought for. */
  trace?: ScreenName;
  words?(): string;
  boss?(): EventBoss | undefined;
  /** What the player can go to, by the captions of one or two buttons. */
  goals?: Readonly<Record<string, () => void>>;
  /** What the role goes for by himself. Left out, the first of its goals, or whoever is near. */
  begins?(): void;
  /** Its parts have a clock of their own: the panel tells how long all of it still lasts. */
  hasClock?: boolean;
  /** Its window of rules and prizes. */
  info?: { rules(): string; places?(): readonly PlacePrize[] };
  /** Its panel has the way out: there is no button beside it. */
  exit?: 'own';
  /** "feature.Screen": what is shown at the end, with an `EventResult`. Left out, the stock window. */
  result?: ScreenName;
  /** Seconds until the player is led out then; 10 if not said. */
  leavesIn?: number;
}

/** How it has ended for the player. */
export interface EventResult {
  event: EventMap;
  /** In words: the player's place, what he did. */
  readonly text: string;
  readonly rewards: readonly Reward[];
}

export const EventMapEName = {
  /** State, points, rows or prizes are others now. */
  changed: CoreEName.getNext<[fun: number]>(),
};

const PLACES = 5;
const LEAVES_S = 10;
/** The server's clock may be so much behind. */
const LATE_MS = 1500;
const AGAIN_MS = 5000;
const LOOK_MS = 1000;
/** Who has risen is put at his camp at about that moment, which ends every run. */
const LOOKS = 2;

/**
 * A timed event on a map of its own: when it is open, where the player stands, what his points bring, the panel there, the end
 * and the way out.
 *
 *     readonly event = eventMap({ fun: GameFunNumber.ABATTOIR, maps: 'isAbattoirMap', enter: () => this.proxy.enter(), leave: () => this.proxy.leave() });
 *     this.event.register();                         // in registerUI
 *     this.event.setState(2); this.event.setPoints(300, 1); this.event.finish('Hạng 3', rewards);   // as the server tells
 *
 * Whoever comes back after a lost line finds the same panel: all begins with the map, nothing with the press. Red dots that
 * read `isOpen`, `points` or `nextPrize` follow by themselves.
 */
export class EventMap extends LogicBase {
  private readonly followed = new Followed<'all'>();
  private told = { state: 0, endsAtMs: 0, points: 0, taken: 0 };
  private readonly tables = new Map<string, (Standing | undefined)[]>();
  private readonly own = new Map<string, Standing>();
  /** Rows of rankings that tell no own one, by ranking and id: after a new start of the page a player's guild is known later than its row. */
  private readonly heard = new Map<string, Standing>();
  private isInside = false;
  /** For the player himself, while others may still be at it. */
  isFinished = false;
  private leaving = -1;
  private clock = -1;
  private asking = -1;
  private looking = -1;
  /** For so many looks he has done nothing. */
  private idle = 0;

  constructor(readonly form: EventForm) {
    super();
  }

  /** From now on its panel and the way out follow by themselves, also on a map where the player stands already. */
  register(): void {
    for (const [name, { rows }] of Object.entries(this.rankings)) if (rows) Common.evtMgr.listen(rows, this, (...row) => this.onRow(name, row));
    Common.evtMgr.listen(FightBossNotify.DAMAGERANKINFOMINE, this, this.onOwnRow);
    Logics.actHallLogic.setBar(this.form.fun, () => this.bar);
    // An event of the day has begun or ended.
    Common.evtMgr.listen(ModuleEvent.updateActNoticeView, this, this.onHours);
    Common.moduleMgr.join(this);
    this.execute(WorldEvent.loginOk, []);
  }

  override loginOk(): void { this.onMapChanged(); }

  protected override newDay(): void { this.form.ask?.(); }

  // ---- questions

  private get now() {
    this.followed.read('all');
    return this.told;
  }

  get state(): number { return this.now.state; }
  get points(): number { return this.now.points; }
  get isStayInMap(): boolean { return this.isInside; }

  /** Those that have passed for good are left out. */
  private get hours() { return Logics.actHallLogic.actDataArr.filter(({ config, window: [, to] }) => config.functionid === this.form.fun && to > 0); }

  get isOpen(): boolean {
    const { state, endsAtMs } = this.now;
    const { open } = this.form;
    if (typeof open === 'function') return open();
    // Outside its hours the server may have begun it all the same.
    return open?.includes(state) ?? (this.hours.some((event) => event.isOpen) || (state > 0 && endsAtMs > Common.timMgr.serverTime));
  }

  /** It has ended before its time: the server tells a state behind the open ones. */
  get isDecided(): boolean {
    const { open } = this.form;
    return typeof open === 'object' && this.now.state > Math.max(...open) && this.hours.some((event) => event.isOpen);
  }

  /** What keeps the player out while others fight there. */
  private get bar(): Refusal | undefined {
    if (this.isDecided) return this.closed;
    for (const check of this.form.checks ?? []) {
      const refusal = check();
      if (!can(refusal)) return refusal;
    }
    return undefined;
  }

  /** Why it is closed now, with the hours of the day. */
  get closed(): string | undefined {
    if (this.isOpen) return undefined;
    const own = this.form.closed?.();
    if (own) return own;
    return this.hoursText ? StringUtils.format(T.opensAt, this.hoursText) : T.closed;
  }

  /** Its next hours, or those under way; they may be those of another day. */
  get window(): readonly [from: number, to: number] | undefined { return this.hours.find((event) => event.isOpen)?.window ?? this.hours[0]?.window; }

  /** "16:00 – 16:30", with the weekday when it is not today; empty for an event without hours. */
  get hoursText(): string {
    return this.hours.map(({ config, window: [from] }) => {
      const hours = config.time.split('-').map((time) => time.slice(0, 5)).join(' – ');
      return from < Common.timMgr.getTargetTime(1) ? hours : `${hours} ${T.weekdays[TimeUtils.timesToZone(from).weekday]}`;
    }).join(', ');
  }

  /** When it ends, or its present part does, in server time; 0 for not known. */
  get endsAtMs(): number { return this.now.endsAtMs || (this.hours.find((event) => event.isOpen)?.window[1] ?? 0); }

  /** When all its parts are over. What has begun outside its hours ends with the present one. */
  get closesAtMs(): number { return this.hours.find((event) => event.isOpen)?.window[1] ?? this.endsAtMs; }

  /** How long it lasts: "Còn lại: 08:57". What the server has begun outside its hours may have no end that is known. */
  get leftText(): string {
    if (this.isFinished) return T.over;
    const left = (this.form.hasClock ? this.closesAtMs : this.endsAtMs) - Common.timMgr.serverTime;
    if (left > 0) return StringUtils.format(T.left, TimeUtils.formatTimeSec2(Math.ceil(left / 1000)));
    return this.isOpen ? T.runs : T.waits;
  }

  /** The best of a ranking, by place; a place that nobody has told of is empty. */
  best(ranking = this.first): readonly (Standing | undefined)[] {
    return listOf(this.form.places ?? PLACES, (i) => this.tables.get(ranking)?.[i]);
  }

  /** A ranking that comes as a whole has no own row: there the usual one tells how the player stands. */
  mine(ranking = this.first): Standing | undefined {
    const { own, rows } = this.rankings[ranking] ?? {};
    return this.heard.get(`${ranking} ${own?.()}`) ?? this.own.get(rows ? ranking : this.first);
  }

  private get rankings(): Readonly<Record<string, RankingForm>> { return this.form.rankings ?? {}; }
  private get first(): string { return Object.keys(this.rankings)[0]; }

  /** The names of those that have a tab, with its caption. */
  get tabs(): [ranking: string, caption: string][] { return Object.entries(this.rankings).flatMap(([name, { tab }]) => (tab ? [[name, tab]] : [])); }

  /** What the next points bring; with all taken, the last prize. Nothing where there are none. */
  get nextPrize(): PointPrize | undefined {
    const { points, taken } = this.now;
    return this.form.prizes && prizeAfter(this.form.prizes.table, taken, points);
  }

  // ---- presses

  /** Goes there, or tells why not. */
  enter(by?: Driver): boolean {
    // The player is there already, behind the window that calls him.
    if (this.isInside && this.isOpen) {
      Common.dlgMgr.closeAll();
      return true;
    }
    return goFight(
      [() => this.closed, ...(this.form.checks ?? []), () => this.form.stuck?.(), fightChecks.alive, fightChecks.mayFly],
      () => this.form.enter(),
      by,
    );
  }

  /** Without a question, as at its end; the button there asks by `leaveStay`. */
  leave(): void {
    if (this.isInside) this.form.leave();
  }

  /** What counts, and what places and points bring. */
  showInfo(): void { openShared('EventInfoDialog', this); }

  /** Takes the prize that the points have reached. */
  claim(): void {
    const { nextPrize: prize } = this;
    if (prize?.isReached && !prize.isTaken && can(fightChecks.room(cellsFor(prize.rewards))(), 'tell')) once(() => {
      this.form.prizes!.claim();
      this.form.ask?.();
    });
  }

  // ---- what the server tells

  /** `endsAtMs`: of this state, in server time. */
  setState(state: number, endsAtMs = 0): void {
    assign(this.told, { state, endsAtMs });
    this.beginAnew();
    this.followClock();
    this.changed();
  }

  /** Somebody's name in a ranking. */
  called(ranking: string, row: Standing): string { return this.rankings[ranking].ofGuilds ? row.name : nameOf(row); }

  /** The best of a ranking that comes as a whole. */
  setBest(ranking: string, rows: readonly (Standing | undefined)[]): void {
    this.tables.set(ranking, [...rows]);
    this.changed();
  }

  /** `taken`: how many of the prizes for points. */
  setPoints(points: number, taken = this.told.taken): void {
    const { points: before } = this.told;
    assign(this.told, { points: this.lasting(points, before), taken: this.lasting(taken, this.told.taken) });
    this.form.scored?.(this.told.points, before);
    this.changed();
  }

  /** Once it is over, and the player is no longer there to read his points, they count no more: also for him who has left before its end. */
  private beginAnew(): void {
    if (!this.isInside && !this.isOpen) assign(this.told, { points: 0, taken: 0 });
  }

  /** What the player has made there. Who still stands there when it is over reads it, also where the server begins anew. */
  lasting(now: number, before: number): number { return this.isInside && !this.isOpen ? Math.max(now, before) : now; }

  /** It is over: the player reads how he did, wherever he stands by then, and is led out. */
  finish(text: string, rewards: readonly Reward[] = []): void { this.finishWith(() => ({ text, rewards })); }

  /** The same for words that the last rows of a ranking change: they may come after the end. */
  finishWith(words: () => Pick<EventResult, 'text' | 'rewards'>): void {
    const result: EventResult = { event: this, get text() { return words().text; }, get rewards() { return words().rewards; } };
    Common.dlgMgr.openByName(...namedScreen(this.form.result ?? 'common.EventResultDialog'), result);
    this.leaveSoon();
  }

  /** Whatever closes the window of the result, and whether there is one: nobody stays. */
  leaveSoon(): void {
    this.isFinished = this.isInside;
    Common.timMgr.clearTask(this.leaving);
    if (this.isInside) this.leaving = Common.timMgr.setTimeout(this, this.leave, 1000 * this.leavesIn);
  }

  get leavesIn(): number { return this.form.leavesIn ?? LEAVES_S; }

  private onRow(ranking: string, [name, score, rank, id]: readonly [name: string, score: number, rank: number, id: number, ...more: number[]]): void {
    const { places = PLACES } = this.form;
    const { least, own } = this.rankings[ranking];
    if (!this.isInside || score < (least?.() ?? 0)) return;
    if (id && own) this.heard.set(`${ranking} ${id}`, { id, name, score, rank });
    if (!(rank >= 1 && rank <= places)) return this.changed();
    const rows = this.tables.get(ranking) ?? [];
    // A player who has risen stands in his old place no more; names are no sign, two may have one.
    const before = rows.findIndex((row) => row?.id === id);
    if (before >= 0) rows[before] = undefined;
    rows[rank - 1] = { id, name, score, rank };
    this.tables.set(ranking, rows);
    this.changed();
  }

  /** Own rows come for all events alike. */
  private onOwnRow(name: string, score: number, rank: number, id: number): void {
    if (!this.isInside) return;
    this.own.set(this.first, { id, name, score, rank });
    if (this.form.prizes?.byRow) this.setPoints(score);
    this.changed();
  }

  /** What the feature's own words read is another now. */
  dataChanged(): void { this.changed(); }

  private onHours(): void {
    // The player may have stood there before its hour came or was known.
    if (this.isInside) Logics.actHallLogic.came(this.form.fun);
    this.followClock();
    this.changed();
  }

  /** How far it is the server tells when asked: also as it begins, goes on and ends, and on a new day. */
  private followClock(): void {
    const { timMgr } = Common;
    const moments = [this.told.endsAtMs, timMgr.getTargetTime(1), ...this.hours.flatMap(({ window }) => window)]
      .map((moment) => moment + LATE_MS)
      .filter((moment) => moment > timMgr.serverTime);
    timMgr.clearTask(this.clock);
    if (this.form.ask) this.clock = timMgr.setMoment(this, this.onMoment, Math.min(...moments));
  }

  private onMoment(): void {
    this.form.ask?.();
    this.followClock();
  }

  /** Once for all that comes within a frame: rankings come row by row. */
  private changed(): void { frames.callLater(this, this.tell); }

  private tell(): void {
    this.followed.changed('all');
    Common.evtMgr.dispatch(EventMapEName.changed, this.form.fun);
  }

  // ---- its maps

  /** Nobody stands idle there: the role goes by himself for what is fought for, unless the player has stopped him. */
  private look(): void {
    const { autoFightLogic, driverLogic } = Logics;
    const { begins, boss, goals = {} } = this.form;
    // Where the boss stands may be told a moment later.
    const isOn = this.isOpen && !this.isFinished && (!boss || boss() !== undefined) && autoFightLogic.autoFight && autoFightLogic.strikesBack;
    const isIdle = isOn && !driverLogic.isBusy && !driverLogic.isAtWork && !driverLogic.isHeld('choose');
    this.idle = isIdle ? this.idle + 1 : 0;
    if (this.idle < LOOKS) return;
    const go = begins ?? Object.values(goals)[0] ?? (() => autoFightLogic.star());
    go();
  }

  override onMapChanged(info?: MapChangedInfo): void {
    const { maps, trace = 'common.EventTraceView', exit, ask, again } = this.form;
    const was = this.isInside;
    this.isInside = typeof maps === 'number' ? Logics.mapLogic.mapId === maps : Logics.mapLogic[maps]();
    if (this.isInside) {
      Logics.actHallLogic.came(this.form.fun);
      if (info && !was) Common.dlgMgr.closeAll(Logics.mapLogic.leftAtMs);
      beginStay(this, { leave: () => this.leave(), givesUp: () => (this.isOpen && !this.isFinished ? T.goesOn : undefined) });
      if (exit !== 'own') DuplicateExitButton.show(this, () => leaveStay());
      mapTrace.show(this, trace, { eventMap: this });
      if (info && !was) ask?.();
      if (was) return;
      if (again) this.asking = Common.timMgr.setInterval(this, again, AGAIN_MS);
      // Who has come has set out for a fight.
      Logics.autoFightLogic.strikesBack = true;
      this.looking = Common.timMgr.setInterval(this, this.look, LOOK_MS);
    } else if (was) {
      this.isFinished = false;
      this.beginAnew();
      for (const task of [this.asking, this.looking]) Common.timMgr.clearTask(task);
      DuplicateExitButton.hide(this);
      endStay(this);
      mapTrace.hide(this);
      Common.timMgr.clearTask(this.leaving);
      this.tables.clear();
      this.own.clear();
      this.heard.clear();
      this.changed();
    }
  }
}

export const eventMap = (form: EventForm): EventMap => new EventMap(form);
