/*
 * Draws the day tabs for the target page and the task page and fills a list with them. showDays
 * gives the list its entries and first choice, and the two render classes hand the parts they have
 * in common to drawDay before adding their own marks. An entry holds no more than its day; locks,
 * tips and bubbles are worked out against today's server day at every draw.
 */
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { rewardsOf } from '#game/items/rewards';
import type { ItemList } from '#game/ui/ItemList';
import { pulse } from '#game/ui/prize';
import { SevenDayGiftTargetTabRenderUI } from '#layouts/sevendaygift/SevenDayGiftTargetTabRenderUI';
import { SevenDayGiftTaskTabRenderUI } from '#layouts/sevendaygift/SevenDayGiftTaskTabRenderUI';
import { module } from '../SevenDayGiftModule';
import { SevenDayGiftStringTable as T } from '../SevenDayGiftStringTable';
import { bigPrizeOf, DAYS, targetRows } from '#game/activity/firstWeek';

/** A day of the week as a list shows it. */
interface DayTab {
  id: number;
}
const tabs: readonly DayTab[] = DAYS.map((id) => ({ id }));
const today = (): number => Common.timMgr.openServerDay;

/** Lets the player choose a day, and begins at one. */
export function showDays(list: ItemList<DayTab>, day: number, chosen: (day: number) => void): void {
  // The list counts from 0 and days count from 1. The handler is set before anything is chosen, so
  // that the choice below finds it in place.
  list.selectHandler = (index: number) => chosen(index + 1);
  // The list gets a copy, because tabs is shared by every caller of showDays.
  list.array = [...tabs];
  // A day outside the week lands on the nearest tab: with seven tabs, day 9 gives index 6 and day
  // 0 gives index 0.
  list.chooseAnew(Math.min(Math.max(day, 1), tabs.length) - 1);
}

/**
 * Names just what drawDay touches, so that both tab layouts fit it.
 */
type Parts = Pick<SevenDayGiftTaskTabRenderUI<DayTab>, 'dataSource' | '__btn' | '__labName' | '__imgLock' | '__imgItem'>;

function drawDay({ dataSource: { id }, __btn, __labName, __imgLock, __imgItem }: Parts, prize: string): void {
  const [first] = rewardsOf(prize);
  __btn.label = '';
  __labName.text = T.dayStr[id];
  __imgLock.visible = id > today();
  __imgItem.visible = first !== undefined;
  if (first) __imgItem.showItem(Item.fromTypeId(first.item));
}

export class SevenDayGiftTargetTabRender extends SevenDayGiftTargetTabRenderUI<DayTab> {
  override draw(): void {
    super.draw();
    const { id } = this.dataSource;
    const row = targetRows.row(id);
    // The target items win over the ordinary ones, and a missing row gives an empty prize, for
    // which drawDay hides the picture if no reward comes of it.
    drawDay(this, row?.targetitems ?? row?.items ?? '');
    this.__selectBox.visible = id === today();
    // On day 3 the tab of day 2 says ended and that of day 3 running; day 4 hides its tip, so the
    // text set below does not matter there.
    this.__imgTip.visible = id <= today();
    this.__imgTip.text = id === today() ? T.running : T.ended;
    this.__bubble.visible = module.target_checkNormalCanAward(id);
  }
}

export class SevenDayGiftTaskTabRender extends SevenDayGiftTaskTabRenderUI<DayTab> {
  /**
   * Ends the pulse that is running; undefined while there is none.
   */
  private endPulse: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.stand);
  }

  override draw(): void {
    super.draw();
    const { id } = this.dataSource;
    drawDay(this, bigPrizeOf(id));
    this.__bubble.visible = module.task_checkDay(id);
    // Drawing happens again and again, so a pulse is started only where none runs. A second one
    // would overwrite the function that ends the first.
    if (module.task_checkBigPrizeCanAward(id)) this.endPulse ??= pulse(this.__imgItem);
    else this.stand();
  }

  /**
   * An arrow field keeps its `this` when handed to whileShown. Calling it twice does no harm, as
   * the first call clears the field.
   */
  private readonly stand = (): void => {
    this.endPulse?.();
    this.endPulse = undefined;
  };
}
