import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { beginStay, endStay, leaveStay } from '#game/map/stay';
import { DialogUtils } from '#game/module/DialogUtils';
import { closeUntouched, openedBy } from '#game/module/openUnasked';
import { namedScreen, type ScreenName } from '#game/module/ScreenName';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { can } from '#game/shop/costs';
import type { MapChangedInfo } from '#game/WorldEvent';
import { DuplicateStringTable as T } from './DuplicateStringTable';
import { type AfterResult, type Dungeon, DungeonEName, type DungeonForm, type DungeonResult } from './dungeon';
import { type DuplicateRow, duplicates, GROUPS, monsterfall, stageOf, stepId, typeOf } from './dungeonTables';
import { fightChecks } from './goFight';
import { closeResults, resultStands } from './leaveIn';
import { DuplicateExitButton, mapTrace } from './mapPanels';

/** States of a step. */
const StepStatus = { begins: 0, runs: 1, done: 2 } as const;

const STOCK_TRACE = 'common.DungeonTraceView';
const STOCK_WON = 'common.DupoverSuccessPanel';
const STOCK_LOST = 'common.DupoverFailPanel';
const STOCK_SWEPT = 'common.DuplicateSweepFinishDialog';
const RESULT_SECONDS = { won: 10, lost: 30, swept: 10 } as const;
/** One type of dungeons does not keep its winner so long. */
const QUICK = { type: 12, seconds: 5 } as const;
/** Who stands in a finished dungeon without a result in view is taken out after this time. */
const IDLE_EXIT_MS = 20_000;
/** So long the window of the next stage stands before whoever touches nothing there. */
const NEXT_STAGE_MS = 20_000;
const SWEEP_CELLS = 2;
/** A report may come a moment before the feature that takes it. */
const RESOURCE_FRAMES = 10;

/** The dungeon in which the player is, as the server last told. */
interface Run {
  id: number;
  row: DuplicateRow | undefined;
  /** The map that it belongs to; reports may come before the map does. */
  mapId: number;
  status: number;
  kills: readonly number[];
  endsAtMs: number;
  /** Won or lost: the next report of a step that runs begins another run. */
  isOver: boolean;
  isWon: boolean;
  /** The player has pressed the way out, and wants nowhere else. */
  isLeft: boolean;
}

/** Dungeons that go step by step: where the player stands in one, its panel, its results and the way out. */
export class CommonStepDuplicateLogic extends LogicBase {
  /** Made today, by type. */
  readonly duplicateFightTimes: Record<number, number> = {};
  readonly duplicateSweepTimes: Record<number, number> = {};

  private readonly dungeons = new Map<number, Dungeon>();
  private run: Run | undefined;
  /** The step in which the player was when he left last. */
  private leftId = 0;
  private idleExit = -1;
  private total: readonly Reward[] = [];

  override loginOk(): void {
    if (this._isLoginOk) return;
    const { evtMgr } = Common;
    evtMgr.listen(ModuleEvent.trialhall_queryback, this, this.onProgress);
    evtMgr.listen(ModuleEvent.guplicatquery, this, this.onCleared);
    evtMgr.listen(ModuleEvent.shengjieChallenge_OnFightTimesQuery, this, this.onFightTimes);
    evtMgr.listen(ModuleEvent.duplicateSweep, this, this.onSweeps);
    evtMgr.listen(ModuleEvent.trialhall_quickfight, this, this.onSweeps);
    evtMgr.listen(ModuleEvent.totalawardinfo, this, this.onTotal);
  }

  override midNight(): void {
    for (const counts of [this.duplicateFightTimes, this.duplicateSweepTimes]) for (const type of Object.keys(counts)) counts[Number(type)] = 0;
    Logics.commonLogic._todayDuplicateNum = {};
  }

  /** A map is left and another one entered: a run that belongs to the new one has only just begun. */
  override onMapChanged(_info: MapChangedInfo): void {
    const { run } = this;
    if (run && run.mapId !== Logics.mapLogic.mapId) {
      this.end();
      this.leadOn(run);
    }
    this.updateTracePanel();
    // Elsewhere the newcomer's guide points at other things.
    if (Logics.mapLogic.isDuplicate()) Logics.guideLogic.checkAllGuide();
  }

  describe(made: Dungeon): void {
    this.dungeons.set(made.type, made);
    this.updateTracePanel();
  }

  // ---- questions ----

  /** The step in which the player is. */
  curCommonDuplicateConfig(): DuplicateRow | undefined { return this.run?.row; }
  get isRunning(): boolean { return this.run !== undefined; }
  get isOver(): boolean { return this.run?.isOver ?? false; }
  get isWon(): boolean { return this.run?.isWon ?? false; }
  /** Whether the step's time runs: the next one may let players wait, and has a time of its own. */
  get isTimed(): boolean { return this.run !== undefined && !this.run.isOver && this.run.status !== StepStatus.done && this.run.endsAtMs > 0; }
  /** What is left of it, in ms. */
  timeleft(): number { return this.run ? this.run.endsAtMs - Common.timMgr.serverTime : 0; }
  formOf(type: number): DungeonForm | undefined { return this.dungeons.get(type)?.form; }
  get form(): DungeonForm { return this.dungeonOf(this.run?.id)?.form ?? {}; }

  /** Whether a dungeon is won with stars: then each of its rewards stands for one. */
  getStarDuplicateType(id = this.run?.id): boolean { return this.dungeonOf(id)?.form.isRated ?? false; }

  /** How many of a step's monsters have fallen: by its groups, each with its monster type and how many must. */
  groups(): { type: number; killed: number; needed: number }[] {
    const { row, kills = [] } = this.run ?? {};
    return GROUPS.flatMap((n) => {
      const type = row?.[`monstertype${n}`];
      const needed = row?.[`monstertypenum${n}`] ?? 0;
      return type ? [{ type, killed: Math.min(needed, kills[n - 1]), needed }] : [];
    });
  }

  /** Whether a boss of the stage has fallen, by its place from 1. */
  checkBossHasKilled(boss: 1 | 2 | 3): boolean {
    const { row, status } = this.run ?? {};
    const step = row?.[`boss${boss}step`];
    if (!row || !step || row.step < step) return false;
    if (row.step > step) return true;
    return status === StepStatus.done || this.groups().some(({ type, killed, needed }) => type === row[`icon${boss}`] && killed >= needed);
  }

  checkBossHasKilledbyBossid(type: number): boolean {
    const row = this.run?.row;
    const boss = GROUPS.findLast((n) => row?.[`icon${n}`] === type && row[`boss${n}step`]);
    return boss ? this.checkBossHasKilled(boss) : this.groups().some((group) => group.type === type && group.killed >= group.needed);
  }

  /** What may fall, by the set that a row names. */
  getPriceInMonsterFallJson(set: number | undefined) {
    return monsterfall.rows().filter(({ setid }) => setid === set);
  }

  /** The node of the first monsters that are left; 0, 0 for none. */
  getNextCommonStepDuplicateFightPosition(): { x: number; y: number } {
    const row = this.run?.row;
    if (!row) return { x: 0, y: 0 };
    if (this.form.position) return this.form.position(row);
    const group = GROUPS.find((n) => row[`monstertype${n}`] && (this.run?.kills[n - 1] ?? 0) < (row[`monstertypenum${n}`] ?? 0)) ?? 1;
    return { x: row[`posx${group}`] ?? 0, y: row[`posy${group}`] ?? 0 };
  }

  // ---- presses ----

  /** Leaves the dungeon, if the player is in one; a map that opens for a while counts as well. `isPressed`: the player wants out, and nowhere else. */
  toExit(isPressed = false): void {
    closeResults();
    if (this.run) this.run.isLeft = isPressed;
    if (this.run || Logics.mapLogic.isDuplicate()) Game.commander.duplicate.toExit();
  }

  /** The button: asks while the step still runs. */
  onDuplicateExitTriggered(): void {
    if (this.isWon) this.toExit(true);
    else leaveStay();
  }

  /** What who goes now gives up; nothing after the run. */
  private givesUp(): string | undefined {
    if (this.run?.isOver || this.run?.status === StepStatus.done) return undefined;
    return this.run?.row?.needitem ? T.EXIT_COSTS : T.DUPLICATE_EXIT_CONFIRM_STRING;
  }

  /** Behind this stage the clock leads to the next one, and nothing asks whether he goes on: the stock result has a button for that. */
  private goesOn(): boolean {
    const { form: { won }, run } = this;
    if (!run || won?.then !== 'next' || !won.view || won.clockLeaves || (run.isOver && !run.isWon)) return false;
    const dungeon = this.dungeonOf(run.id)!;
    const next = stageOf(run.id) + 1;
    return dungeon.row(next) !== undefined && dungeon.unmet(next) === undefined;
  }

  /** Wins a stage again without a fight. */
  toQuickfight(type: number, stage: number, times = 1, needsSpace = true): void {
    if (!duplicates.row(stepId(type, stage)) || (needsSpace && !can(fightChecks.room(SWEEP_CELLS)(), 'tell'))) return;
    once(() => Game.commander.duplicate.toQuickfight(type, stage, times));
  }

  // ---- what the server tells ----

  onStepInfo(id: number, status: number, kill1: number, kill2: number, kill3: number, seconds: number): void {
    const last = this.run;
    const isDone = status === StepStatus.done;
    // Who comes back after a lost line hears once more of what he has finished.
    const isNew = last?.id !== id || (last.isOver && !isDone);
    const run = isNew ? this.begin(id) : last;
    if (isNew || !run.endsAtMs) run.endsAtMs = Common.timMgr.serverTime + 1000 * seconds;
    run.status = status;
    run.kills = [kill1, kill2, kill3];
    if (isDone && !run.isOver && !duplicates.row(id + 1)) this.over(run, 'won');
    this.updateTracePanel();
  }

  onStepFinished(id: number, isAll: boolean, _drawTimes: number, usedSeconds: number, rewards: string): void {
    if (this.isOutOf(id)) return this.dungeonOf(id)?.query();
    const run = this.run?.id === id ? this.run : this.begin(id);
    if (isAll) {
      run.status = StepStatus.done;
      if (!Logics.mapLogic.timeOverSuccussMap()) run.kills = GROUPS.map((n) => Math.max(run.kills[n - 1], run.row?.[`monstertypenum${n}`] ?? 0));
      this.over(run, 'won');
    }
    this.updateTracePanel();
    // A step that leads to the next one ends nothing: its result would lead out of the dungeon.
    if (run.isOver && run.row) this.showResult('won', run, this.total.length ? this.total : splitRewards(rewards), usedSeconds);
    this.total = [];
    if (run.isOver) this.dungeonOf(id)?.query();
  }

  onDuplicateFail(id: number): void {
    if (this.isOutOf(id)) return this.dungeonOf(id)?.query();
    const run = this.run?.id === id ? this.run : this.begin(id);
    this.over(run, 'lost');
    this.total = [];
    this.updateTracePanel();
    if (run.row) this.showResult('lost', run, []);
    else this.toExit();
    // It has used up a try.
    this.dungeonOf(id)?.query();
  }

  onQuickfight(type: number, stage: number, times: number, text: string): void {
    const view = this.dungeons.get(type)?.form.swept ?? STOCK_SWEPT;
    const rewards = splitRewards(text);
    // A sweep that was refused brings none.
    if (rewards.length) openResult(view, { id: stepId(type, stage), rewards, usedSeconds: 0, times, seconds: RESULT_SECONDS.swept, then: 'stay', go() {} });
    this.dungeons.get(type)?.query();
  }

  onResource(...amounts: number[]): void {
    const { resource } = this.form;
    if (resource) resource(...amounts);
    else frames.once(RESOURCE_FRAMES, this, () => this.form.resource?.(...amounts));
  }

  /** Types that ask for their highest stage by itself hear of it there alone: what stands in its place here is something else. */
  private onProgress([type, first, ...counts]: unknown[]): void {
    const dungeon = this.dungeons.get(Number(type));
    dungeon?.onProgress([dungeon.form.asks?.includes('toQueryExpDuplicateMax') ? undefined : first, ...counts]);
  }

  private onCleared(type: number, progress: number): void { this.dungeons.get(type)?.onProgress([progress]); }
  private onTotal(text: string): void { this.total = rewardsOf(text); }

  private onFightTimes([type, times]: [type: number, times: number]): void {
    this.duplicateFightTimes[type] = times;
    Logics.commonLogic._todayDuplicateNum = { ...this.duplicateFightTimes };
    Common.evtMgr.dispatch(DungeonEName.progress, type);
  }

  private onSweeps(type: number, _value: number, sweeps: number): void {
    this.duplicateSweepTimes[type] = sweeps;
    Common.evtMgr.dispatch(DungeonEName.progress, type);
  }

  // ---- the run ----

  private dungeonOf(id = 0): Dungeon | undefined { return this.dungeons.get(typeOf(id)); }

  /** The end of a run may be told when the player is out already: nothing of it is left to show. */
  private isOutOf(id: number): boolean {
    return !this.run && this.leftId === id && duplicates.row(id)?.mapid !== Logics.mapLogic.mapId;
  }

  private begin(id: number): Run {
    this.stay();
    // What was open in the town, or the result of the run before. Who climbs from floor to floor keeps what he has opened meanwhile.
    if (!this.run || (this.run.isOver && !this.goesOn())) Common.dlgMgr.closeAll();
    const row = duplicates.row(id);
    return (this.run = {
      id,
      row,
      mapId: row?.mapid ?? Logics.mapLogic.mapId,
      status: StepStatus.runs,
      kills: [0, 0, 0],
      endsAtMs: 0,
      isOver: false,
      isWon: false,
      isLeft: false,
    });
  }

  private over(run: Run, end: 'won' | 'lost'): void {
    run.isOver = true;
    run.isWon = end === 'won';
    this.stay();
    this.idleExit = Common.timMgr.setInterval(this, () => {
      if (!resultStands()) this.toExit();
    }, IDLE_EXIT_MS);
  }

  private end(): void {
    // Who leaves early has used up a try too.
    if (!this.isOver) this.dungeonOf(this.run?.id)?.query();
    this.leftId = this.run?.id ?? 0;
    this.run = undefined;
    this.total = [];
    this.stay();
    closeResults();
  }

  /** Who climbs finds the next stage before him. Whom the clock has led out goes on by himself. */
  private leadOn({ id, isWon, isLeft }: Run): void {
    const dungeon = this.dungeonOf(id);
    const { reopens, refusal } = dungeon?.form ?? {};
    const next = stageOf(id) + 1;
    if (!isWon || !isLeft || !reopens || !dungeon?.row(next) || Logics.mapLogic.isDuplicate() || dungeon.unmet(next) || refusal?.(next)) return;
    closeUntouched(openedBy(() => DialogUtils.show(reopens)), NEXT_STAGE_MS);
  }

  private stay(): void {
    Common.timMgr.clearTask(this.idleExit);
    this.idleExit = -1;
  }

  /** Shows the panel and the way out while a run is on, and takes both away after it. */
  private updateTracePanel(): void {
    const { run, form } = this;
    if (!run || run.mapId !== Logics.mapLogic.mapId) {
      mapTrace.hide(this);
      DuplicateExitButton.hide(this);
      endStay(this);
    } else {
      beginStay(this, { leave: () => this.toExit(), givesUp: () => this.givesUp(), goesOn: () => this.goesOn() });
      if (run.row) mapTrace.show(this, form.trace ?? STOCK_TRACE);
      // Without a row there is no panel that could have a way out of its own.
      if (form.exit === 'own' && run.row) DuplicateExitButton.hide(this);
      else DuplicateExitButton.show(this, () => this.onDuplicateExitTriggered());
    }
    Common.evtMgr.dispatch(DungeonEName.run);
  }

  private showResult(how: 'won' | 'lost', run: Run, rewards: readonly Reward[], usedSeconds = 0): void {
    const { id } = run;
    const usual = how === 'won' && typeOf(id) === QUICK.type ? QUICK.seconds : RESULT_SECONDS[how];
    const dungeon = this.dungeonOf(id);
    const next = dungeon?.row(stageOf(id) + 1);
    // Into a stage that is not for him yet the player goes by his own press alone.
    const isTooEarly = dungeon?.unmet(stageOf(id) + 1) !== undefined;
    const { view = how === 'won' ? STOCK_WON : STOCK_LOST, seconds = usual, then = 'leave', clockLeaves = isTooEarly, text } = this.form[how] ?? {};
    // Behind the last stage there is no next one.
    const after: AfterResult = then === 'next' && !next ? 'leave' : then;
    const go = (isOver = false): void => {
      const stage = stageOf(id) + (after === 'next' ? 1 : 0);
      // Its window may have come when the player was out already.
      if (after === 'stay' || this.run !== run) return;
      if (after === 'leave' || !can(this.dungeonOf(id)?.form.refusal?.(stage), 'tell')) this.toExit(!isOver);
      else once(() => Game.commander.duplicate.toEnter(typeOf(id), stage));
    };
    openResult(view, { id, rewards, usedSeconds, times: 1, seconds, then: after, clockLeaves, text: () => text?.(id) ?? '', go });
  }
}

function openResult(view: ScreenName, result: DungeonResult): void {
  Common.dlgMgr.openByName(...namedScreen(view), result);
}

/** Rewards as dungeons write them: "id amount;id amount", then "|" and those on cards. */
export function splitRewards(text: string): Reward[] {
  return text.split('|')[0].split(';').flatMap((entry) => {
    const [item, num] = entry.trim().split(' ').map(Number);
    return item && num ? [{ item, num }] : [];
  });
}
