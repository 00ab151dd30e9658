import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import type { NotifyData } from '#game/mainscreen/NotifyData';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { MsgAction } from '#game/net/commands/MsgAction';
import { MsgString } from '#game/net/commands/MsgString';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import type { MapChangedInfo } from '#game/WorldEvent';
import { ACTIVITYID, OTHERSYSTEMTYPE } from './activityKinds';
import { functionRules } from './activityRules';
import { activityOf, type ActivityRow, activityRows, indexOf, operations } from './activityTables';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { records } from './records';
import { stageAnswers } from './stageAnswers';
import { systemValues } from './systemValues';
import { isToldLeft } from './timeLeft';

export interface ActivityWindow {
  startTime: number;
  endTime: number;
}

/** The activities of one function, which share an icon and a window. */
export interface ActivityGroup {
  /** Those that have run, by their number. */
  list: CommonActivityMainData[];
  isOpen: boolean;
  mapdata: Record<number, CommonActivityMainData>;
}

/** Texts of the first golden bodies, which their own feature reads. */
const GOLDEN_BODY_TEXT = 3187;
const GOLDEN_BODIES = [20100, 20101, 20102, 20103];
const NEVER_OPENED = 23300;
const THEMED_EVENT = 646;
const ISLAND_EVENT = 640;
/** Ends at the very moment that is told, not with that day. */
const ENDS_AT_ONCE = 473;
/** Activities that run whenever another one does. */
const runsWith: Readonly<Record<number, number | undefined>> = { 267: 268, 515: 517 };
/** More digits than a YYMMDD date has. */
const DATE_DIGITS = 6;
const GATHER_MS = 100;

/**
 * Knows which timed activities there are, when each runs and what the server has told of it. Begins and ends them at their
 * moments, keeps their functions' icons and dots, and carries claims out.
 */
export class FunnyActLogic extends LogicBase {
  /** When each activity runs, as the server told. */
  readonly actTimeInfo: Record<number, ActivityWindow> = {};
  /** Kind and day of the themed event; some items depend on them. */
  cqwxOpenType = 0;
  cqwxOpenDayType = 0;
  /** The opening boss waits. */
  openbossWarning = false;
  /** Above 0 once the day's award of the privileges was taken. */
  maskArr = 0;

  private groups: Record<number, ActivityGroup> = {};
  /** Rows of the table by the activity, the main one first. */
  private plan: ReadonlyMap<number, readonly ActivityRow[]> | undefined;
  /** By function: the numbers of all its activities. */
  private readonly ofFunction = new Map<number, number[]>();
  private readonly byId = new Map<number, CommonActivityMainData>();
  private readonly fromCrossServer = new Set<number>();
  /** What features offer by themselves, in no table. */
  private readonly occasions = new Set<CommonActivityMainData>();
  private readonly followed = new Followed<number>();
  private readonly stale = new Set<CommonActivityMainData>();
  private recountTask = -1;
  private momentTask = -1;
  /** What begins or ends until then has been seen to. */
  private seenUntil = 0;
  private lookTask = -1;

  constructor() {
    super();
    const { evtMgr } = Common;
    evtMgr.listen(ModuleEvent.distribute_open, this, this.updateIcon);
    evtMgr.listen(ModuleEvent.acttimeopen, this, this.onActivityInfoBack);
    evtMgr.listen(ModuleEvent.actinfostring, this, this.onQueryInfo);
    evtMgr.listen(ModuleEvent.actinfoaction, this, this.onAction);
    evtMgr.listen(ModuleEvent.kuafuActivityRankTime, this, this.kuafuActivityTime);
    evtMgr.listen(ModuleEvent.server_time_init, this, this.initData);
    evtMgr.listen(ModuleEvent.dailyRecharge, this, this.onRecharge);
    evtMgr.listen(ModuleEvent.paid, this, () => frames.callLater(this, this.askSold));
    evtMgr.listen(ModuleEvent.vipCardInfoChange, this, this.recountAll);
    evtMgr.listen(ModuleEvent.player_attribute_level_change, this, this.recountAll);
  }

  override loginOk(): void {
    if (this.plan) return this.askAnew();
    this.toQueryInfo();
    if (records.make) this.start();
  }

  /** What activities are about comes after the first steps, and they begin with it. */
  override onMapChanged(info: MapChangedInfo): void {
    super.onMapChanged(info);
    Logics.progressLogic.afterFirstSteps(() => Common.moduleMgr.loadModule('activity'));
  }

  /** The contents are known. */
  start(): void {
    if (this.plan) return this.initData();
    const plan = new Map<number, ActivityRow[]>();
    for (const row of activityRows.rows()) {
      const activity = activityOf(row.id);
      const rows = plan.get(activity);
      if (rows) rows.push(row);
      else {
        plan.set(activity, [row]);
        this.ofFunction.set(row.fun, [...(this.ofFunction.get(row.fun) ?? []), activity]);
      }
    }
    this.plan = plan;
    this.initData();
    Common.timMgr.setInterval(this, this.setTime, 1000);
  }

  override midNight(): void {
    // Open windows of activities close before their values begin anew.
    Common.evtMgr.dispatch(ModuleEvent.closedialog);
    this.fromCrossServer.clear();
    this.dropEnded();
    this.askAnew();
  }

  // ---- What there is, and when

  /** By function: its activities. */
  datas(): Readonly<Record<number, ActivityGroup | undefined>> {
    return this.groups;
  }

  recordOf(activity: number): CommonActivityMainData | undefined {
    return this.byId.get(activity);
  }

  getTime(_funId: number, activity: number): ActivityWindow | undefined {
    const told = this.actTimeInfo[activity];
    if (told) return told;
    const record = this.byId.get(activity);
    return record?.endTime ? { startTime: record.openTime, endTime: record.endTime } : windowOf(this.mainRow(activity)?.openvalue);
  }

  /** Whether it runs now. */
  isInAct(window: ActivityWindow | undefined): boolean {
    const { serverTime } = Common.timMgr;
    return window !== undefined && window.startTime <= serverTime && serverTime < window.endTime;
  }

  isRunning(record: CommonActivityMainData): boolean {
    const isThere = functionRules[record.fun]?.stays?.(record) ?? this.isInAct({ startTime: record.openTime, endTime: record.endTime });
    return isThere && record.content.shown?.(record) !== false;
  }

  /** The activities of a function that run now: what its window holds, and why its icon is there. */
  running(funId: number): CommonActivityMainData[] {
    this.followed.read(funId);
    return (this.groups[funId]?.list ?? []).filter((record) => this.isRunning(record));
  }

  /** The same of one, followed: whoever asks hears when it ends. */
  runs(record: CommonActivityMainData): boolean {
    this.followed.read(record.fun);
    return this.isRunning(record);
  }

  /** What a feature offers by itself stands among the activities of its function. */
  join(occasion: CommonActivityMainData): void {
    const { fun } = occasion;
    this.occasions.add(occasion);
    this.file(occasion);
    Logics.mainScreenLogic.registerIcon(fun);
    occasion.checkRewardCanGain();
    this.update((one) => one === fun);
  }

  /** One that knows by itself when it runs has begun or ended. */
  onRunning(): void {
    if (this.lookTask >= 0) return;
    this.lookTask = Common.timMgr.setTimeout(this, () => {
      this.lookTask = -1;
      this.initData();
    }, 0);
  }

  toQueryInfo(): void {
    Game.commander.msgAction.toQueryActInfo();
  }

  // ---- What the server tells

  /** "…|activity-start-end|…": dates or milliseconds. */
  onActivityInfoBack(text: string, isReset = false): void {
    for (const entry of text.split('|').slice(1)) {
      const [activity, start, end] = entry.split('-');
      if (!(Number(activity) > 0) || end === undefined || this.fromCrossServer.has(Number(activity))) continue;
      this.setWindow(Number(activity), momentOf(start), momentOf(end, Number(activity) !== ENDS_AT_ONCE));
    }
    if (isReset) for (const record of this.byId.values()) record.askAgain();
    this.initData();
  }

  /** "first day|last day|activity|activity|…" of activities that many servers share. */
  kuafuActivityTime(text: string): void {
    const [start, end, ...activities] = text.split('|');
    for (const activity of activities.map(Number)) {
      this.fromCrossServer.add(activity);
      this.setWindow(activity, momentOf(start), momentOf(end, true));
    }
    this.initData();
  }

  /** The windows of the first golden bodies, which their feature gets in a text of its own. */
  onFirstJinShenActivityInfoBack(text: string): void {
    for (const entry of text.split('|').slice(1)) {
      const [activity, start, end] = entry.split('-');
      if (end !== undefined) this.setWindow(Number(activity), momentOf(start), momentOf(end, true));
    }
    this.update((funId) => GOLDEN_BODIES.includes(funId));
  }

  /** "activity|values…", mostly with a field before it. */
  onQueryInfo(text: string): void {
    const fields = text.split('|');
    const at = this.isActivity(Number(fields[0])) ? 0 : 1;
    const record = this.targetOf(Number(fields[at]));
    if (Number(fields[at]) === THEMED_EVENT) this.setThemedEvent(Number(fields[at + 1]) - 1, Number(fields[at + 2]) - 1);
    record?.onServerInfo(fields.slice(at + 1), Number(fields[at]));
  }

  /** Some activities answer by a generic answer: it is read as if it were a text. */
  onAction(answer: ActionAnswer): void {
    const { action, param1, param2 } = answer;
    const texts = stageAnswers(answer, this.isInAct(this.actTimeInfo[ACTIVITYID.LEIJICHONGZHI2]));
    if (!texts) {
      this.targetOf(param1)?.onServerInfo(answer.activityFields, param1);
      return;
    }
    for (const text of texts) this.onQueryInfo(text);
    if (action === 3092) Common.evtMgr.dispatch(ModuleEvent.dayawardonline);
    else if (action === 3093) Common.evtMgr.dispatch(ModuleEvent.onLimitedTimePackage, texts[0]);
    else if (action === 3313 && param1 === 2) Common.evtMgr.dispatch(ModuleEvent.onRotaInfo, param2);
  }

  /** A part of the game has another value that rows count. */
  systemInfoDeal(type: number, value: number): void {
    systemValues.set(type, value);
  }

  // ---- Claims

  /** Takes a row; the activity's function is named where the pack must be checked. */
  toGain(action: number, activity: number, row: number, funId = 0): void {
    if (this.hasRoom(activity, row, funId)) Game.commander.msgAction.toGainCommonAct(action, activity, row);
  }

  /** `kind`: 2 claims and buys for KNB, others are the pages' own. */
  toGainNormal(action: number, activity: number, row: number, funId = 0, kind = 2, count?: number): void {
    if (this.hasRoom(activity, row, funId)) Game.commander.msgAction.toGain(action, activity, row, kind, count);
  }

  /** How many of the boss passes were bought. */
  getDirectNum(): number {
    return this.groups[GameFunNumber.ZHANLINGFLY]?.list.filter(({ myvalue }) => myvalue === 1).length ?? 0;
  }

  // ---- Icons and dots

  changeNotify(funId: number, isOn: boolean): void {
    Logics.dotLogic.mark(funId, isOn);
  }

  /** Counts one activity of a function again, or all. */
  reFreshWarning(funId: number, activity = 0): void {
    for (const record of this.groups[funId]?.list ?? []) if (!activity || record.id === activity) record.checkRewardCanGain();
  }

  updateNotify(funId: number, _activity?: number): void {
    const group = this.groups[funId];
    if (!group) return;
    const isShown = this.isIconShown(funId, group);
    // Some stand in the window of another function alone.
    const icon = Logics.mainScreenLogic.getRegisterNotifyData(funId);
    if (icon && icon.isShow !== isShown) icon.isShow = isShown;
    const waiting = group.list.filter((record) => record.canGainCount > 0 && this.isRunning(record));
    const calls = functionRules[funId]?.dot?.() ?? false;
    if (icon) icon.isOffer = !calls && waiting.length > 0 && !waiting.some(({ hasGift }) => hasGift);
    this.changeNotify(funId, isShown && (calls || waiting.length > 0));
  }

  checkNotifyIsShow(funId: number): void {
    this.updateNotify(funId);
  }

  /** Further dots of single activities. */
  extraDots(activity: number): number {
    return activity === ACTIVITYID.OPENBAOBOSS && this.openbossWarning ? 1 : 0;
  }

  /** Many values change at once: each record is counted once. */
  recountSoon(record: CommonActivityMainData): void {
    this.stale.add(record);
    if (this.recountTask >= 0) return;
    this.recountTask = Common.timMgr.setTimeout(this, () => {
      this.recountTask = -1;
      const now = [...this.stale];
      this.stale.clear();
      for (const one of now) one.checkRewardCanGain();
    }, GATHER_MS);
  }

  /** Begins what runs now and ends what does not, and comes again at the next moment when that changes. */
  initData(): void {
    if (!this.plan && !this.occasions.size) return;
    this.seenUntil = Common.timMgr.serverTime;
    this.update(() => true);
    Common.evtMgr.dispatch(ModuleEvent.activity_init_end);
  }

  /** Something begins or ends, and others may go by that. */
  private onMoment(): void {
    for (const record of this.byId.values()) record.isStale = true;
    this.initData();
  }

  private update(isMeant: (funId: number) => boolean): void {
    const touched = new Set<number>();
    for (const [activity, rows] of this.plan ?? []) {
      const { fun } = rows[0];
      // Gifts of a feature that never run: its icon is its own affair.
      if (!this.mainRow(activity) && !operations.row(activity)) continue;
      if (!isMeant(fun) || fun === NEVER_OPENED || !functionTable.row(fun)) continue;
      touched.add(fun);
      // Some have none: their page stands in another window, or is reached by a button.
      Logics.mainScreenLogic.registerIcon(fun);
      this.groupOf(fun);
      // One that runs may have got another end.
      const window = this.actTimeInfo[activity];
      if (window) this.byId.get(activity)?.setWindow(window);
      if (this.isInAct(this.getTime(fun, activity)) || functionRules[fun]?.runs?.() || functionRules[fun]?.isAsked || this.isLeftOver(fun, activity))
        this.begin(activity, rows);
    }
    for (const { fun } of this.occasions) if (isMeant(fun)) touched.add(fun);
    for (const funId of touched) {
      this.updateNotify(funId);
      this.followed.changed(funId);
    }
    // Features join one after another.
    frames.callLater(this, this.awaitNextMoment);
  }

  /** It has ended, but what was earned in it stays, mostly beside those of its function that run: also for who comes back after its end. */
  private isLeftOver(fun: number, activity: number): boolean {
    const window = this.getTime(fun, activity);
    const { stays, keeps = false } = functionRules[fun] ?? {};
    return window !== undefined && window.endTime <= Common.timMgr.serverTime && stays !== undefined && (keeps || this.isAnyInAct(fun));
  }

  /** Whether one of a function's activities is within its time. */
  isAnyInAct(fun: number): boolean {
    return (this.ofFunction.get(fun) ?? []).some((activity) => this.isInAct(this.getTime(fun, activity)));
  }

  /** What is over is gone on the next day, as it is for whoever comes anew. */
  private dropEnded(): void {
    for (const record of this.byId.values()) {
      const { id, fun, endTime } = record;
      if (this.occasions.has(record) || !endTime || endTime > Common.timMgr.serverTime || this.isLeftOver(fun, id)) continue;
      this.byId.delete(id);
      const group = this.groupOf(fun);
      delete group.mapdata[id];
      group.list = group.list.filter((one) => one !== record);
    }
  }

  /** The activity runs: its record is there, knows its window and has been asked for. */
  private begin(activity: number, rows: readonly ActivityRow[]): void {
    if (!this.mayRun(activity)) return;
    const target = operations.row(activity)?.activity ?? activity;
    let record = this.byId.get(target);
    if (!record) {
      const main = this.mainRow(target) ?? this.mainRow(activity);
      record = records.make?.(target, main?.contenttype, rows[0].fun);
      if (!record) return;
      for (const row of this.plan?.get(target) ?? []) record.fromConfig(row);
      record.fun ||= rows[0].fun;
      this.file(record);
    }
    for (const row of rows) record.fromConfig(row);
    const window = this.getTime(record.fun, target) ?? this.getTime(record.fun, activity);
    if (window) record.setWindow(window);
    if (record.stringid !== GOLDEN_BODY_TEXT || GOLDEN_BODIES.includes(record.fun)) route(MsgString.stringHandlerbyActionID, record.stringid);
    route(MsgAction.actionHandlerbyActionID, record.actionid);
    record.askOnce(activity);
    record.countAgain();
  }

  private file(record: CommonActivityMainData): void {
    this.byId.set(record.id, record);
    const group = this.groupOf(record.fun);
    group.mapdata[record.id] = record;
    group.list = [...group.list, record].sort((a, b) => a.id - b.id);
  }

  private groupOf(fun: number): ActivityGroup {
    return (this.groups[fun] ??= { list: [], isOpen: false, mapdata: {} });
  }

  private isIconShown(funId: number, group: ActivityGroup): boolean {
    group.isOpen = functionRules[funId]?.runs?.() || group.list.some((record) => this.isRunning(record)) || this.unknown(funId).length > 0;
    return group.isOpen && Logics.distributeLogic.isFunctionOpen(funId);
  }

  /** When those activities run now whose content nobody knows: the function's own window shows them. */
  private unknown(funId: number): ActivityWindow[] {
    return (this.ofFunction.get(funId) ?? []).flatMap((activity) => {
      const window = this.getTime(funId, activity);
      return window && this.isInAct(window) && !this.targetOf(activity) && this.mayRun(activity) ? [window] : [];
    });
  }

  private awaitNextMoment(): void {
    const { timMgr } = Common;
    const listed = [...(this.plan ?? [])].map(([activity, [{ fun }]]) => this.getTime(fun, activity));
    const told = [...this.byId.values()].map(({ openTime, endTime }) => ({ startTime: openTime, endTime }));
    const moments = [...listed, ...told].flatMap((window) => (window ? [window.startTime, window.endTime] : []));
    const next = Math.min(...moments.filter((moment) => moment > this.seenUntil));
    timMgr.clearTask(this.momentTask);
    if (next < Infinity) this.momentTask = timMgr.setMoment(this, this.onMoment, next);
  }

  /** A new login or a new day: all values begin anew and are asked for again. */
  private askAnew(): void {
    for (const record of this.byId.values()) record.forget();
    this.toQueryInfo();
    this.initData();
  }

  private setWindow(activity: number, startTime: number, endTime: number): void {
    this.actTimeInfo[activity] = { startTime, endTime };
    const other = runsWith[activity];
    if (other) this.actTimeInfo[other] = { startTime, endTime };
  }

  private setThemedEvent(type: number, dayType: number): void {
    if (!(type >= 0) || !(dayType >= 0) || (type === this.cqwxOpenType && dayType === this.cqwxOpenDayType)) return;
    this.cqwxOpenType = type;
    this.cqwxOpenDayType = dayType;
    Common.evtMgr.dispatch(ModuleEvent.cqwxacttypechange);
    // Their items are others now.
    for (const record of this.byId.values()) if (record.content.row?.pick) record.refresh();
  }

  private isActivity(id: number): boolean {
    return operations.row(id) !== undefined || this.plan?.has(id) === true;
  }

  /** One of them lies on an island that opens late. */
  private mayRun(activity: number): boolean {
    return activity !== ISLAND_EVENT || Logics.distributeLogic.isFunctionOpen(GameFunNumber.SHANHAIISLAND);
  }

  private mainRow(activity: number): ActivityRow | undefined {
    const first = this.plan?.get(activity)?.[0];
    return first && indexOf(first.id) === 0 ? first : undefined;
  }

  /** The record that an activity's answers belong to. */
  private targetOf(activity: number): CommonActivityMainData | undefined {
    return this.byId.get(operations.row(activity)?.activity ?? activity);
  }

  private hasRoom(activity: number, index: number, funId: number): boolean {
    const cells = funId ? (this.targetOf(activity)?.rowAt(index, activity)?.needpackagecount ?? 0) : 0;
    return cells === 0 || Logics.itemLogic.checkPackageCount(cells, 'tell');
  }

  private onRecharge(): void {
    const { dailyRechargeRMB, dailyRechargeRMB2, dailyCost } = Logics.rechargeLogic;
    systemValues.set(OTHERSYSTEMTYPE.TODAYRECHARGENUM, dailyRechargeRMB);
    systemValues.set(OTHERSYSTEMTYPE.DAYCHARGE, dailyRechargeRMB2);
    systemValues.set(OTHERSYSTEMTYPE.DAYCOSTYUANBAO, dailyCost);
    this.recountAll();
  }

  /** What was sold for money must not be offered once more. */
  private askSold(): void {
    for (const record of this.byId.values()) if (this.isRunning(record) && record.isSold) record.queryInfo();
  }

  /** Cards, the day's recharge and a new level open many gifts. */
  private recountAll(): void {
    for (const record of this.byId.values()) this.recountSoon(record);
  }

  private updateIcon(funId: number): void {
    // What lies on the island has its icon elsewhere.
    const isIsland = funId === GameFunNumber.SHANHAIISLAND;
    if (this.groups[funId] || isIsland) this.update((fun) => isIsland || fun === funId);
  }

  /** Under the icons stands how long the last of their activities still runs. */
  private setTime(): void {
    for (const key of Object.keys(this.groups)) {
      const icon = Logics.mainScreenLogic.getRegisterNotifyData(Number(key));
      if (icon?.isShow && (icon.distribute?.activitytime || functionRules[icon.funID]?.counts))
        showTimeLeft(icon, [...this.running(icon.funID), ...this.unknown(icon.funID)]);
    }
  }
}

function showTimeLeft(icon: NotifyData, running: readonly Pick<ActivityWindow, 'endTime'>[]): void {
  const left = Math.max(0, ...running.map(({ endTime }) => endTime)) - Common.timMgr.serverTime;
  icon.bottomtext = isToldLeft(left) ? timeUnder(icon.funID, left) : '';
}

function timeUnder(funId: number, left: number): string {
  const counts = functionRules[funId]?.counts;
  if (counts && counts !== 'hours') return TimeUtils.toOneFormatTime(Math.floor(left / 1000), undefined, counts === 'largest' ? undefined : counts);
  return counts === 'hours' || left < DAY_MS ? TimeUtils.timeMSTostring2(left) : TimeUtils.timeSecTostring3(Math.floor(left / 1000));
}

function route(numbers: number[], number: number): void {
  if (number && !numbers.includes(number)) numbers.push(number);
}

/** Milliseconds, or a date; the end of a window can mean the end of that day. */
function momentOf(text: string, isWholeDay = false): number {
  if (text.length > DATE_DIGITS) return Number(text);
  return TimeUtils.millSecondByTimeString(text, 'YYMMDD') + (isWholeDay ? DAY_MS : 0);
}

/** Activities whose window stands in the table: "YYYYMMDD-YYYYMMDD", the last day included. */
function windowOf(text: string | undefined): ActivityWindow | undefined {
  const [, start, end] = /^(\d{8})-(\d{8})$/.exec(text ?? '') ?? [];
  return start
    ? { startTime: TimeUtils.millSecondByTimeString(start, 'YYYYMMDD'), endTime: TimeUtils.millSecondByTimeString(end, 'YYYYMMDD') + DAY_MS }
    : undefined;
}
