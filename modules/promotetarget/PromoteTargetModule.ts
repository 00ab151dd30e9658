import { assign } from '#engine/assign';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import type { HubPage } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { StringUtils } from '#game/utils/StringUtils';
import { hasLastPrize, nextPrize, PromoteTargetConst as C, startDay, themeOf } from './contents';
import { besides, days, gearDays, listOf, tabsOf } from './days';
import { PromoteTargetEName } from './PromoteTargetEName';
import { PromoteTargetStringTable as T } from './PromoteTargetStringTable';

const DIALOG = 'promotetarget.PromoteTargetDialog';

/** A tab of the window, by its activity. */
export interface ActTab extends HubPage {
  act: number;
  pages?: readonly ActTab[];
}

const running = (): readonly CommonActivityMainData[] => Logics.funnyActLogic.running(F.PROMOTETARGET);
const ofKind = (kind: number) => (): readonly CommonActivityMainData[] => running().filter(({ contenttype }) => contenttype === kind);
const waits = (record: CommonActivityMainData): boolean => record.follow().canGainCount > 0;
/** The ranking of a day, by which the player's place is told, also where it began earlier. */
const isOfToday = (record: CommonActivityMainData): boolean => themeOf(record) === Common.timMgr.openServerDay;
const isStartDay = (record: CommonActivityMainData): boolean => startDay(record) === Common.timMgr.openServerDay;

/** What opens once enough was recharged today. */
const forRecharge: readonly number[] = [C.viewType4, C.viewType6];
const isListed = (record: CommonActivityMainData): boolean => (
  running().includes(record) && (!forRecharge.includes(record.contenttype) || Logics.rechargeLogic.dailyRechargeRMB2 >= C.rechargeLimit)
);

/** The competition of a server's first thirteen days: its window, its hints, and what the main screen tells of it. */
class PromoteTargetModule extends ModuleBase {
  private readonly hints: readonly (readonly [Dots, () => readonly CommonActivityMainData[]])[] = (
    [
      [F.PROMOTETARGETGROWTH, C.viewType3],
      [F.PROMOTETARGETRECHARGE, C.viewType2],
    ] as const
  ).map(([fun, kind]) => [new Dots(fun, { prize: () => ofKind(kind)().some(waits) }), ofKind(kind)]);
  private readonly follower = { dataChanged: () => this.soon(this.tell) };

  /** The server counts the pieces of gear of a day's ranking when it is asked; its lists tell them. */
  protected override newDay(): void {
    const { openServerDay } = Common.timMgr;
    Game.commander.msgAction.toQueryTodayEquipNum(gearDays.includes(openServerDay) ? listOf(openServerDay) : 0);
    this.soon(this.tell);
  }

  override midNight(): void {
    // They tell of today alone, and their rankings may be over.
    assign(Logics.commonLogic, { bwTurnTimes: 0, krTurnTimes: 0 });
  }

  protected override registerUI(): void {
    DialogUtils.registerFunc(F.PROMOTETARGET, this, ([asked, toggle]) => this.open(asked, toggle), DIALOG);
    for (const [dots, records] of this.hints) {
      DialogUtils.registerFunc(dots.funId, this, ([, toggle]) => this.open(records().find(waits)?.id, toggle));
      dots.start();
    }
  }

  /** The tabs of all that runs: what begins today first, then the other days, what is recharged, and the final ranking. */
  tabs(): ActTab[] {
    const records = running();
    const seconds = new Map(days.flatMap((day) => (day.growth ? [[day.growth, tabsOf(day)] as const] : [])));
    const inner = new Set([...seconds].flatMap(([growth, all]) => all.filter((act) => act !== growth)));
    const placeOf = (record: CommonActivityMainData): number => {
      if (record.id === days.at(-1)!.ranking) return 3;
      if (record.id === besides.recharge) return 2;
      return isStartDay(record) ? 0 : 1;
    };
    const main = records.filter(({ id }) => !inner.has(id)).sort((a, b) => placeOf(a) - placeOf(b) || a.id - b.id);
    return main.map((record) => {
      const pages = seconds
        .get(record.id)
        ?.flatMap((act) => records.find(({ id }) => id === act) ?? [])
        .map((one) => tabOf(one, one === record ? T.goals : one.name));
      return pages ? { act: record.id, name: record.name, when: () => isListed(record), pages } : tabOf(record);
    });
  }

  /** Opens the window: at an activity, or at one and a tab within it. */
  private open(asked: unknown, toggle: boolean): void {
    const { openServerDay } = Common.timMgr;
    const isIn = openServerDay >= 1 && openServerDay <= days.length;
    if (isIn && !Logics.distributeLogic.isFunctionOpen(F.PROMOTETARGET, 'tell')) return;
    const isGone = Array.isArray(asked) && asked[0] && !running().some(({ id }) => id === asked[0]);
    if (!isIn || isGone) Logics.messageLogic.showSystemTips(T.closed);
    else Common.dlgMgr.openByName('promotetarget', 'PromoteTargetDialog', asked, toggle);
  }

  /** Tells others of today's growth and its next big prize, and the icon the player's place. */
  private tell(): void {
    workOut(this.follower, () => {
      const growth = ofKind(C.viewType3)().find(isStartDay);
      assign(Logics.commonLogic, {
        promoteFightActId: growth?.id ?? 0,
        promoteConditionId: Number(growth && nextPrize(growth)?.openvalue) || 0,
        promoteAllBigAwardIsGet: growth !== undefined && hasLastPrize(growth),
      });
      const rankings = ofKind(C.viewType1)();
      const placed = [...rankings.filter(isOfToday), ...rankings.filter((record) => themeOf(record) === undefined)].map(
        (record) => (record.follow() as CommonActivityMainData & { place: number }).place,
      );
      const place = placed.find(Boolean);
      const icon = Logics.mainScreenLogic.getRegisterNotifyData(F.PROMOTETARGET);
      if (icon) icon.bottomtext = place ? StringUtils.format(T.place, place) : '';
    });
    Common.evtMgr.dispatch(PromoteTargetEName.bubbleChange);
  }
}

function tabOf(record: CommonActivityMainData, name = record.name): ActTab {
  const tab = { act: record.id, name, when: () => isListed(record), dot: () => waits(record) };
  if (record.contenttype !== C.link) return { ...tab, ...record.page };
  const fun = Number(record.giftcondition2);
  return { ...tab, fun, refusal: () => Logics.distributeLogic.refusalOf(fun) };
}

export const promoteTargetModule = new PromoteTargetModule();
