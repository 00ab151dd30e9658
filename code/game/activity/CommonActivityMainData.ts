import { EventDispatcher } from '#engine/EventDispatcher';
import { reportError } from '#engine/reportError';
import { Common } from '#game/Common';
import { Followed, type Follower, workOut } from '#game/data/Followed';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { PageSource } from '#game/module/PageHost';
import { MessageUtils } from '#game/utils/MessageUtils';
import { decimal, digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { OTHERSYSTEMTYPE } from './activityKinds';
import { functionRules } from './activityRules';
import { activityOf, type ActivityRow, indexOf } from './activityTables';
import type { Offer } from './claim';
import { calls, CommonActivityRewardData, isGift, isWaiting } from './CommonActivityRewardData';
import { answerForm, type Content, contentOf, isKnownContent, type Line, PACKS_PAGE, typeOf } from './contentTypes';
import { records } from './records';
import { ageOf, type AnswerForm, readAnswer } from './words';

const HOUR_MS = 3_600_000;
/** An answer comes within this time, or there is none. */
const ANSWER_MS = 3000;
/** Of contents without a page of their own. */
const LIST_PAGE = 'activity.ActivityListView';

/** What a main row says, under the names that screens read. */
const columns = {
  opentype: 0,
  openvalue: '',
  actionid: 0,
  stringid: 0,
  contenttype: 0,
  desc: '',
  param: '',
  item: '',
  sort: -1,
  layerdesc: 'l',
  infotype: 0,
  timetype: 0,
  infomodel: '',
  name: '',
  tabName: '',
  contentvalue: '',
  stamp: '',
  progress: 0,
  distributeid: 0,
  rankId: 0,
  model: '',
  tag: 0,
  param1: '',
  openvalue2: '',
  condition1: '',
  limittype: '',
  items1: '',
  giftcondition: '', giftcondition2: '', coupon: '',
};
const Described = EventDispatcher as new () => EventDispatcher & typeof columns;

/**
 * One timed activity: what its rows say, what the server last told of it, and what can be taken. The record stays the same
 * for the whole run; pages hold on to it and hear "commonMaindataChanged".
 */
export class CommonActivityMainData extends Described implements Follower {
  static readonly CHANGED = 'commonMaindataChanged';

  fun = 0;
  openTime = 0;
  endTime = 0;
  myvalue = 0;
  myvalue2 = 0;
  myvalue3 = 0;
  /** The server's first day, as YYMMDD, where an answer tells it. */
  openServerTime = -1;
  /** So many reward rows can be taken now. */
  canGainCount = 0;
  /** Whether some of that costs no money: what only could be bought calls nobody from afar. */
  hasGift = false;
  /** Whose state was asked for since the login, or since midnight: its own, and that of activities joined to it. */
  private readonly asked = new Set<number>();
  /** Who of them has answered since its values began anew, and how long that is waited for. */
  readonly #heard = new Set<number>();
  #heardByMs = 0;
  /** Activities whose rows and answers belong to this one, and the content that says how they answer. */
  private readonly joined = new Map<number, number>();
  private listed: { startTime: number; endTime: number } | undefined;
  private isDescribed = false;
  private readonly rows = new Map<number, CommonActivityRewardData>();
  private order: readonly CommonActivityRewardData[] = [];
  private nextMomentMs = Infinity;
  private momentTask = -1;
  /** Whether it ran at the last count. */
  private isOn = false;
  /** Its rows or its window are others than at the last count. */
  isStale = true;

  /** The number in the names of its pictures, behind its function's. */
  get pictureId(): number {
    return this.id;
  }

  constructor(readonly id: number) {
    super();
    Object.assign(this, columns);
  }

  get content(): Content {
    return contentOf(this.contenttype, this.id);
  }

  /** Its page, and what that finds in its `data`. */
  get page(): { page: PageSource; data: object } {
    const { panels, panel = LIST_PAGE, data } = this.content;
    return { page: panels?.[this.fun] ?? panel, data: data?.(this) ?? this };
  }

  /** Takes one row of the table, the main row first. Each counts once, however often it comes. */
  fromConfig(row: ActivityRow): void {
    const activity = activityOf(row.id);
    if (indexOf(row.id) === 0) {
      if (!this.isDescribed) this.describe(row);
      else if (activity !== this.id) this.joined.set(activity, typeOf(activity, row.contenttype, this.fun) ?? this.contenttype);
    } else if (!this.rows.has(row.id)) {
      this.rows.set(row.id, new CommonActivityRewardData(this, row));
      this.order = [...this.rows.values()].sort((a, b) => a.id - b.id);
      this.isStale = true;
    }
  }

  /** When it runs by the list of all times. An answer may know better, until the list says something else. */
  setWindow(window: { startTime: number; endTime: number }): void {
    const { startTime, endTime } = window;
    const before = this.listed;
    if (before?.startTime === startTime && before.endTime === endTime) return;
    this.listed = { startTime, endTime };
    this.openTime = startTime;
    this.endTime = endTime;
    this.isStale = true;
    // It runs once more, and begins anew. The client's clock may be a little behind.
    if (before && before.startTime !== startTime && before.endTime <= Math.max(startTime, Common.timMgr.serverTime)) this.forget();
  }

  /** A rule that works with values of another activity than its own hears of its answers too. */
  follow(): this {
    told.read(this);
    return this;
  }

  rewards(): readonly CommonActivityRewardData[] {
    told.read(this);
    return this.order;
  }

  /** What its page lists now, in its order. */
  lines(): readonly Line[] {
    const { lines, order } = this.content;
    const all = lines?.(this) ?? this.rewards().filter((row) => row.checkCanView()).map((row) => row.line());
    return order?.(all) ?? all;
  }

  /** Whether it sells something for money. */
  get isSold(): boolean {
    const { lines, steps } = this.content;
    const isForMoney = ({ money }: Partial<Offer>): boolean => Boolean(money);
    const isAnyLine = lines ? lines(this).some(({ parts }) => parts.some(isForMoney)) : this.rewards().some((row) => row.checkCanView() && row.isSold);
    return isAnyLine || (steps?.(this).some(isForMoney) ?? false);
  }

  rewarsMap(rowId: number): CommonActivityRewardData | undefined {
    return this.rows.get(rowId);
  }

  /** The row with a number within the activity, or within one that is joined to it. */
  rowAt(index: number, activity = this.id): CommonActivityRewardData | undefined {
    return this.rows.get(100 * activity + index);
  }

  /** Which of three sets of rows is for a server of this age: 1, 2 or 3. */
  getDayPage(): number {
    return ageOf(this);
  }

  /** Asks the server for its state. */
  queryInfo(activity = this.id): void {
    const { ask = [undefined] } = this.contentFor(activity);
    this.asked.add(activity);
    if (typeof ask === 'function') ask(this);
    else for (const kind of ask) Game.commander.msgAction.toQueryCommonActInfo(this.actionid, activity, kind);
  }

  /** Asks for what has not been asked for yet. */
  askOnce(activity: number): void {
    if (this.asked.has(activity)) return;
    if (!this.#heard.has(activity)) this.awaitAnswer();
    this.queryInfo(activity);
  }

  private awaitAnswer(): void { this.#heardByMs = Common.timMgr.serverTime + ANSWER_MS; }

  /** What was taken is still to be told: until then nothing is offered. */
  get isUntold(): boolean {
    // More is left where the clock was set back meanwhile.
    const leftMs = this.#heardByMs - Common.timMgr.serverTime;
    return (
      leftMs > 0 &&
      leftMs <= ANSWER_MS &&
      [this.id, ...this.joined.keys()].some((activity) => this.isAwaited(activity)) &&
      !this.isPast(this.#heardByMs)
    );
  }

  /** Who asks in a way of his own knows by himself. */
  private isAwaited(activity: number): boolean {
    return !this.#heard.has(activity) && typeof this.contentFor(activity).ask !== 'function';
  }

  private contentFor(activity: number): Content { return contentOf(this.joined.get(activity) ?? this.contenttype, activity); }

  /** What comes next asks the server again. */
  askAgain(): void {
    this.asked.clear();
  }

  /** A new login or day: the server tells all values anew, and does not tell those that are 0. */
  forget(): void {
    this.askAgain();
    this.#heard.clear();
    this.awaitAnswer();
    this.myvalue = this.myvalue2 = this.myvalue3 = 0;
    Object.assign(this, this.content.state?.(this));
    for (const row of this.order) row.forget();
    this.checkRewardCanGain();
  }

  /** The fields of an answer behind the activity's number. */
  onServerInfo(fields: readonly string[], activity = this.id, form?: AnswerForm): void {
    const { openTime, endTime, isUntold: wasUntold } = this;
    this.#heard.add(activity);
    const rows = this.joined.size ? this.order.filter(({ id }) => activityOf(id) === activity) : this.order;
    const type = this.joined.get(activity) ?? this.contenttype;
    if (!form && fields.length < (contentOf(type, activity).least ?? 0)) return this.checkRewardCanGain();
    const isChanged = readAnswer(form ?? answerForm(type, { id: activity, fun: this.fun }), this, fields, rows);
    this.content.told?.(this, fields);
    if (isChanged || wasUntold) this.dispatchChangeEvent();
    this.checkRewardCanGain();
    if (this.openTime !== openTime || this.endTime !== endTime) Logics.funnyActLogic.onRunning();
  }

  /** Whether all of its rows were taken, with what a pass adds to them. */
  checkAll(): boolean {
    return this.order.every((row) => row.isOver());
  }

  /** Counts what can be taken. Of all that the rules read elsewhere, and of moments they name, it hears by itself. */
  checkRewardCanGain(): void {
    const { canGainCount: before, hasGift: hadGift } = this;
    let isChanged = false;
    this.hasGift = false;
    this.isStale = false;
    this.canGainCount = workOut(this, () => {
      try {
        const { window } = this.content;
        if (window) [this.openTime, this.endTime] = timesOf(window(this));
        const values = Object.entries(this.content.follows?.(this) ?? {});
        isChanged = values.some(([name, value]) => !Object.is((this as Record<string, unknown>)[name], value));
        Object.assign(this, Object.fromEntries(values));
        if (this.content.shown?.(this) === false || this.isUntold) return 0;
        const lines = this.content.lines?.(this);
        const waiting = lines
          ? lines.filter(({ parts, calls: mayCall = true }) => mayCall && parts.some(isWaiting))
          : this.order.filter((row) => row.checkCanGain());
        const more = this.content.more?.(this) ?? 0;
        const others = this.readySteps() + Logics.funnyActLogic.extraDots(this.id);
        // A spin that only real money pays is none.
        const isSold = more > 0 && this.content.wheel?.spin(this).money !== undefined;
        this.hasGift = others > 0 || (more > 0 && !isSold) || waiting.some((one) => (typeof one.parts === 'function' ? one.parts() : one.parts).some(isGift));
        return waiting.length + others + more;
      } catch (error) {
        // One broken row costs no other activity its dot.
        reportError(`the activity ${this.id} of function ${this.fun} cannot be counted`, error);
        return 0;
      }
    });
    this.watchClock();
    const wasOn = this.isOn;
    // Some run by what other features publish.
    this.isOn = workOut(this, () => Logics.funnyActLogic.isRunning(this));
    if (isChanged || this.canGainCount !== before) this.dispatchChangeEvent();
    else if (this.hasGift !== hadGift) {
      told.changed(this);
      Logics.funnyActLogic.updateNotify(this.fun, this.id);
    }
    const { window, shown } = this.content;
    if (this.isOn !== wasOn && (window || shown || functionRules[this.fun]?.stays)) Logics.funnyActLogic.onRunning();
  }

  /** Counts if there is a reason to: what its rules have read tells by itself. */
  countAgain(): void {
    if (this.isStale || this.isOn !== Logics.funnyActLogic.isRunning(this)) this.checkRewardCanGain();
  }

  /** Counts again, and pages are drawn again in any case: one thing may have come while another went. */
  refresh(): void {
    this.checkRewardCanGain();
    this.dispatchChangeEvent();
  }

  /** Something that the rules have read is another one now. */
  dataChanged(): void {
    Logics.funnyActLogic.recountSoon(this);
  }

  /** Whether it is now from one hour of the server's day until another. */
  isBetween(fromHour: number, toHour: number): boolean {
    const today = Common.timMgr.getTargetTime(0);
    return this.isPast(today + fromHour * HOUR_MS) && !this.isPast(today + toHour * HOUR_MS);
  }

  /** Whether the server's clock has passed a moment. While it has not, the rows are counted again at that moment. */
  isPast(momentMs: number): boolean {
    if (Common.timMgr.serverTime >= momentMs) return true;
    this.nextMomentMs = Math.min(this.nextMomentMs, momentMs);
    return false;
  }

  dispatchChangeEvent(): void {
    this.event(CommonActivityMainData.CHANGED);
    told.changed(this);
    Logics.funnyActLogic.updateNotify(this.fun, this.id);
  }

  /** Whether a row is the next target of its group: its words stand there, and only there. */
  getShowDescId(row: CommonActivityRewardData): boolean {
    const value = Number(row.condition1) === 1 ? this.myvalue2 : this.myvalue;
    const next = this.order.find((one) => one.condition1 === row.condition1 && !one.checkAcheive() && !one.checkHasGain() && Number(one.condition) > value);
    return next === row;
  }

  /** The line above the page that tells how far the player is. */
  getInfoString(): string {
    const { values, words = '' } = this.content.banner ?? {};
    const told = values?.(this) ?? this.infoValue();
    if (told === '') return told;
    // Some recharges come to parts of a unit.
    const written = [told].flat().map((value) => (Number.isInteger(value) ? digits(value) : decimal(value)));
    return StringUtils.format(this.infomodel || words, ...written);
  }

  private describe(row: ActivityRow): void {
    this.isDescribed = true;
    this.fun = row.fun;
    for (const name of Object.keys(columns) as (keyof typeof columns)[]) {
      const cell = (row as unknown as Record<string, unknown>)[columnOf[name] ?? name];
      (this as Record<string, unknown>)[name] = isFilled(cell) ? cell : columns[name];
    }
    this.contenttype = typeOf(this.id, this.contenttype, this.fun) ?? 0;
    this.infotype ||= Number(hasBanner(this.content));
    if (this.layerdesc !== 'r') this.layerdesc = 'l';
    this.desc = MessageUtils.formatString(this.desc);
    Object.assign(this, this.content.state?.(this));
    this.content.hears?.((fields, form) => this.onServerInfo(fields, this.id, form), this);
  }

  private readySteps(): number {
    return (this.content.steps?.(this) ?? []).filter(calls).length;
  }

  private infoValue(): number {
    const type = this.order[0]?.conditiontype ?? 0;
    if (!type || type === OTHERSYSTEMTYPE.DURACT_RECHARGEYUANBAO) return this.myvalue;
    if (type === OTHERSYSTEMTYPE.TODAYRECHARGENUM) return Logics.rechargeLogic.dailyRechargeRMB;
    return type === OTHERSYSTEMTYPE.YUANBAO ? Game.player.baseemoney : Math.floor(this.myvalue / 100);
  }

  private watchClock(): void {
    Common.timMgr.clearTask(this.momentTask);
    if (this.nextMomentMs < Infinity) this.momentTask = Common.timMgr.setMoment(this, this.refresh, this.nextMomentMs);
    this.nextMomentMs = Infinity;
  }
}

records.make = (activity, contenttype, fun) => (isKnownContent(typeOf(activity, contenttype, fun)) ? new CommonActivityMainData(activity) : undefined);

/** Pages that work with the rows of an activity are drawn again after its answers. */
const told = new Followed<CommonActivityMainData>();

/** Packs, and what has words of its own for it, have a banner also where the table names none: there alone the time that is left is told. */
const hasBanner = ({ panel, banner: { time, words } = {} }: Content): boolean => Boolean(words) || panel === PACKS_PAGE || (!panel && Boolean(time));

const timesOf = (window: { startTime: number; endTime: number } | undefined): [openTime: number, endTime: number] => [
  window?.startTime ?? 0,
  window?.endTime ?? 0,
];

/** Members that are called otherwise in the table. */
const columnOf: Partial<Record<keyof typeof columns, keyof ActivityRow>> = { param: 'items', item: 'items', layerdesc: 'descstring', rankId: 'rank' };

const isFilled = (cell: unknown): boolean => cell !== undefined && cell !== null && cell !== '';
