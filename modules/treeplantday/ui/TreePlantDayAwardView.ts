import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import type { Line } from '#game/activity/contentTypes';
import { ListBeside } from '#game/ui/ListBeside';
import { Prize } from '#game/ui/prize';
import { StringUtils } from '#game/utils/StringUtils';
import { TreePlantDayAwardRender1UI } from '#layouts/treeplantday/TreePlantDayAwardRender1UI';
import { TreePlantDayAwardViewUI } from '#layouts/treeplantday/TreePlantDayAwardViewUI';
import { DAY_ROWS, type DayDraws } from '../contents';

const TODAY = "<font color='%1'>Quay hôm nay %2/%3 lần được nhận</font>";
/** How high the bar stands at each of the day's prizes. */
const MARKS = [70, 180, 265];
/** The prizes stand beside these, at even distances. */
const PRIZE = { x: 44, y: 311, apart: 95 };

/** A prize for the draws of the day. */
export class TreePlantDayAwardRender1 extends TreePlantDayAwardRender1UI<Line> {
  private readonly prize = new Prize(this);

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__imgCanGet, this.prize.take);
    this.whileShown(this.prize.stand);
  }

  override draw(): void {
    super.draw();
    this.prize.draw();
  }
}

/** Prizes for draws: a bar with three for those of the day, and a list for those of the whole event. */
export class TreePlantDayAwardView extends TreePlantDayAwardViewUI<DayDraws> {
  private readonly list = new ListBeside(this, {
    x: 312,
    y: 0,
    width: 678,
    height: 446,
    lines: () =>
      this.shown()
        .slice(DAY_ROWS)
        .filter((row) => row.checkCanView())
        .map((row) => row.line()),
  });
  private readonly prizes = MARKS.map((_, i) => this.addChild(new TreePlantDayAwardRender1()).pos(PRIZE.x, PRIZE.y - i * PRIZE.apart));

  override updateAll(): void {
    this.list.show();
    this.keepDrawn(this.fill);
  }

  private shown(): readonly CommonActivityRewardData[] {
    return this.data.rewards();
  }

  private fill(): void {
    const { todayTimes } = this.data;
    const rows = this.shown().slice(0, DAY_ROWS);
    this.prizes.forEach((cell, i) => {
      const row = rows[i];
      cell.visible = row?.checkCanView() === true;
      if (cell.visible) cell.dataSource = { ...row.line(), words: `${row.condition} lần` };
      cell.refresh();
    });
    // The next prize that is not reached or not taken.
    const next = rows.find((row) => !row.checkHasGain()) ?? rows.at(-1);
    this.__lab.innerHTML = next ? StringUtils.format(TODAY, next.checkAcheive() ? '#6bff1b' : '#ff3d3d', todayTimes, next.condition) : '';
    this.__imgprocess.width = barHeight(todayTimes, rows.map(({ condition }) => Number(condition)));
  }
}

/** How high the bar stands after so many draws: between two prizes it rises evenly. */
export function barHeight(draws: number, targets: readonly number[]): number {
  let [from, low] = [0, 0];
  for (const [i, target] of targets.entries()) {
    if (draws <= target) return low + ((draws - from) / (target - from || 1)) * (MARKS[i] - low);
    [from, low] = [target, MARKS[i]];
  }
  return low;
}
