/*
 * Shows one day's target with its progress, the day's recharge, the prizes, the time left and ways
 * to reach it. The day in view begins as today, and the day tabs can change it during the first
 * week. Whether the gift was taken or is refused comes from the other module's targets, while rows
 * and conditions come from the tables. A full drawing also sets the clock line, which is otherwise
 * renewed every second.
 */
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { Item } from '#game/items/Item';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { followSource, isSourceOpen, type Source, sources } from '#game/module/sources';
import { showRewards } from '#game/ui/cell/showRewards';
import { decimal } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { SevenDayGiftTargetHintRenderUI } from '#layouts/sevendaygift/SevenDayGiftTargetHintRenderUI';
import { SevenDayGiftTargetViewUI } from '#layouts/sevendaygift/SevenDayGiftTargetViewUI';
// oxlint-disable-next-line no-restricted-imports -- The page shows what the day's targets know: both are one event.
import { module as targets } from '#modules/timelimittarget/TimeLimitTargeModule';
import { SevenDayGiftStringTable as T } from '../SevenDayGiftStringTable';
import { LAST_DAY, RECHARGE, targetRows } from '#game/activity/firstWeek';
import { SevenDayGiftTargetTabRender, showDays } from './dayTabs';

const { format, formatScore } = StringUtils;
const MOST_WAYS = 6;
const today = (): number => Common.timMgr.openServerDay;

/** The target of the day: progress, recharge, time left and ways to it. In the first week the other days can be looked at. */
export class SevenDayGiftTargetView extends SevenDayGiftTargetViewUI {
  private readonly days = this.__days.of(SevenDayGiftTargetTabRender, 'selectable');
  private readonly ways = this.__ways.of(SevenDayGiftTargetHintRender);
  private day = 0;

  protected override onEnable(): void {
    super.onEnable();
    // The rendered tabs and ways are given back when the page is hidden.
    this.whileShown(() => {
      this.days.release();
      this.ways.release();
    });
    this.onClick(this.__btn, () => targets.toAward(this.day));
    this.day = today();
    // After the last day of the week the tabs are hidden, and the page stays with today's target.
    this.days.visible = this.day <= LAST_DAY;
    if (this.days.visible) showDays(this.days, this.day, (day) => {
      this.day = day;
      // The day is a plain field that nothing follows, so a change of it has to start the drawing
      // itself.
      this.keepDrawn(this.fill);
    });
    this.keepDrawn(this.fill);
    this.every(1000, this.showTime);
  }

  private fill(): void {
    const { day } = this;
    const { commonLogic, rechargeLogic } = Logics;
    const row = targetRows.row(day);
    const condition = conditionRows.row(row?.taskid ?? 0);
    const [have, need] = [commonLogic.getVLCompeleteNum(condition?.id ?? 0), commonLogic.getVLFinishNum(condition)];
    const prizes = rewardsOf(row?.items ?? '');
    // The large picture takes the first of the target items, and the first ordinary prize where
    // the row has none.
    const [shown] = rewardsOf(row?.targetitems ?? row?.items ?? '');
    const hasIt = targets.hasAward(day);
    const isToday = day === today();
    const recharged = rechargeLogic.dailyRechargeRMB2;
    this.days.refresh();
    this.__title.text = `Mục tiêu ${format(T.day, day)}`;
    this.__desc.innerHTML = condition?.desc ?? '';
    // A need of 0 gives an empty bar instead of a division by zero, and having 120 of 90 still
    // gives 1.
    this.__progress.value = need ? Math.min(1, have / need) : 0;
    this.__labProgress.text = `${formatScore(Math.min(have, need))} / ${formatScore(need)}`;
    this.__labRecharge.innerHTML = `<font color='${recharged >= RECHARGE ? '#30ff35' : '#ff3d3d'}'>${format(T.support, `${decimal(recharged)}K`, `${RECHARGE}K`)}</font>`;
    this.__prize.visible = shown !== undefined;
    if (shown) {
      const item = Item.fromTypeId(shown.item, shown.num);
      this.__prize.showItem(item);
      this.__labPrize.text = item.name;
    }
    showRewards(this.__listAward, prizes);
    // Unknown ids fall away and closed ways are filtered out before the cut to six, so that they
    // do not use up places.
    this.ways.array = (condition?.realmjump ?? '').split('|').flatMap((id) => sources.row(id) ?? []).filter(isSourceOpen).slice(0, MOST_WAYS);
    // Other days can be looked at, but the button is there for today's untaken target only.
    this.__btn.visible = row !== undefined && isToday && !hasIt;
    this.__btn.gray = targets.refusal(day) !== undefined;
    // The dot calls only when a press would succeed, so a gray button goes without one.
    this.__bubble.visible = this.__btn.visible && !this.__btn.gray;
    this.__over.visible = hasIt;
    // Without this the line would show the former day's time until the next second.
    this.showTime();
  }

  private showTime(): void {
    const left = targets.getLeftTimeByJsonID(this.day);
    // A coming day is tested first, so it reads as not open whatever time is left. Otherwise 61500
    // milliseconds become 61 seconds, and nothing left means ended.
    this.__time.text = this.day > today() ? T.notOpen : left > 0 ? `${T.timeLeft} ${TimeUtils.timeSecTostring(Math.floor(left / 1000))}` : T.ended;
  }
}

export class SevenDayGiftTargetHintRender extends SevenDayGiftTargetHintRenderUI<Source> {
  protected override onEnable(): void {
    super.onEnable();
    // The source is read at the press, not when the handler is set, so it is the one shown at that
    // moment.
    this.onClick(this.__btn, () => followSource(this.dataSource));
  }

  override draw(): void {
    super.draw();
    this.__btn.label = this.dataSource.txt ?? '';
  }
}
