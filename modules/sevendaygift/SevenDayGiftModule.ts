/*
 * Keeps what a player has taken in the first seven days and decides what can be taken now. The
 * server's two answers fill the bit masks through one store step, which then wakes whoever read
 * them and publishes today's counts. The checks combine those masks with the day, the recharge and
 * the conditions met. Dots and pages ask these checks, and a claim passes them again, then the
 * test for room, before it is sent. After each claim the state is asked for anew, so no bit is set
 * here ahead of the server.
 */
import { assign } from '#engine/assign';
import { bitOf } from '#game/activity/words';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { hub, type HubOpening } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import type { MsgAction } from '#game/net/commands/MsgAction';
import { once } from '#game/net/once';
import { SevenDayGiftStringTable as T } from './SevenDayGiftStringTable';
import {
  bigPrizeOf,
  DAYS,
  isTaskReached,
  isTurnReached,
  LAST_DAY,
  RECHARGE,
  targetRows,
  taskRow,
  TASKS,
  TASKS_A_NUMBER,
  turnOf,
  turnRow,
  WeekAct,
  WeekRequest,
} from '#game/activity/firstWeek';

const today = (): number => Common.timMgr.openServerDay;
const inWeek = (): boolean => today() <= LAST_DAY;
/**
 * Places count from 1 and bits from 0: with mask 0b101, places 1 and 3 are set and place 2 is not.
 */
const isSet = (mask: number, place: number): boolean => bitOf(mask, place - 1) === 1;

/** Its icon calls for the day's big prize alone; the window and the hint for every task. */
class TaskDots extends Dots<'days' | 'prize'> {
  override get any(): boolean { return this.has('prize'); }
  override get hint(): boolean { return this.has('days'); }
}

/** The gifts of a server's first seven days: a target and six tasks a day, and big prizes for having all of them. */
export class SevenDayGiftModule extends ModuleBase {
  readonly dayMax = LAST_DAY;
  readonly target_needDailyRechargeRMB = RECHARGE;
  /** The day in view on the page of tasks. */
  task_selectDay = 1;

  // What was taken, a bit for each: targets by day, their big prizes by turn, tasks by thirties, big prizes by day.
  private targets = 0;
  private turns = 0;
  /**
   * Filled with the four numbers of one answer; empty until it has come, which reads as nothing
   * taken.
   */
  private tasks: readonly number[] = [];
  private prizes = 0;
  /**
   * The masks are plain fields, so this is what lets readers follow them: the taken getter reads
   * it and store signals it.
   */
  private readonly told = new Followed<'taken'>();

  private readonly targetDots = new Dots(F.SEVENDAYGIFT1, { days: () => this.target_days() });
  private readonly taskDots = new TaskDots(F.SEVENDAYGIFT2, {
    days: () => this.task_days(),
    // The week is tested first, because after the last day there is no prize for today to look up.
    prize: () => inWeek() && this.task_checkBigPrizeCanAward(today()),
  });

  readonly hub = hub(F.SEVENDAYGIFT, [
    {
      name: T.bigGifts,
      skin: 'sevendaygift/btn_qyzl_bxtz.png',
      page: 'sevendaygift.SevenDayGiftEquipView',
      dot: () => inWeek() && this.target_checkBigPrizeCanAward(),
    },
    { name: T.dailyGoals, skin: 'sevendaygift/btn_qyzl_xsmb.png', page: 'sevendaygift.SevenDayGiftTargetView', dot: () => this.target_days().length > 0 },
    { name: T.sevenDayGifts, skin: 'sevendaygift/btn_qyzl_qyzl.png', page: 'sevendaygift.SevenDayGiftTaskView', dot: () => this.task_days().length > 0 },
  ]);

  protected override registerUI(): void {
    const dialog = 'sevendaygift.SevenDayGiftDialog';
    DialogUtils.registerFunc(F.SEVENDAYGIFT, this, ([tab, toggle]) => this.open(Number(tab), toggle), dialog);
    // Tabs count from 1 here, so 2 is the page of targets and 3 the page of tasks.
    DialogUtils.registerFunc(F.SEVENDAYGIFT1, this, ([, toggle]) => this.open(2, toggle));
    DialogUtils.registerFunc(F.SEVENDAYGIFT2, this, ([, toggle]) => this.open(3, toggle));
    for (const dots of [this.targetDots, this.taskDots, this.hub.dots]) dots.start();
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.sevenDayGiftTarget_onQuery, this.onTargets);
    this.listen(ModuleEvent.sevenDayGiftTask_onQuery, this.onTasks);
  }

  /**
   * Today's counts change with the date even when no new answer has come.
   */
  override midNight(): void { this.publish(); }

  protected override newDay(): void { this.query(); }

  get target_curTurn(): number { return turnOf(today()); }

  target_checkNormalHasAward(day: number): boolean { return isSet(this.taken.targets, day); }

  /** A day's target is there on that day alone. */
  target_checkNormalCanAward(day: number): boolean {
    const row = targetRows.row(day);
    // Four things must hold: the day has a target, it is today, the day's recharge reaches the
    // sum, and it was not taken. The condition itself is asked last.
    const isReached = row !== undefined && day === today() && Logics.rechargeLogic.dailyRechargeRMB2 >= RECHARGE && !this.target_checkNormalHasAward(day);
    return isReached && Logics.commonLogic.isCompeletVL(row.taskid ?? 0);
  }

  target_checkBigPrizeHasAward(turn: number): boolean { return isSet(this.taken.turns, turn); }

  /** That of the present turn: what was left in the one before comes by mail. */
  target_checkBigPrizeCanAward(): boolean {
    // The turn follows from today's date, so on the first day of a new turn the check already
    // speaks of the new one.
    const turn = this.target_curTurn;
    return !this.target_checkBigPrizeHasAward(turn) && isTurnReached(turn, (day) => this.target_checkNormalHasAward(day));
  }

  target_awardBigPrize(): void {
    // Without this test a press at the wrong time would send a request; with it nothing happens.
    if (this.target_checkBigPrizeCanAward())
      this.claim(
        turnRow(this.target_curTurn)?.items,
        (msgAction) => msgAction.sendNumbers(WeekRequest.turn, [this.target_curTurn]),
        'sevenDayGift_queryTarget',
      );
  }

  task_checkNormalHasAward(day: number, index: number): boolean {
    // Tasks are numbered from 1 through the whole week. With six a day, day 2 index 1 gives 6 * 1
    // + 1 = 7, and day 6 index 1 gives 31.
    const slot = TASKS.length * (day - 1) + index;
    // Thirty tasks share a number: slot 30 is place 30 of the first, slot 31 is place 1 of the
    // second. A number not received counts as 0.
    return isSet(this.taken.tasks[Math.floor((slot - 1) / TASKS_A_NUMBER)] ?? 0, ((slot - 1) % TASKS_A_NUMBER) + 1);
  }

  /**
   * Unlike a target, a task of an earlier day can still be taken; only coming days are shut.
   * Whether the day is today is passed on, since some conditions count on that day alone.
   */
  task_checkNormalCanAward(day: number, index: number): boolean {
    const row = taskRow(day, index);
    return (
      row !== undefined &&
      day <= today() &&
      !this.task_checkNormalHasAward(day, index) &&
      isTaskReached(row.conditionid, day === today(), (id) => Logics.commonLogic.isCompeletVL(id))
    );
  }

  task_award(day: number, index: number): void {
    if (this.task_checkNormalCanAward(day, index))
      this.claim(taskRow(day, index)?.item1, (msgAction) => msgAction.sendNumbers(WeekRequest.task, [day, index]), 'sevenDayGift_queryTask');
  }

  task_checkBigPrizeHasAward(day: number): boolean { return isSet(this.taken.prizes, day); }

  task_checkBigPrizeCanAward(day: number): boolean {
    // It goes by tasks taken, not merely reached: with five of six taken the prize stays shut.
    return !this.task_checkBigPrizeHasAward(day) && TASKS.every((index) => this.task_checkNormalHasAward(day, index));
  }

  task_awardBigPrize(day: number): void {
    if (this.task_checkBigPrizeCanAward(day))
      this.claim(bigPrizeOf(day), (msgAction) => msgAction.sevenDayGiftTask_awardBigPrize(day), 'sevenDayGift_queryTask');
  }

  /** Whether anything of a day waits on the page of tasks. */
  task_checkDay(day: number): boolean {
    return this.task_checkBigPrizeCanAward(day) || TASKS.some((index) => this.task_checkNormalCanAward(day, index));
  }

  getOffsetStr(type: number): string { return T.offsetStr[type] ?? ''; }

  private target_days(): readonly number[] { return DAYS.filter((day) => this.target_checkNormalCanAward(day)); }
  /**
   * Past days stay in the list while the week runs; after it the list is empty, whatever was left.
   */
  private task_days(): readonly number[] { return inWeek() ? DAYS.filter((day) => this.task_checkDay(day)) : []; }

  private get taken(): this {
    // This read marks the caller as a follower. A check that used the fields directly would not be
    // drawn anew after store.
    this.told.read('taken');
    return this;
  }

  private query(): void {
    const { msgAction } = Game.commander;
    msgAction.sevenDayGift_queryTarget();
    msgAction.sevenDayGift_queryTask();
    const icon = Logics.mainScreenLogic.registerIcon(F.SEVENDAYGIFT);
    // The icon is set at each query, so the one on the day after the week hides it.
    if (icon) icon.isShow = inWeek();
  }

  /** By the number of its tab; with another one, or without, it begins at the first. */
  private open(tab: number, toggle: boolean): void {
    if (!inWeek() || !Logics.distributeLogic.isFunctionOpen(F.SEVENDAYGIFT, 'tell')) return;
    // A missing tab becomes NaN and tab 0 asks for place -1; neither finds a page, so the first
    // one is used.
    const page = this.hub.pages[tab - 1] ?? this.hub.pages[0];
    Common.dlgMgr.openByName('sevendaygift', 'SevenDayGiftDialog', { page } satisfies HubOpening, toggle);
  }

  /** What was taken is told to who asks. */
  private claim(prize: string | undefined, send: (msgAction: MsgAction) => void, query: 'sevenDayGift_queryTarget' | 'sevenDayGift_queryTask'): void {
    const { msgAction } = Game.commander;
    // Room is tested before anything is sent, and the test itself tells the player when the bag is
    // too full.
    if (hasRoom(prize)) once(() => {
      send(msgAction);
      msgAction[query]();
    });
  }

  private onTargets({ param1, param2, param3 }: ActionAnswer): void {
    // Answers of another kind share this event and carry other numbers, so they must not reach the
    // masks.
    if (param1 === WeekAct.state) this.store({ targets: param2, turns: param3 });
  }

  private onTasks({ param1, param2, param3, param4, param5, param6 }: ActionAnswer): void {
    if (param1 === WeekAct.state) this.store({ tasks: [param2, param3, param4, param5], prizes: param6 });
  }

  private store(taken: object): void {
    // The fields are set before the signal; the other way round, followers could read the old
    // masks.
    Object.assign(this, taken);
    this.told.changed('taken');
    this.publish();
  }

  /** The place on the main screen that it shares goes by this. */
  private publish(): void {
    const day = today();
    assign(Logics.commonLogic, {
      sevdayGift_todayTaskFinishNum: TASKS.filter((index) => this.task_checkNormalHasAward(day, index)).length,
      sevdayGift_todayTaskHasBigAward: this.task_checkBigPrizeHasAward(day),
    });
  }
}

/**
 * It asks for as many places as the prize has entries, not for the sum of their amounts.
 */
const hasRoom = (prize = ''): boolean => Logics.itemLogic.checkPackageCount(rewardsOf(prize).length, 'tell');

export const module = new SevenDayGiftModule();
