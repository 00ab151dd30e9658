/*
 * Keeps which daily targets were taken, decides whether today's can be claimed, and picks the icon
 * for the shared place on the main screen. The server's state answer sets the bits in taken;
 * through told those who have read them learn of the change, and the entrance is worked out again.
 * A claim goes through refusal() first and then asks for the state anew. Up to LAST_DAY the first
 * week's dialog stands in for the target's own.
 */
import { assign } from '#engine/assign';
import { bitOf } from '#game/activity/words';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { Followed, workOut } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { once } from '#game/net/once';
import { can, type Refusal } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { LAST_DAY, RECHARGE, targetRows, TASKS, WeekAct } from '#game/activity/firstWeek';
import { TimeLimitTargetStringTable as T } from './TimeLimitTargetStringTable';

const { format, formatScore } = StringUtils;
/** Rows behind this one are no days. */
const DAYS = 100;
/**
 * The last colour marks a reached goal of the competition; the target and the week's tasks use the
 * first one.
 */
const [REACHED, OPEN, COMPLETE] = ['#01FF00', '#ff3d3d', '#6bff1b'];
const today = (): number => Common.timMgr.openServerDay;

/** The target of the day, and the one place on the main screen that it shares with the week's tasks and the competition. */
export class TimeLimitTargeModule extends ModuleBase {
  readonly needDailyRechargeRMB = RECHARGE;
  /** The days whose target was taken, a bit each. */
  private taken = 0;
  /**
   * Pairs hasAward(), which reads the key, with onTaken(), which reports its change. A new reader
   * of taken must read the key as well, or it will not hear of changes.
   */
  private readonly told = new Followed<'taken'>();
  /**
   * What setEntrance() has read calls this when it changes; soon() puts the work off instead of
   * doing it on the spot.
   */
  private readonly entrance = { dataChanged: () => this.soon(this.setEntrance) };

  /**
   * The dot stands for a target that can be claimed right now, so it follows the same rule as the
   * claim.
   */
  override readonly dots = new Dots(F.TIMELIMITTARGET, { today: () => this.refusal(today()) === undefined });
  private readonly competition = new Dots(F.PROMOTETARGET2, {
    prize: () => today() <= LAST_DAY && !Logics.commonLogic.promoteAllBigAwardIsGet && this.isAhead(),
  });

  protected override registerUI(): void {
    // A day that is missing, 0 or no number becomes today.
    DialogUtils.registerFunc(F.TIMELIMITTARGET, this, ([day, toggle]) => this.open(Number(day) || today(), toggle), 'timelimittarget.TimeLimitTargetDialog');
    DialogUtils.registerFunc(F.PROMOTETARGET2, this, ([, toggle]) =>
      DialogUtils.openDialogBySystmeId(F.PROMOTETARGET, Logics.commonLogic.promoteFightActId, toggle),
    );
    this.competition.start();
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.timeLimitTarget_onQuery, this.onTaken);
  }

  override loginOk(): void {
    // Cleared before the query, so that bits of an earlier login do not count until the answer
    // comes.
    this.taken = 0;
    Game.commander.msgAction.timelimitTarget_queryInfo();
  }

  /**
   * With the day the target changes and the first week may end, so another icon may be due.
   */
  protected override newDay(): void { this.soon(this.setEntrance); }

  /**
   * Counts the rows below DAYS. That equals the last day as long as the ids run from 1 without a
   * gap.
   */
  get dayMax(): number { return targetRows.ids().filter((id) => id < DAYS).length; }

  hasAward(day: number): boolean {
    this.told.read('taken');
    // Day 1 is bit 0. If taken is 5, binary 101, the days 1 and 3 are taken and day 2 is not.
    return bitOf(this.taken, day - 1) === 1;
  }

  checkCondition(day: number): boolean {
    const row = targetRows.row(day);
    // Three things are needed: a row for the day, enough recharged today and the day's task
    // completed.
    return row !== undefined && Logics.rechargeLogic.dailyRechargeRMB2 >= RECHARGE && Logics.commonLogic.isCompeletVL(row.taskid ?? 0);
  }

  /** Why a day's target cannot be taken now. */
  refusal(day: number): Refusal | undefined {
    // The order picks the most fitting text: already taken, then wrong day or unfinished task.
    // After these checkCondition() adds the recharge, and its text names the sum.
    if (this.hasAward(day)) return T.taken;
    if (day !== today() || !Logics.commonLogic.isCompeletVL(targetRows.row(day)?.taskid ?? 0)) return T.notReached;
    return this.checkCondition(day) ? undefined : format(T.needsSupport, RECHARGE);
  }

  toAward(day: number): void {
    const { items = '' } = targetRows.row(day) ?? {};
    const { msgAction } = Game.commander;
    // The package is looked at just when nothing refuses the claim, so the player is not told two
    // reasons at once. Each part of the comma list counts as one item.
    if (can(this.refusal(day), 'tell') && Logics.itemLogic.checkPackageCount(items.split(',').length, 'tell')) once(() => {
      msgAction.timelimitTarget_award(WeekAct.claim, day);
      // The claim itself does not set the bit here; taken changes with the state answer that this
      // query asks for.
      msgAction.timelimitTarget_queryInfo();
      // In the first week it counts for a big prize too.
      if (day <= LAST_DAY) msgAction.sevenDayGift_queryTarget();
    });
  }

  /** Milliseconds until a day's target is over; below 0 it is. */
  getLeftTimeByJsonID(day: number): number {
    // The days are written as first and last: of '8-10' the 10 is used. Without a row or a second
    // part the result is 0.
    const [, last] = targetRows.row(day)?.openday?.split('-') ?? [];
    return last ? Common.timMgr.getCurToServerTime(Number(last)) - Common.timMgr.serverTime : 0;
  }

  /** In the first week the target stands with the other gifts. */
  private open(day: number, toggle: boolean): void {
    if (today() <= LAST_DAY) return void DialogUtils.openDialogBySystmeId(F.SEVENDAYGIFT, 2, toggle);
    // Reached after the first week: the day must have a target and be today, otherwise the player
    // is told that it is closed.
    if (today() > this.dayMax || day !== today()) return Logics.messageLogic.showSystemTips(T.closed);
    Common.dlgMgr.openByName('timelimittarget', 'TimeLimitTargetDialog', null, toggle);
  }

  private onTaken({ param1, param2 }: ActionAnswer): void {
    // Other answers may carry something else in param2, which must not be taken for the bits.
    if (param1 !== WeekAct.state) return;
    this.taken = param2;
    this.told.changed('taken');
  }

  /** The next big prize of the competition is reached. */
  private isAhead(): boolean {
    // Compares the progress of the next condition with what it needs; an unknown condition counts
    // as not reached.
    const { commonLogic } = Logics;
    const row = conditionRows.row(commonLogic.promoteConditionId);
    return row !== undefined && commonLogic.getVLCompeleteNum(row.id) >= commonLogic.getVLFinishNum(row);
  }

  /** Of the three icons the first stands there whose goal of the day is open. Who has none on the main screen is passed over. */
  private setEntrance(): void {
    // Ties what is read in here to the entrance, whose dataChanged asks for the next run.
    workOut(this.entrance, () => {
      const { commonLogic, mainScreenLogic } = Logics;
      const isOpen = [
        [F.TIMELIMITTARGET, targetRows.row(today()) && !this.hasAward(today())],
        [F.SEVENDAYGIFT2, !commonLogic.sevdayGift_todayTaskHasBigAward],
        [F.PROMOTETARGET2, !commonLogic.promoteAllBigAwardIsGet],
      ] as const;
      // The order of the list is the priority. If today's target is taken and the week's big award
      // is still open, the second icon shows. After LAST_DAY none is picked and all three are
      // hidden.
      const next = today() <= LAST_DAY ? isOpen.find(([, open]) => open)?.[0] : undefined;
      for (const [fun] of isOpen) {
        const icon = mainScreenLogic.registerIcon(fun);
        // Spreading false or undefined adds nothing, so the icons that are not picked are just
        // hidden and keep their old text.
        if (icon) assign(icon, { isShow: fun === next, ...(fun === next && this.progressOf(fun)) });
      }
    });
  }

  private progressOf(fun: number): { bottomtext: string; bottomtextcolor: string } | undefined {
    const { commonLogic } = Logics;
    if (fun === F.SEVENDAYGIFT2) {
      // The week's tasks are counted as a whole: with 3 finished of 5 the text would be 3/5 in the
      // colour for open.
      const count = commonLogic.sevdayGift_todayTaskFinishNum;
      return { bottomtext: format(T.progress, count, TASKS.length), bottomtextcolor: count >= TASKS.length ? REACHED : OPEN };
    }
    const isTarget = fun === F.TIMELIMITTARGET;
    // The target and the competition both rest on a condition row: the first finds it through
    // today's task, the second through its current condition.
    const row = conditionRows.row(isTarget ? targetRows.row(today())?.taskid ?? 0 : commonLogic.promoteConditionId);
    if (!row) return undefined;
    const [have, need] = [commonLogic.getVLCompeleteNum(row.id), commonLogic.getVLFinishNum(row)];
    return { bottomtext: format(T.progress, formatScore(have), formatScore(need)), bottomtextcolor: have < need ? OPEN : isTarget ? REACHED : COMPLETE };
  }
}

export const module = new TimeLimitTargeModule();
